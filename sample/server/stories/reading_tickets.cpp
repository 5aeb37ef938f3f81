/*
 * Decides which stories a running ticket covers, and which locked chapters and titles a beginner's
 * ticket would open. Both kinds of ticket count as running only while their record has status 1.
 */
#include "sample/server/stories/reading_tickets.h"

#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/endings.h"
#include "sample/server/stories/prizes.h"

namespace {

// A record without a status, such as an empty one, counts as not running.
bool IsRunning(const Json::Object& ticket) {
    const Json::Value* status = ticket.if_contains("ticket_use_status");
    return status && *status == 1;
}

}  // namespace

const std::vector<int>& Sample::TicketTitles(const Catalogue& catalogue) {
    return catalogue.Read<std::vector<int>>("ticket_titles");
}

bool Sample::HasTicketFor(const Request& request, const StoryPosition& story) {
    // Checked first because this ticket isn't limited to certain titles. A bought one must also be
    // running and cover the story's title.
    if (IsRunning(UsedTicketRecord(request))) return true;
    const auto bought = LatestTicket(request);
    return bought && IsRunning(*bought) &&
           std::ranges::count(TicketTitles(request.catalogue), story.title->id) > 0;
}

bool Sample::TicketWouldOpen(const Request& request, const StoryPosition& chapter) {
    return CanReachChapter(request, chapter) && IsForEverybody(request, chapter.story->id) &&
           AccessTo(request, chapter) == Access::Locked;
}

std::vector<int> Sample::TitlesForTicket(const Request& request) {
    std::vector<int> titles;
    for (const Title& title : request.catalogue.Titles()) {
        // One chapter that a ticket would open is enough to list the title.
        const auto hasLocked = [&](const Story& story) {
            return std::ranges::any_of(
                StoryPosition{&title, &story, 0}.Chapters(),
                [&request](const StoryPosition& chapter) { return TicketWouldOpen(request, chapter); });
        };
        if (std::ranges::any_of(title.stories, hasLocked)) titles.push_back(title.id);
    }
    return titles;
}
