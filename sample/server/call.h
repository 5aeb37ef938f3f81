// What the server answers to a call. Each path has one entry, in a file below calls/, which needs no other
// place:
//
//     const Call start(CairnConfig::API_STORY_START, [](Request& request) -> json::object {
//         request.user.state["scenario_id"] = request.Number("scenario_id");
//         return {{"chapter_id", 1}};  // the reply's "data"
//     });
#pragma once

#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "sample/server/users.h"

namespace Sample {

namespace json = boost::json;

class Request {
public:
    Request(const json::object& fields, User& user) : fields(fields), user(user) {}

    // A field that the call must have. Without it the server refuses the call, whatever the answer is.
    int Number(std::string_view name);
    std::string Text(std::string_view name);
    // Answers that the server can't do it, for a reason that the client knows.
    json::object Fail(int status, std::string message);

    const json::object& fields;
    User& user;  // changes are kept when the call succeeds

    std::string complaint;  // about a missing field
    int errorStatus = 0;
    std::string errorMessage;
};

class Call {
public:
    using Answer = std::function<json::object(Request&)>;

    Call(std::string path, Answer answer);
    static const Answer* Find(const std::string& path);
};

}  // namespace Sample
