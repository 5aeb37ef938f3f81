// The engine's errors, with their messages.
#pragma once

#include "platform/scene/event.h"

namespace ScriptEngine::Error {

enum Code {
    UNKNOWN = 4000,
    USER_PLAY_CHECK = 4001,  // can't find out whether the reader may read the story
    DOWNLOAD_STORY = 4002,   // the story can't be downloaded
    CONFIG_CLEAR = 4003,     // the configuration is invalid
    CAN_NOT_WRITE = 4004,    // the device has no free space
    NEXT_SCENARIO = 4100,    // the next script can't be played
};

// An error, its messages for the reader, and the callbacks of the error dialog's buttons.
struct Item {
    int Code = -1;  // a value of the enum Code
    std::string ForJapanese;
    std::string ForEnglish;
    std::string ForSystem;        // for the log
    Event<const Item&> OnRetry;   // set if the reader can try again
    Event<const Item&> OnFinish;  // set if the reader can leave

    bool IsEnableRetry() const { return !OnRetry.IsEmpty(); }
    bool IsEnableFinish() const { return !OnFinish.IsEmpty(); }
    // Run a handler once. Further calls do nothing.
    void InvokeRetry() { std::exchange(OnRetry, {}).Fire(*this); }
    void InvokeFinish() { std::exchange(OnFinish, {}).Fire(*this); }
};

// If the code is unknown, the item is blank.
Item Get(int code);

}  // namespace ScriptEngine::Error
