/*
 * Keeps dated lines of what a reader got or spent, and hands them to the web pages that show them.
 * AddLine appends to a list in the user's state, and the page providers return a reversed copy of
 * the same list, so a writer and its page must use the same history name.
 */
#include "sample/server/readers/history.h"

#include "sample/server/page_data.h"

namespace {

using namespace Sample;

// Key in the user's state: history -> [{date, text, count}], oldest first.
constexpr char kHistories[] = "histories";

// Turns a missing history into an empty array in the state, so callers can append to the result
// directly.
Json::Array& LinesOf(Request& request, std::string_view history) {
    Json::Value& lines = StatePart(request.user, kHistories)[history];
    return lines.is_array() ? lines.get_array() : lines.emplace_array();
}

Json::Object Facts(Request& request, std::string_view history) {
    // A copy, since reversing the stored lines would break AddLine, which expects the newest at
    // the end.
    Json::Array lines = LinesOf(request, history);
    std::ranges::reverse(lines);
    return {{"lines", std::move(lines)}};
}

const PageDataProvider votes("/webview/vote_event/vote_history.php",
                             [](Request& request) { return Facts(request, History::kVotes); });
const PageDataProvider tickets("/webview/vote_event/vote_ticket_history.php",
                               [](Request& request) { return Facts(request, History::kVoteTickets); });
const PageDataProvider room("/webview/myroom_score_history.php", [](Request& request) {
    return Facts(request, History::AffectionHistoryName(request.Number("charaid")));
});

}  // namespace

std::string Sample::History::AffectionHistoryName(int person) { return fmt::format("person/{}", person); }

void Sample::History::AddLine(Request& request, std::string_view history, std::string_view text, int count) {
    const std::string date = Dates::DayText(request.now);
    Json::Array& lines = LinesOf(request, history);
    const auto isLast = [&lines](const char* key, std::string_view value) {
        return !lines.empty() && Json::TextOf(lines.back().at(key)) == value;
    };
    // A line of 3 from today and a new count of 2 with the same text become one line of 5. Only
    // the last line is compared, so a different text in between starts a new line.
    if (isLast("date", date) && isLast("text", text)) {
        count += Json::To<int>(lines.back().at("count"));
        lines.pop_back();
    }
    lines.push_back({{"date", date}, {"text", text}, {"count", count}});
}
