/*
 * Asks the server which titles and stories the reader's unlimited ticket covers, and decides
 * whether a story is free. LoadStories fills the shared list that IsStoryCovered searches, so it
 * has to run for a story's title before that answer means anything. Without ticket data the
 * loading functions return empty lists and send no request.
 */
#include "tickets/tickets.h"

#include "core/json/field.h"
#include "interfaces/tickets.h"
#include "shell/calls/common_web_request.h"
#include "state/master/master_dao.h"
#include "state/user/reader_state.h"
#include "state/user/ticket_time.h"

namespace {

ReaderState<Tickets::Stories> stories;  // stories of the title that was loaded last

// Requires unlimitedTicketInfo to be set; both callers return early if it isn't.
int TicketId() { return User().unlimitedTicketInfo->unlimitedTicketId; }

}  // namespace

Task<std::vector<int>> Tickets::LoadTitleIds() {
    std::vector<int> titles;
    if (!User().unlimitedTicketInfo) co_return titles;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_UNLIMITED_TICKET_TITLE_LIST,
                                                           {{"m_unlimited_ticket_id", TicketId()}});
    if (!data) co_return titles;
    Json::Reader reply(*data, "titles of the ticket");
    const std::vector<int> all = reply.Nullable("m_title_id_list", Json::Rule::IfFits);
    // Drops repeated IDs and keeps the first of each, so 5, 3, 5 becomes 5, 3 and the server's
    // order survives.
    for (const int title : all)
        if (std::ranges::count(titles, title) == 0) titles.push_back(title);
    co_return titles;
}

Task<Tickets::Stories> Tickets::LoadCoveredStories(int titleId) {
    Stories found;
    if (!User().unlimitedTicketInfo) co_return found;
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_UNLIMITED_TICKET_STORY_LIST,
                                       {{"m_unlimited_ticket_id", TicketId()}, {"m_title_id", titleId}});
    if (!data) co_return found;
    Json::Reader reply(*data, "stories of the ticket");
    reply.Nullable("m_gstory_data_list", Json::Rule::ObjectAsList | Json::Rule::IfFits).Into(found);
    co_return found;
}

// Takes a story's ID but loads all covered stories of its title. A story that the master data
// doesn't know leads to a request for title 0.
Task<> Tickets::LoadStories(int gstoryId) {
    stories->clear();  // otherwise, stories of the previous title would be shown as free
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    *stories = co_await LoadCoveredStories(story ? story->titleId : 0);
}

bool Tickets::IsStoryCovered(int gstoryId) {
    // A running beginner ticket is enough by itself, whatever the loaded list holds.
    if (TicketTime::IsRunning(User().usedBeginnerTicketData)) return true;
    // The time is checked on each call because the list stays loaded after the ticket has run out.
    return TicketTime::IsRunning(User().unlimitedTicketInfo) &&
           std::ranges::count(*stories, gstoryId, &UnlimitedTikectStoryDto::gstoryId) > 0;
}
