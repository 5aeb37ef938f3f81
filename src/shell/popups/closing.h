// Waits until the reader has closed something:
//
//     const Closing closing;
//     if (WebPages::Open(page, closing.Note())) co_await closing.Wait();
#pragma once

#include "platform/scene/task.h"
#include "shell/scenes/leaving.h"

class Closing {
public:
    std::function<void()> Note() const {  // to be called when it closes
        return [isClosed = isClosed_] { *isClosed = true; };
    }
    // What leads to another screen closes, too: then nothing follows on this one.
    Task<> Wait() const {
        return Until([isClosed = isClosed_] { return *isClosed && !IsLeavingScreen(); });
    }

private:
    std::shared_ptr<bool> isClosed_ = std::make_shared<bool>();
};
