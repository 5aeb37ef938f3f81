// Tells the server of exceptions that nobody has caught. Where one leaves the screen without something that
// it needs, the reader is taken back to the title.
#pragma once

#include "platform/log.h"
#include "platform/scene/object.h"

class ExceptionCatchController : public Component {
protected:
    void OnCreate() override;
    void OnDestroy() override { Log::RemoveListener(listener_); }

private:
    void Report(const std::string& text);
    void ReturnToTop();

    int listener_ = 0;
    Ref<Object> popup_;  // while it is open, exceptions are ignored
};
