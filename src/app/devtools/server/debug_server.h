// What the server does for developers: it gives a reader points, another date and more. Main thread only.
#pragma once

#include "platform/run_state.h"
#include "shell/calls/common_web_request.h"

namespace DebugServer {

// "debug_type"
enum DebugConnectType {
    STATUS,
    ADD_POINT,
    ADD_HEART,
    SWITCH_SUBSCRIPTION,
    SWITCH_NOT_SUBSCRIPTION,
    GACHA,
    DEBUG_USER_INSERT,
    DEBUG_USER_UPDATE,
    DEBUG_USER_DELETE,
    TUTORIAL_SKIP,
};

// "debug_status"
enum DebugStatusType {
    SUCCESS,
    PARAM_ERROR,
    PHONE_IDENTIFIER_ERROR,
    DEBUG_PHONE_ERROR,
    PAST_DATE_ERROR = 98,
    ACT_DEBUG_ERROR = 99,
};

// What it said last.
struct State {
    bool isDebug = false;               // this reader is one for tests
    int status = SUCCESS;               // of the last call
    std::string now, realNow;           // the time as this reader has it, and as it is
    std::map<int, std::string> gachas;  // titles of events, by their ids
};
inline RunState<State> state;

// False when no answer came: the developer has been told why.
Task<bool> Ask(DebugConnectType type, Json::Object fields = {});

// Tells the developer what went wrong. False for SUCCESS: there is nothing to tell.
bool ErrorPopup(int status);

}  // namespace DebugServer
