// What the server answers to a call. Each path has one entry, in a file below calls/, which needs no other
// place:
//
//     const Call start(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
//         request.user.state["scenario_id"] = request.Number("scenario_id");
//         return {{"chapter_id", 1}};  // the reply's "data"
//     });
#pragma once

#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "sample/server/catalogue.h"
#include "sample/server/users.h"

namespace Sample {

struct Request {
    // A field that the call must have. Without it the server refuses the call, whatever the answer is.
    int Number(std::string_view name);
    std::string Text(std::string_view name);
    // Answers that the server can't do it, in words for the reader.
    Json::Object Fail(int status, std::string message);

    const Json::Object& fields;
    User& user;  // changes are kept when the call succeeds
    const Catalogue& catalogue;
    const std::string& address;    // of this server
    const Json::Object& settings;  // what somebody wants to be otherwise, such as {"home_renewal": 1}

    std::string complaint;  // about a missing field
    int errorStatus = 0;
    std::string errorMessage;
};

class Call {
public:
    using Answer = std::function<Json::Object(Request&)>;

    Call(std::string path, Answer answer);
    static const Answer* Find(const std::string& path);
};

}  // namespace Sample
