// What each call of the shell sends, and what its successful reply leads to before the caller sees it.
#pragma once

#include "shell/calls/fields.h"

// The reader who was there when a call was made. Once another has taken their place, the answer says nothing
// about that one.
class AccountSnapshot {
public:
    AccountSnapshot();
    bool HasChanged() const;

private:
    std::string id_;
};

struct ReplyIntake {
    static Json::Object WithCommonFields(Fields fields);

    void Take(const std::string& path, const Json::Tree& reply);
    // Where the app's data are out of date, the reader is told and comes back to the title.
    Task<Json::Tree> Finish() const;

    Json::Tree data;
    bool masterErrorFlag = false, renewDataFlag = false;
    std::optional<int> baseTime;  // "last_base_time_u"
};
