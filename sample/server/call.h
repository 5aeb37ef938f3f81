// What the server answers to a call. Each path has one entry, in a file of the feature's own below calls/,
// which needs no other place:
//
//     const Call start(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
//         request.user.state["scenario_id"] = request.Number("scenario_id");
//         return {{"chapter_id", 1}};  // the reply's "data"
//     });
//
// What a feature has to say in another one's reply, it adds from its own file. Objects are merged, and lists
// joined; which file comes first doesn't matter:
//
//     const Addition reviews(CairnConfig::API_GET_MASTER_CHECK, [](Request&) -> Json::Object {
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

struct Request {
    // A field; 0 or empty if it is missing. The fields of calls have been checked (call_contracts.cpp), those
    // of web pages haven't.
    int Number(std::string_view name) const;
    std::string Text(std::string_view name) const;
    int Setting(std::string_view name, int otherwise = 0) const;
    // Makes the call fail, with a message for the reader.
    Json::Object Fail(int status, std::string message);
    static constexpr int kNotKept = 500;  // the status where the disk is full, say: the app tries again
    // The same for a call that the app never sends; `why` goes to the log.
    Json::Object Refuse(std::string why);

    const Json::Object& fields;
    User user;     // changes are kept when the call succeeds
    Users& users;  // all users; changes to them are saved at once
    const Catalogue& catalogue;
    const std::string& address;    // of this server
    const Json::Object& settings;  // settings.h
    const std::string& path;
    DateTime now;
    std::int64_t clock;                    // the same in seconds since 1970
    const std::filesystem::path& content;  // the files that it hands out

    std::string complaint;
    int errorStatus = 0;
    std::string errorMessage;
};

// An answer that is a list instead of an object stands under this key, alone.
inline constexpr char kList[] = "";

class Call {
public:
    using Answer = std::function<Json::Object(Request&)>;

    Call(std::string path, Answer answer);

    // The reply's data, with all additions; nothing when nobody answers the path.
    static std::optional<Json::Object> Run(const std::string& path, Request& request);
    // For a call that answers as another one does.
    static Json::Object Data(const std::string& path, Request& request);
    static std::set<std::string> Paths();  // that somebody answers
};

struct Addition {
    Addition(std::string path, Call::Answer answer);
    explicit Addition(Call::Answer answer) : Addition("", std::move(answer)) {}  // to every reply
};

// To the home's reply, whichever home it is.
struct AdditionToHomes {
    explicit AdditionToHomes(const Call::Answer& answer)
        : older(CairnConfig::API_GET_HOME, answer), renewed(CairnConfig::API_GET_HOME_RENWEAL, answer) {}
    Addition older, renewed;
};

}  // namespace Sample
