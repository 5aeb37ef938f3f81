// The backlog: all that was said so far, in one long text.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"

class ScrollView;

namespace ScriptEngine {

class NHistoryDialog : public Component, public SceneSingleton<NHistoryDialog> {
public:
    // From the top when all of it fits, else at its end.
    void Show(std::vector<std::string> texts);
    void Hide();
    bool IsShown() const;

    void OnClose() { Hide(); }
    void OnPress(bool pressed);

protected:
    void OnStart() override;

public:  // set by the layout
    Ref<Object> WidgetObject;
    Ref<ScrollView> scrollView;
    Ref<Label> LabelComponent;

private:
    Task<> UpdateText();

    std::vector<std::string> _Texts;
};

}  // namespace ScriptEngine
