/*
 * Runs a vote that repeats for each reader in rounds counted from their first day. AddVotes saves
 * the reader's own votes by candidate, group and hour; VotesOf adds them to the fixed numbers from
 * the content files, and the ranking sorts by that sum. Because votes are kept by hour, a ranking
 * can be worked out for an earlier hour too. Votes of past rounds stay in the state but are no
 * longer counted.
 */
#include "sample/server/stories/election.h"

#include "core/json/number.h"
#include "sample/server/readers/newcomers.h"

namespace {

using namespace Sample;

using std::chrono::days;

constexpr days kRound{30}, kVoting{25};  // length of a vote, and the part in which readers can vote

int HourOf(DateTime time) {
    return static_cast<int>(std::chrono::floor<std::chrono::hours>(time).time_since_epoch().count());
}

DateTime BeginOf(const Request& request) {
    const DateTime first = FirstDay(request);
    // The division drops the fraction: 70 days after the first day, 70 / 30 gives 2, so the round
    // began on day 60.
    return first + (request.now - first) / kRound * kRound;
}

int OwnVotesBefore(const Request& request, int chara, int group, int wantedHour) {
    const Json::Value* own =
        StatePart(request.user, "vote").if_contains(Election::SavedNumberKey("votes", chara, group));
    if (!own) return 0;
    const int firstHour = HourOf(BeginOf(request));
    int votes = 0;
    // Counts from the round's first hour up to, but not including, the wanted one.
    for (const auto& [text, count] : own->get_object())
        if (const int hour = std::stoi(text); firstHour <= hour && hour < wantedHour)
            votes += Json::To<int>(count);
    return votes;
}

}  // namespace

namespace Sample::Election {

Vote ReadVote(const Request& request) {
    Vote vote = request.catalogue.Read<Vote>("vote");
    // Voting lasts from day 0 to day 24 of a round; from day 25 only the ranking is left. The
    // server's settings override both this and the content's status.
    const bool isCounted = vote.IsOpen() && LastDay(request) + days(1) <= request.now;
    vote.status = request.Setting("vote_status", isCounted ? Vote::kOnlyRanking : vote.status);
    vote.votesPerTicket = request.Setting("vote_fever", vote.votesPerTicket);
    return vote;
}

DateTime LastDay(const Request& request) { return BeginOf(request) + kVoting - days(1); }

int SavedNumber(const Request& request, std::string_view key, int otherwise) {
    return Json::NumberIn(StatePart(request.user, "vote"), key, otherwise);
}
std::string SavedNumberKey(const char* what, int chara, int group) {
    return fmt::format("{}/{}/{}", what, chara, group);
}

void AddVotes(Request& request, int chara, int group, int count) {
    // Read before the new votes are saved, and with the next hour as the limit so that the current
    // hour's votes are included.
    const int before = OwnVotesBefore(request, chara, group, HourOf(request.now) + 1);
    Json::Value& own = StatePart(request.user, "vote")[SavedNumberKey("votes", chara, group)];
    if (own.is_null()) own.emplace_object();
    Json::Value& votes = own.get_object()[std::to_string(HourOf(request.now))];  // one value for each hour
    votes = count + Json::To<int>(votes);
    // Two votes in a group count as one overall, even if they were given one at a time.
    if (group != 0) AddVotes(request, chara, 0, (before + count) / 2 - before / 2);
}

int VotesOf(const Request& request, const Candidate& each, int group, int hoursAgo) {
    const int others = group == 0 ? each.votes : each.votes / 3;
    // With hoursAgo at 0, votes from the current hour don't show until the next one begins.
    return others + OwnVotesBefore(request, each.id, group, HourOf(request.now) - hoursAgo);
}

std::vector<Candidate> RankedCandidates(const Request& request, const Vote& vote, int group, int hoursAgo) {
    std::vector<Candidate> ranked;
    for (const Candidate& each : vote.candidates)
        if (group == 0 || std::ranges::count(each.groups, group) > 0) ranked.push_back(each);
    // Candidates with equal votes keep the order of the content files.
    std::ranges::stable_sort(ranked, std::greater(),
                             [&](const Candidate& each) { return VotesOf(request, each, group, hoursAgo); });
    return ranked;
}

int RankOf(const Request& request, const Vote& vote, int chara, int group, int hoursAgo) {
    const auto ranked = RankedCandidates(request, vote, group, hoursAgo);
    // A candidate who isn't in the group gets the rank after the last, such as 6 among 5.
    return static_cast<int>(std::ranges::find(ranked, chara, &Candidate::id) - ranked.begin()) + 1;
}

}  // namespace Sample::Election
