// Calls that come again because their answer was lost. What such a call has changed, it changes once: the
// first answer is given again.
#pragma once

#include "core/json/json.h"

namespace Sample {

class Repeats {
public:
    // For every call that arrives: only the latest of a reader and path can come again.
    void Arrive(const std::string& userId, const std::string& path, const Json::Object& fields);
    void Note(const std::string& userId, const std::string& path, const Json::Object& fields,
              const Json::Object& answer);
    const Json::Object* FirstAnswer(
        const std::string& userId, const std::string& path,
        const Json::Object& fields) const;  // null: it hasn't changed anything yet

    static bool IsAgain(const Json::Object& fields);

private:
    struct Answered {
        Json::Object fields, answer;
    };
    std::map<std::pair<std::string, std::string>, Answered> answered_;  // by reader and path
};

}  // namespace Sample
