// Shows everything that was said so far, as one long text.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

namespace ScriptEngine {

class NHistoryDialog : public Component, public SceneSingleton<NHistoryDialog> {
public:
    // Shows the texts, and scrolls to the end if they don't all fit.
    void Show(const std::vector<std::string>& texts);
    void Hide();
    bool IsShown() const;

    void OnClose() { Hide(); }
    void OnPress(bool pressed);  // a touch closes the dialog

    Ref<Object> WidgetObject;
    Ref<ScrollView> ScrollComponent;
    Ref<Label> LabelComponent;

protected:
    void OnCreate() override;
};

}  // namespace ScriptEngine
