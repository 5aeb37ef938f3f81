// Answers the app's calls. Each path has one answer, which is registered in the feature's file in calls/, and
// a line in call_contracts.cpp that lists the call's fields:
//
//     const CallHandler start(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
//         request.user.state["scenario_id"] = request.Number("scenario_id");
//         return {{"chapter_id", 1}};  // the reply's "data"
//     });
//
// A feature that has something to add to another feature's reply does so in its own file. Objects are merged
// and lists are joined, in any order:
//
//     const ReplyAddition reviews(CairnConfig::API_GET_MASTER_CHECK, [](Request&) -> Json::Object {
//         const Json::Object function{{"m_function_l_id", 4}, {"enable_flag", 1}};
//         return {{"common_master_data", {{"m_function_l", Json::Array{function}}}}};
//     });
#pragma once

#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "platform/device/date_time.h"
#include "sample/records/merge.h"
#include "sample/server/catalogue.h"
#include "sample/server/users.h"

namespace Sample {

// A call of the app, or a request for a web page, with all that is needed to answer it.
struct Request {
    // A field's value; 0 or empty if it is missing. The types of a call's fields have been checked
    // (call_contracts.cpp), those of a web page's fields haven't.
    int Number(std::string_view name) const;
    std::string Text(std::string_view name) const;
    int Setting(std::string_view name, int otherwise = 0) const;  // a server setting, see settings.h
    // Makes the call fail with this message for the reader.
    Json::Object Fail(int status, std::string message);
    // Status of the reply if a change can't be saved, for example on a full disk. The app then lets the
    // reader try again.
    static constexpr int kNotSaved = 500;
    // Rejects a call that a correct app never sends. `why` is logged.
    Json::Object Refuse(std::string why);

    const Json::Object& fields;
    User user;     // the caller; changes are saved if the call succeeds
    Users& users;  // all users; changes to them are saved at once
    const Catalogue& catalogue;
    const std::string& address;  // of this server, such as "http://127.0.0.1:41234"
    const Json::Object& settings;
    const std::string& path;
    DateTime now;             // the caller's time; developers can set it ahead
    std::int64_t nowSeconds;  // `now` in seconds since 1970
    const std::filesystem::path& contentFolder;

    std::string refusalReason;
    int errorStatus = 0;  // 0 if the call hasn't failed
    std::string errorMessage;
};

// The key for a reply that is a list instead of an object: return an object that has the list under this key,
// and no other keys.
inline constexpr char kListKey[] = "";

class CallHandler {
public:
    using Answer = std::function<Json::Object(Request&)>;  // returns the reply's data

    CallHandler(std::string path, Answer answer);

    // Answers a call: returns the reply's data with all additions, or nothing if no file answers this path.
    static std::optional<Json::Object> Run(const std::string& path, Request& request);
    // Runs the answer of another path and returns its data, for a call that sometimes does the same.
    static Json::Object ReplyDataOf(const std::string& path, Request& request);
    static std::set<std::string> Paths();
};

struct ReplyAddition {
    ReplyAddition(std::string path, CallHandler::Answer answer);
    // Adds to every reply.
    explicit ReplyAddition(CallHandler::Answer answer) : ReplyAddition("", std::move(answer)) {}
};

// Adds to the replies for both home screens, the new one and the older one.
struct HomeReplyAddition {
    explicit HomeReplyAddition(const CallHandler::Answer& answer)
        : older(CairnConfig::API_GET_HOME, answer), renewed(CairnConfig::API_GET_HOME_RENWEAL, answer) {}
    ReplyAddition older, renewed;
};

}  // namespace Sample
