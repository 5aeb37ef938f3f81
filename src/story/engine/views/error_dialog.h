// Tells the reader what has gone wrong in the engine, and lets it try again. One error at a time: while one
// is on the screen, others are dropped.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/site/error.h"

namespace ScriptEngine {

class NErrorDialog : public Component, public SceneSingleton<NErrorDialog> {
public:
    void Show(const Error::Item& item);
    void ShowAsync(const Error::Item& item);  // with the next frame; of several, the last
    void Hide();
    void OnPressRetry();

    Ref<Label> LabelMessage;  // set by the layout

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Task<> Showing();

    std::optional<Error::Item> errorCache_, error_;
};

}  // namespace ScriptEngine
