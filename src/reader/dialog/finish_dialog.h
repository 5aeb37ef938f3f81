// Asks where to go when the reader leaves a story.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/label.h"
#include "story/engine/site/finish_setting.h"

namespace ScriptEngine {

class NFinishDialog : public Component, public SceneSingleton<NFinishDialog> {
public:
    // `next` tells from where the reader can continue next time. If it is empty, the layout's text is shown.
    void Show(const std::string& next = {});
    void Hide();
    bool IsShown() const { return Host().IsActive(); }

    // These four buttons all leave the story in the same way.
    void OnHome();
    void OnStory() { LeaveStory(FinishDestination::SELECT); }
    void OnItemView() { LeaveStory(FinishDestination::ITEM_VIEW); }
    void OnCompletePanel() { LeaveStory(FinishDestination::COMPLETE_PANEL); }
    void OnCancel() { Hide(); }

protected:
    void OnCreate() override;

private:
    Label& ContinueLabel() const { return *Host().Child("Card/Next")->Get<Label>(); }
    void LeaveStory(FinishDestination destination);

    std::string defaultContinueText_;
};

}  // namespace ScriptEngine
