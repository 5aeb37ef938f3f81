// The engine's own menu for a story, for scenes that have no menu. Each button also closes it.
#pragma once

#include "platform/scene/scene_singleton.h"

namespace ScriptEngine {

class TextProgress;

// The engine's default menu. "Social" has no meaning here.
class NMenuSocialDialog : public Component, public SceneSingleton<NMenuSocialDialog> {
public:
    void Show();
    void Hide();
    bool IsShown() const;

    void OnPressOption();   // opens the reader's options
    void OnPressHistory();  // lists the texts that were read
    void OnPressAuto();     // starts automatic reading
    void OnPressSkip();     // asks whether to skip to the next choice or the end
    void OnPressFast();     // starts skipping texts
    void OnPressBack();     // starts going back through the story
    void OnPressMypage();   // leaves the story early

    Ref<Object> ObjectPanel;  // the menu; set by the layout

protected:
    void OnCreate() override { Hide(); }

private:
    void ChangeReadingMode(const std::function<void(TextProgress&)>& change);  // also closes the menu
};

}  // namespace ScriptEngine
