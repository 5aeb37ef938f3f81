/*
 * Recognises a repeated call by its retry count and a checksum of its other fields, and finds the
 * answer to its first attempt. Note puts answers in memory and Keep in the reader's state, which
 * FirstAnswer reads only if memory has no entry for the reader and path. Arrive must run before
 * Note for the same call, or it would drop the new answer.
 */
#include "sample/server/http/repeats.h"

#include "core/json/json.h"
#include "core/net/api_paths.h"
#include "core/net/crypt.h"
#include "core/net/tc_config.h"

using Tacet::Core::TcConfig::POST_KEY_RETRY_COUNT;

namespace {

constexpr char kLatest[] = "answers";  // part of the state: [{path, sum, answer}], the newest last
constexpr std::size_t kKept = 3;       // a call comes again within seconds
// The app asks for it at each start, and only there.
constexpr const char* kStart = CairnConfig::API_COMEBACK_BONUS_REGIST;

// The same for each time that a call comes, though its fields may then stand in another order.
std::string SumOf(const Json::Object& fields) {
    // The set sorts the fields, which makes their order irrelevant. The retry count is left out
    // because it differs between attempts.
    std::set<std::string> all;
    for (const auto& [name, value] : fields)
        if (name != POST_KEY_RETRY_COUNT)
            all.insert(fmt::format("{}:{}", std::string_view(name), serialize(value)));
    return Crypt::CalcSHA1(fmt::format("{}", fmt::join(all, "\n")));
}

const Json::Object* FindKept(const Sample::User& user, const std::string& path) {
    const Json::Value& all = user.Noted(kLatest);
    if (all.is_null()) return nullptr;
    const Json::Array& latest = all.get_array();
    // Searches from the newest entry, since a path can be in the list more than once.
    const auto found = std::ranges::find_if(latest.rbegin(), latest.rend(), [&](const Json::Value& each) {
        return each.at("path").as_string() == path;
    });
    return found == latest.rend() ? nullptr : &found->get_object();
}

}  // namespace

namespace Sample {

bool Repeats::IsAgain(const Json::Object& fields) { return fields.at(POST_KEY_RETRY_COUNT).as_int64() > 0; }

void Repeats::Arrive(User& user, const std::string& path, const Json::Object& fields) {
    if (path == kStart) {
        user.state.erase(kLatest);
        std::erase_if(answered_, [&](const auto& each) { return each.first.first == user.id; });
    }
    // Leaves an empty entry instead of erasing it, so that FirstAnswer doesn't fall back to an
    // older stored answer.
    if (!IsAgain(fields)) answered_[{user.id, path}].reset();
}

void Repeats::Note(const User& user, const std::string& path, const Json::Object& fields,
                   const Json::Object& answer) {
    answered_[{user.id, path}] = {SumOf(fields), answer};
}

void Repeats::Keep(User& user, const std::string& path, const Json::Object& fields,
                   const Json::Object& answer) {
    Json::Value& latest = user.state[kLatest];
    Json::Array& kept = latest.is_array() ? latest.get_array() : latest.emplace_array();
    // The oldest entry makes room: A, B, C and a new D become B, C, D.
    if (kept.size() == kKept) kept.erase(kept.begin());
    kept.push_back({{"path", path}, {"sum", SumOf(fields)}, {"answer", answer}});
}

std::optional<Json::Object> Repeats::FirstAnswer(const User& user, const std::string& path,
                                                 const Json::Object& fields) const {
    if (!IsAgain(fields)) return std::nullopt;
    const std::string sum = SumOf(fields);
    if (const auto found = answered_.find({user.id, path}); found != answered_.end()) {
        const auto& known = found->second;
        // An entry in memory decides alone, even if it is empty or its checksum differs.
        return known && known->sum == sum ? std::optional(known->answer) : std::nullopt;
    }
    const Json::Object* kept = FindKept(user, path);
    return kept && kept->at("sum").as_string() == sum ? std::optional(kept->at("answer").as_object())
                                                      : std::nullopt;
}

}  // namespace Sample
