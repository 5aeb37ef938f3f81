// Asks where to go when the reader leaves a story.
#pragma once

#include "platform/scene/scene_singleton.h"

namespace ScriptEngine {

enum class FinishDestination;

class NFinishDialog : public Component, public SceneSingleton<NFinishDialog> {
public:
    void Show();
    void Hide();
    bool IsShown() const;

    void OnHome();
    void OnStory();
    void OnItemView();
    void OnCompletePanel();
    void OnCancel() { Hide(); }

protected:
    void OnStart() override;

private:
    void Finish(FinishDestination destination);
};

}  // namespace ScriptEngine
