#include "sample/server/readers/newcomers.h"

namespace {

constexpr char kKnowsApp[] = "knows_app", kFirstCall[] = "first_call";
// Earlier versions of the server saved only this day. It is used if the time of the first call is missing.
constexpr char kFirstDay[] = "first_day";

}  // namespace

namespace Sample {

void SetKnowsApp(User& user) { user.state[kKnowsApp] = 1; }
bool KnowsApp(const User& user) { return user.state.contains(kKnowsApp); }

bool IsTimeFor(NewFeature novelty, const Request& request) {
    const auto day = std::chrono::floor<std::chrono::days>(request.now - FirstDay(request)).count();
    // Readers who know the app get the first two features at once, and all others on the next day.
    const int first =
        KnowsApp(request.user) ? std::min(1, static_cast<int>(novelty) - 1) : static_cast<int>(novelty);
    return day >= first;
}

void SaveFirstCall(User& user, DateTime now) {
    if (user.state.contains(kFirstCall)) return;
    const Json::Value& day = user.StatePartOrNull(kFirstDay);
    const DateTime first = day.is_null() ? now : DateTime(std::chrono::days(day.as_int64()));
    user.state[kFirstCall] = first.time_since_epoch().count();
}

DateTime FirstCall(const Request& request) {
    const Json::Value& first = request.user.StatePartOrNull(kFirstCall);
    if (first.is_null()) return request.now;
    // Developers may set their clock to a day before the first call.
    return std::min(request.now, DateTime(std::chrono::seconds(first.as_int64())));
}

DateTime FirstDay(const Request& request) {
    return std::chrono::floor<std::chrono::days>(FirstCall(request));
}

}  // namespace Sample
