// Calls for developers: the server adds points, changes the reader's date and more. Main thread only.
#pragma once

#include "platform/run_state.h"
#include "shell/calls/common_web_request.h"

namespace DebugServer {

// Commands for the server: values of the field "debug_type".
enum DebugConnectType {
    STATUS,  // only asks for the current state
    ADD_POINT,
    ADD_HEART,
    SWITCH_SUBSCRIPTION,      // makes the reader a member
    SWITCH_NOT_SUBSCRIPTION,  // ends the membership
    GACHA,                    // lists the events, or unlocks all items of the event "gacha_id"
    DEBUG_USER_INSERT,        // not used by the app
    DEBUG_USER_UPDATE,        // sets the reader's date; a call without a date restores the real one
    DEBUG_USER_DELETE,        // restores the real date
    TUTORIAL_SKIP,
};

// Results of commands: values of the field "debug_status".
enum DebugStatusType {
    SUCCESS,
    PARAM_ERROR,             // a field is missing or invalid
    PHONE_IDENTIFIER_ERROR,  // the server can't identify the device
    DEBUG_PHONE_ERROR,       // the device isn't registered for debugging
    PAST_DATE_ERROR = 98,    // the date must be in the future
    ACT_DEBUG_ERROR = 99,    // only readers who are marked for debugging can do this
};

// Data from the server's last replies.
struct State {
    bool isDebug = false;  // the server has marked this reader for debugging
    int status = SUCCESS;
    std::string now, realNow;           // now: the time that was set for this reader; realNow: the real time
    std::map<int, std::string> gachas;  // titles of gacha events, by id
};
inline RunState<State> state;

// Sends a command to the server. Returns false if there was no valid reply. A popup has then told the
// developer why.
Task<bool> SendRequest(DebugConnectType type, Json::Object fields = {});

// Shows what went wrong in a popup. Returns false for SUCCESS, without a popup.
bool ErrorPopup(int status);

}  // namespace DebugServer
