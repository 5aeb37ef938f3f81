/*
 * Keeps the list of stories that the reader's unlimited ticket covers, and answers from it whether
 * a story is open. Using has to fill the list before Has can find a story through that ticket.
 */
#include "storydetail/data/ticket_stories.h"

#include "platform/log.h"
#include "shell/calls/common_web_request.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

struct TicketStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
};

RunState<std::vector<TicketStoryDto>> stories;

}  // namespace

Task<> TicketStories::Using(int gstoryId) {
    if (!User().unlimitedTicketInfo) co_return;
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_GET_UNLIMITED_TICKET_STORY_LIST,
        {{"m_unlimited_ticket_id", User().unlimitedTicketInfo->unlimitedTicketId},
         {"m_title_id", story ? story->titleId : 0}});
    if (!data) co_return;
    Json::Reader reply(*data, "stories of the ticket");
    reply.Nullable("m_gstory_data_list", Json::Rule::Members).Into(*stories);
    if (!reply.Ok()) Log::Error("{}", reply.Error());
}

bool TicketStories::Has(int gstoryId) {
    const auto& beginner = User().usedBeginnerTicketData;
    // A beginner ticket in use opens any story, so the list isn't consulted.
    if (beginner && beginner->ticketUseStatus == kTicketInUse) return true;
    const auto& ticket = User().unlimitedTicketInfo;
    const auto isMeant = [gstoryId](const TicketStoryDto& story) { return story.gstoryId == gstoryId; };
    // The status is checked at each call, because the list alone doesn't tell whether the ticket
    // is still in use.
    return ticket && ticket->ticketUseStatus == kTicketInUse && std::ranges::any_of(*stories, isMeant);
}
