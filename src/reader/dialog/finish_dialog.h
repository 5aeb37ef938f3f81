// Asks where to go when the reader leaves a story.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/engine/site/finish_setting.h"

namespace ScriptEngine {

class NFinishDialog : public Component, public SceneSingleton<NFinishDialog> {
public:
    void Show();
    void Hide();
    bool IsShown() const { return Host().IsActive(); }

    void OnHome();
    void OnStory() { Finish(FinishDestination::SELECT); }
    void OnItemView() { Finish(FinishDestination::ITEM_VIEW); }
    void OnCompletePanel() { Finish(FinishDestination::COMPLETE_PANEL); }
    void OnCancel() { Hide(); }

protected:
    void OnCreate() override;

private:
    void Finish(FinishDestination destination);
};

}  // namespace ScriptEngine
