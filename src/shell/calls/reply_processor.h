// Adds common fields to calls, and processes their successful replies before the callers get them. Calls in
// the background don't use it.
#pragma once

#include "shell/calls/fields.h"

// Remembers who the reader is when a call is sent. If another reader is signed in when the reply arrives, the
// reply isn't about them.
class AccountSnapshot {
public:
    AccountSnapshot();
    bool HasChanged() const;

private:
    std::string id_;
};

struct ReplyProcessor {
    static Json::Object WithCommonFields(Fields fields);  // adds the time of the data that the app has

    void UpdateState(const std::string& path, const Json::Tree& reply);
    // Returns the reply's data for the caller. If the app's data is invalid or out of date, tells the reader
    // and returns to the title screen.
    Task<Json::Tree> Finish() const;

    Json::Tree data;
    // masterErrorFlag: the catalogue is invalid. renewDataFlag: the server's data has changed.
    bool masterErrorFlag = false, renewDataFlag = false;
    std::optional<int> baseTime;  // "last_base_time_u": when the server's data last changed
};
