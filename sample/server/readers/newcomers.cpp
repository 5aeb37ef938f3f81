#include "sample/server/readers/newcomers.h"

namespace {

constexpr char kKnowsApp[] = "knows_app", kFirstDay[] = "first_day";

}  // namespace

namespace Sample {

void KnowApp(User& user) { user.state[kKnowsApp] = 1; }
bool KnowsApp(const User& user) { return user.state.contains(kKnowsApp); }

DateTime FirstDay(User& user, DateTime now) {
    const std::int64_t today = std::chrono::floor<std::chrono::days>(now).time_since_epoch().count();
    const std::int64_t first = user.state.emplace(kFirstDay, today).first->second.as_int64();
    return DateTime(std::chrono::days(std::min(first, today)));  // developers look at earlier days, too
}

bool IsTimeFor(Novelty novelty, User& user, DateTime now) {
    const auto day = std::chrono::floor<std::chrono::days>(now - FirstDay(user, now)).count();
    // Readers who know the app have presents at once, and the rest on the next day.
    const int first = KnowsApp(user) ? std::min(1, static_cast<int>(novelty) - 1) : static_cast<int>(novelty);
    return day >= first;
}

}  // namespace Sample
