// The vote for the stories' characters: tickets, votes and the ranking.

#include "core/net/api_paths.h"
#include "sample/server/page_data.h"
#include "sample/server/readers/history.h"
#include "sample/server/stories/election.h"

namespace {

using namespace Sample;
using namespace Sample::Election;

// Counts as the reader's balance until a first one is stored; see Tickets().
constexpr int kTicketsAtFirst = 20;
// CastVotes() returns one of these, and post() passes it on as "vote_status".
constexpr int kEnded = 2, kNotOpen = 3, kCounted = 1, kTooFew = 0;  // results for the app
constexpr int kRefused = 409;

// If there is no such vote, the call is refused.
std::optional<Vote> RequestedVote(Request& request) {
    // The request's id must match the current vote, so a call that still carries another vote's id
    // is refused. Callers then return an empty object at once, before they change anything.
    Vote vote = ReadVote(request);
    if (request.Number("vote_id") == vote.id) return vote;
    request.Refuse("there is no such vote");
    return std::nullopt;
}

// Reading doesn't store anything: without a saved balance, this returns 20 each time. Code that
// changes the balance must therefore start from this value and save the result. If 5 of the first
// 20 tickets are spent, 15 is stored, and from then on the default no longer applies.
int Tickets(Request& request) { return SavedNumber(request, "tickets", kTicketsAtFirst); }

// Lists the candidates this reader has voted for, latest first. CastVotes() saves a rising number
// under "order" for the candidate of each vote, and a later vote for the same one replaces it.
// After votes for A, B and A again, A has 3 and B has 2, so A comes first, and each appears once.
Json::Array Recent(Request& request, const Vote& vote) {
    std::vector<Candidate> voted;
    const auto order = [&](const Candidate& each) {
        return SavedNumber(request, SavedNumberKey("order", each.id));
    };
    // A candidate without a saved number counts as 0, which means that the reader hasn't voted for
    // them. This works because CastVotes() starts numbering at 1.
    for (const Candidate& each : vote.candidates)
        if (order(each) > 0) voted.push_back(each);
    std::ranges::sort(voted, std::greater(), order);
    Json::Array list;
    for (const Candidate& each : voted)
        list.push_back({{"chara_id", each.id},
                        {"chara_name", each.name},
                        {"image_file_name", each.picture},
                        {"chara_comment", each.thanks},
                        {"current_rank", RankOf(request, vote, each.id, 0)},
                        {"last_m_vote_group_id", SavedNumber(request, SavedNumberKey("group", each.id))}});
    return list;
}

Json::Object Status(const Vote& vote) { return {{"active_status", vote.status}, {"m_vote_id", vote.id}}; }
// Sends the votes that one ticket is worth. post() compares the request's "rate" with this same
// number.
Json::Object Fever(const Vote& vote) {
    return {{"fever_odds", vote.votesPerTicket}, {"fever_image_file_name", ""}};
}

const HomeReplyAddition event([](Request& request) -> Json::Object {
    const Vote vote = ReadVote(request);
    Json::Object event = Status(vote);
    event["vote_name"] = vote.name;
    event["image_file_name"] = "contents/vote/button.png";
    event["home_button_flag"] = 1;
    event["fever_info"] = Fever(vote);
    event["text_info"] = {{"vote_ticket_text", vote.ticketName},
                          {"vote_message_text", vote.noVotesMessage},
                          {"vote_explanation_text", vote.explanation},
                          {"vote_history_text", vote.historyName},
                          {"vote_text", vote.votingVerb},
                          {"vote_confirm_text", vote.confirmQuestion}};
    return {{"home", {{"vote_event", event}}}};
});

// Sends back what tutorial() has saved. The saved number is the id of a vote, so 0 stands for a
// tutorial that hasn't been seen. Only types 1 and 2 are looked up; a new type has to be added to
// this loop as well.
const ReplyAddition seen([](Request& request) -> Json::Object {
    Json::Array tutorials;
    for (const int type : {1, 2})
        if (const int event = SavedNumber(request, SavedNumberKey("tutorial", type)); event != 0)
            tutorials.push_back({{"m_vote_id", event}, {"tutorial_type", type}});
    return {{"common_user_data", {{"u_vote_tutorial", tutorials}}}};
});

const CallHandler tutorial(CairnConfig::API_TUTORIAL_VOTE_REGIST, [](Request& request) -> Json::Object {
    const auto vote = RequestedVote(request);
    if (!vote) return {};
    // Saves the vote's id instead of a plain flag, so that seen() can report for which vote the
    // tutorial was shown.
    StatePart(request.user, "vote")[SavedNumberKey("tutorial", request.Number("tutorial_type"))] = vote->id;
    return {{"update_result", 1}};
});

const CallHandler home(CairnConfig::API_GET_VOTE_HOME, [](Request& request) -> Json::Object {
    const Vote vote = ReadVote(request);
    Json::Object event = Status(vote);
    // This has to be read before the balance is stored below, because the presence of the key
    // "tickets" is what tells a first visit from a later one.
    const bool isFirst = !StatePart(request.user, "vote").contains("tickets");
    event["get_ticket_number"] = isFirst ? kTicketsAtFirst : 0;
    if (isFirst) History::AddLine(request, History::kVoteTickets, vote.name, kTicketsAtFirst);
    // On a first visit this stores the 20 tickets, so the next visit finds the key and neither
    // announces nor logs them again. On later visits it writes back the same balance.
    StatePart(request.user, "vote")["tickets"] = Tickets(request);
    event["vote_name"] = vote.name;
    event["image_file_name"] = "";
    event["ticket_name"] = vote.ticketName;
    event["background_color"] = vote.backgroundColour;
    event["ticket_icon_file_name"] = "";
    Json::Array banners, news, help;
    for (const Banner& each : vote.banners)
        banners.push_back({{"image_file_name", each.picture}, {"type", each.action}, {"data", each.data}});
    for (const News& each : vote.news)
        news.push_back({{"display_date", each.date}, {"topics_title", each.title}, {"link_url", each.page}});
    for (const Help& each : vote.help)
        help.push_back({{"image_file_name", each.picture}, {"link_url", each.page}});
    return {{"vote_event", event},
            {"fever_info", Fever(vote)},
            {"banner_list", banners},
            {"news_topics_list", news},
            {"help_list", help},
            {"image_info",
             {{"vote_button", vote.images.voteButton},
              {"ranking_button", ""},
              {"exchange_button", ""},
              {"vote_ticket_tap_button_image", ""},
              {"vote_ticket_exchange_text_image", vote.images.exchangeHeader}}},
            {"recently_vote_info_list", Recent(request, vote)},
            {"total_ticket", Tickets(request)}};
});

const CallHandler comments(CairnConfig::API_GET_VOTE_CHARA_COMMENT, [](Request& request) -> Json::Object {
    const auto vote = RequestedVote(request);
    if (!vote) return {};
    return {{"vote_chara_comment_list", Recent(request, *vote)}};
});

// Gives the titles that have at least one candidate in the vote, with the id as text for the key.
// The caller chooses the name of the inner field, since the replies use different ones for the
// same title. selection() looks up its candidate's title in the result, so the catalogue must
// contain the title of every candidate.
Json::Object TitleNames(const Request& request, const Vote& vote, const char* key) {
    Json::Object titles;
    for (const Title& title : request.catalogue.Titles())
        if (std::ranges::count(vote.candidates, title.id, &Candidate::titleId) > 0)
            titles[std::to_string(title.id)] = {{key, title.name}};
    return titles;
}
Json::Object Groups(const Vote& vote) {
    Json::Object groups;
    for (const Group& each : vote.groups)
        groups[std::to_string(each.id)] = {{"m_vote_group_id", each.id},
                                           {"group_name", each.name},
                                           {"details", each.heading},
                                           {"description", each.description}};
    return groups;
}

const CallHandler office(CairnConfig::API_GET_VOTE_OFFICE, [](Request& request) -> Json::Object {
    const Vote vote = ReadVote(request);
    Json::Array characters;
    for (const Candidate& each : vote.candidates)
        characters.push_back({{"chara_id", each.id},
                              {"m_vote_title_id_list", {each.titleId}},
                              {"chara_name", each.name},
                              {"release_date", each.date},
                              {"image_file_name", each.picture},
                              {"m_vote_group_id_list", boost::json::value_from(each.groups)}});
    return {{"m_vote_title_list", TitleNames(request, vote, "title_name")},
            {"vote_info_list", characters},
            {"m_vote_group_info", Groups(vote)},
            {"vote_event", Status(vote)}};
});

// Ranks the candidates of one group; ranking() passes 0 for the total. The order comes from
// RankedCandidates(), and the previous rank is the one from an hour before, for the same group.
Json::Array RankingOf(Request& request, const Vote& vote, int group) {
    Json::Array ranking;
    for (const Candidate& each : RankedCandidates(request, vote, group)) {
        constexpr int kBefore = 1;  // hours ago; for the previous rank
        // The size is read before the entry is added, so the first candidate gets rank 1 and the
        // next one 2.
        ranking.push_back({{"current_rank", ranking.size() + 1},
                           {"previous_rank", RankOf(request, vote, each.id, group, kBefore)},
                           {"m_vote_id", vote.id},
                           {"m_vote_chara_id", each.id},
                           {"m_vote_group_id", group},
                           {"m_vote_title_id", each.titleId},
                           {"summary_total_count", VotesOf(request, each, group)}});
    }
    return ranking;
}

const CallHandler ranking(CairnConfig::API_GET_VOTE_RANKING, [](Request& request) -> Json::Object {
    const Vote vote = ReadVote(request);
    Json::Object reply = Status(vote), characters, groups;
    for (const Candidate& each : vote.candidates)
        characters[std::to_string(each.id)] = {{"m_vote_chara_id", each.id},
                                               {"m_vote_id", vote.id},
                                               {"chara_name", each.name},
                                               {"image_file_name", each.picture}};
    // Each group gets a ranking of its own, stored under its id as text, like the descriptions
    // from Groups().
    for (const Group& each : vote.groups) groups[std::to_string(each.id)] = RankingOf(request, vote, each.id);
    // Rounded down to the full hour: at 14:37, the app is told 14:00.
    reply["latest_update_date"] = Dates::Text(std::chrono::floor<std::chrono::hours>(request.now));
    reply["m_vote_chara"] = std::move(characters);
    reply["m_vote_group"] = Groups(vote);
    reply["m_vote_title"] = TitleNames(request, vote, "vote_title_name");
    reply["total_ranking"] = RankingOf(request, vote, 0);
    reply["group_ranking"] = std::move(groups);
    return reply;
});

// Data for the screen where the reader chooses how many tickets to use. It changes nothing; the
// votes are cast by post(). For an unknown candidate, the reply holds only the vote's status. An
// unknown group, or 0 if no group has that id, just gets an empty name.
const CallHandler selection(CairnConfig::API_GET_VOTE_SELECT_NUMBER, [](Request& request) -> Json::Object {
    const int chara = request.Number("vote_chara_id"), group = request.Number("group_id");
    const auto vote = RequestedVote(request);
    if (!vote) return {};
    const auto whom = std::ranges::find(vote->candidates, chara, &Candidate::id);
    if (whom == vote->candidates.end()) return {{"active_status", Status(*vote)}};
    const auto among = std::ranges::find(vote->groups, group, &Group::id);
    const Json::Object titles = TitleNames(request, *vote, "name");
    return {{"active_status", Status(*vote)},
            {"ticket_range_list", boost::json::value_from(vote->ticketAmounts)},
            {"ticket_number", Tickets(request)},
            {"chara_img_url", whom->picture},
            {"chara_name", whom->name},
            {"chara_title", titles.at(std::to_string(whom->titleId)).at("name")},
            {"group_id", group},
            {"group_name", among == vote->groups.end() ? "" : among->name},
            {"fever_odds", vote->votesPerTicket},
            {"fever_image_file_name", ""}};
});

// Casts votes for a candidate, in one group or, with group 0, in none. All checks come before the
// first change, so a result other than kCounted leaves tickets, votes and history as they were.
int CastVotes(Request& request, const Vote& vote, int chara, int group, int tickets) {
    // Status 0 has to be checked first: the next line would report an ended vote as one that isn't
    // open.
    if (vote.status == 0) return kEnded;
    if (!vote.IsOpen()) return kNotOpen;
    // The lower limit matters as much as the upper one: the amount is subtracted below, so -5
    // would add 5 tickets.
    if (tickets < 1 || tickets > Tickets(request)) return kTooFew;
    const auto whom = std::ranges::find(vote.candidates, chara, &Candidate::id);
    // Group 0 is accepted for every candidate. Any other group must be one of the candidate's own.
    if (whom == vote.candidates.end() || (group != 0 && std::ranges::count(whom->groups, group) == 0)) {
        request.Refuse("there is no such candidate");
        return kNotOpen;
    }
    Json::Object& part = StatePart(request.user, "vote");
    // With 2 votes per ticket, 3 tickets give 6 votes. The votes are counted for the candidate,
    // but only the 3 tickets leave the balance.
    const int votes = tickets * vote.votesPerTicket;
    AddVotes(request, chara, group, votes);
    part["tickets"] = Tickets(request) - tickets;
    // The count must be raised before it is copied into "order" on the next line. The first vote
    // then gets 1; with 0, Recent() would leave the candidate out.
    part["count"] = SavedNumber(request, "count") + 1;
    part[SavedNumberKey("order", chara)] = SavedNumber(request, "count");
    // Recent() sends this as the group of the reader's last vote for the candidate.
    part[SavedNumberKey("group", chara)] = group;
    // The history gets two lines for one vote: the votes given, and the tickets spent as a
    // negative number.
    History::AddLine(request, History::kVotes, whom->name, votes);
    History::AddLine(request, History::kVoteTickets, whom->name + "に投票", -tickets);
    return kCounted;
}

const CallHandler post(CairnConfig::API_POST_VOTE_TICKET, [](Request& request) -> Json::Object {
    const int chara = request.Number("vote_chara_id"), group = request.Number("group_id");
    const int tickets = request.Number("use_ticket"), fever = request.Number("rate");
    const auto vote = RequestedVote(request);
    if (!vote) return {};
    // The app sends the rate it has shown to the reader. If the rate has changed since, the call
    // fails before any tickets are spent, so that the reader doesn't vote under other terms than
    // those on the screen.
    if (fever != vote->votesPerTicket)
        return request.Fail(kRefused, "票の倍率が変わりました。\nもう一度お試しください。");
    const int status = CastVotes(request, *vote, chara, group, tickets);
    return {{"vote_status", status}, {"need_ticket", tickets}, {"group_id", group}, {"group_name", ""}};
});

const CallHandler number(CairnConfig::API_GET_VOTE_TICKET_NUMBER, [](Request& request) -> Json::Object {
    return {{"ticket_count", Tickets(request)}};
});

// Shows what an exchange would cost: the reader's bought and free hearts separately, and the
// tickets per heart. exchange() checks the amounts in its request against the same ratio.
const CallHandler check(CairnConfig::API_GET_VOTE_TICKET_CHECK, [](Request& request) -> Json::Object {
    const auto vote = RequestedVote(request);
    if (!vote) return {};
    const Balance hearts = BalanceOf(request.user, Currency::Heart);
    return {{"name", vote->ticketName},         {"heart", hearts.bought},
            {"free_heart", hearts.free},        {"exchange_ratio", vote->ticketsPerHeart},
            {"total_ticket", Tickets(request)}, {"image_file_name", ""}};
});

// Buys tickets with hearts. Payment comes after all other checks, so a request that fails doesn't
// cost any hearts, and the tickets are added only once Pay() has succeeded.
const CallHandler exchange(CairnConfig::API_USE_VOTE_TICKET_EXCHANGE, [](Request& request) -> Json::Object {
    const int hearts = request.Number("use_heart"), tickets = request.Number("get_ticket");
    const auto vote = RequestedVote(request);
    if (!vote) return {};
    // The app sends both amounts, and they must fit the current ratio: at 10 tickets per heart, 3
    // hearts must ask for exactly 30. Requiring at least one heart also stops 0 for 0 and negative
    // amounts, which would fit the ratio too.
    if (hearts < 1 || tickets != hearts * vote->ticketsPerHeart)
        return request.Fail(kRefused, "交換の割合が変わりました。\nもう一度お試しください。");
    if (!vote->IsOpen())
        return request.Fail(kRefused, vote->status == 0 ? "イベントは終了しました。"
                                                        : "期間外のため\nチケットは交換できません。");
    if (!Pay(request, Currency::Heart, hearts, vote->ticketName))
        return request.Fail(kRefused, "ハートが足りません。");
    // Tickets() includes the first 20 even if none have been stored yet, so a reader who buys 30
    // before opening the vote's home page ends up with 50. As this stores the balance, home() then
    // no longer treats the visit as the first.
    const int after = Tickets(request) + tickets;
    StatePart(request.user, "vote")["tickets"] = after;
    History::AddLine(request, History::kVoteTickets, "ハートと交換", tickets);
    return {{"total_heart", BalanceOf(request.user, Currency::Heart).Total()}, {"after_count", after}};
});

// Both pages below show the last day of the vote, as month and day without the year.
Json::Object End(Request& request) { return {{"lastDay", Dates::Format("{0}月{1}日", LastDay(request))}}; }
const PageDataProvider pages[] = {{"/webview/vote_event/vote_common.php", End},
                                  {"/webview/vote_event/vote_topics.php", End}};

}  // namespace
