// Calls for developers: the server adds points, changes the reader's date and more. Main thread only.
#pragma once

#include "platform/run_state.h"
#include "shell/calls/common_web_request.h"

namespace DebugServer {

// Values of the field "debug_type".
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

// Values of the field "debug_status".
enum DebugStatusType {
    SUCCESS,
    PARAM_ERROR,
    PHONE_IDENTIFIER_ERROR,
    DEBUG_PHONE_ERROR,
    PAST_DATE_ERROR = 98,
    ACT_DEBUG_ERROR = 99,
};

// Data from the server's last replies.
struct State {
    bool isDebug = false;               // the server has marked this reader for debugging
    int status = SUCCESS;               // result of the last call
    std::string now, realNow;           // the time set for this reader, and the real time
    std::map<int, std::string> gachas;  // titles of events, by id
};
inline RunState<State> state;

// Returns false if there was no valid reply, after a popup has told the developer why.
Task<bool> SendRequest(DebugConnectType type, Json::Object fields = {});

// Shows what went wrong in a popup. Returns false for SUCCESS, without a popup.
bool ErrorPopup(int status);

}  // namespace DebugServer
