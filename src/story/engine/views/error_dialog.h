// Shows an error of the engine, and lets the reader retry. While one error is shown, others are ignored.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/site/error.h"

namespace ScriptEngine {

class NErrorDialog : public Component, public SceneSingleton<NErrorDialog> {
public:
    void Show(const Error::Item& item);
    void ShowAsync(const Error::Item& item);  // in the next frame, unless a later error replaces it
    void Hide();
    void OnPressRetry();  // closes the dialog, and repeats what has failed

    Ref<Label> LabelMessage;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Task<> Showing();

    // errorCache_ will be shown in the next frame, error_ is shown now.
    std::optional<Error::Item> errorCache_, error_;
};

}  // namespace ScriptEngine
