#include "sample/server/http/retried_calls.h"

#include "core/json/json.h"
#include "core/net/api_paths.h"
#include "core/net/crypt.h"
#include "core/net/tc_config.h"

using Tacet::Core::TcConfig::POST_KEY_RETRY_COUNT;

namespace {

constexpr char kAnswers[] = "first_answers";  // key in the user's state
constexpr char kEarlier[] = "answers";        // key that earlier versions used, for a list in another format
// The app makes this call at each start, and at no other time.
constexpr const char* kStart = CairnConfig::API_COMEBACK_BONUS_REGIST;

// Returns a checksum of a call's fields. It is the same for each attempt, even if their order changes.
std::string SumOf(const Json::Object& fields) {
    std::set<std::string> all;
    for (const auto& [name, value] : fields)
        if (name != POST_KEY_RETRY_COUNT)
            all.insert(fmt::format("{}:{}", std::string_view(name), serialize(value)));
    return Crypt::CalcSHA1(fmt::format("{}", fmt::join(all, "\n")));
}

}  // namespace

namespace Sample {

bool RetriedCalls::IsRetry(const Json::Object& fields) {
    return fields.at(POST_KEY_RETRY_COUNT).as_int64() > 0;
}

void RetriedCalls::DeleteOldAnswers(User& user, const std::string& path, const Json::Object& fields) {
    if (path == kStart) {
        for (const char* part : {kAnswers, kEarlier}) user.state.erase(part);
        homeAnswers_.erase(user.id);
    }
    if (IsRetry(fields)) return;
    unsavedCalls_.emplace(user.id, path);
    Json::Object& answers = StatePart(user, kAnswers);
    answers.erase(path);
    if (answers.empty()) user.state.erase(kAnswers);
}

void RetriedCalls::StoreAnswer(User& user, const std::string& path, const Json::Object& fields,
                               const Json::Object& answer) {
    AnswersTo(user, path)[path] = {{"sum", SumOf(fields)}, {"answer", answer}};
}

void RetriedCalls::MarkCallAsSaved(const User& user, const std::string& path) {
    unsavedCalls_.erase({user.id, path});
}

std::optional<Json::Object> RetriedCalls::FirstAnswer(User& user, const std::string& path,
                                                      const Json::Object& fields) {
    if (!IsRetry(fields) || unsavedCalls_.contains({user.id, path})) return std::nullopt;
    const Json::Value* first = AnswersTo(user, path).if_contains(path);
    if (!first || first->at("sum").as_string() != SumOf(fields)) return std::nullopt;
    return first->at("answer").as_object();
}

Json::Object& RetriedCalls::AnswersTo(User& user, const std::string& path) {
    const bool isHome = path == CairnConfig::API_GET_HOME || path == CairnConfig::API_GET_HOME_RENWEAL;
    return isHome ? homeAnswers_[user.id] : StatePart(user, kAnswers);
}

}  // namespace Sample
