// The engine's own menu for a story, for scenes that have no menu. Each button also closes it.
#pragma once

#include "platform/scene/scene_singleton.h"

namespace ScriptEngine {

class TextProgress;

// "Social" has no meaning here.
class NMenuSocialDialog : public Component, public SceneSingleton<NMenuSocialDialog> {
public:
    void Show();
    void Hide();
    bool IsShown() const;

    void OnPressOption();
    void OnPressHistory();
    void OnPressAuto();
    void OnPressSkip();    // asks whether to skip to the next choice or the end
    void OnPressFast();    // starts skipping texts
    void OnPressBack();    // starts going back through the story
    void OnPressMypage();  // leaves the story early

    Ref<Object> ObjectPanel;

protected:
    void OnCreate() override { Hide(); }

private:
    void ChangeReadingMode(const std::function<void(TextProgress&)>& change);
};

}  // namespace ScriptEngine
