/*
 * Decides whether a running ticket opens a story, from the beginner's ticket first and then from
 * the bought ones.
 */
#include "sample/server/readers/reading_tickets.h"

#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/coupons.h"

namespace {

bool IsRunning(const Json::Object& ticket) {
    const Json::Value* status = ticket.if_contains("ticket_use_status");
    return status && *status == 1;
}

}  // namespace

std::vector<int> Sample::TicketTitles(const Catalogue& catalogue) {
    return catalogue.Read<std::vector<int>>("ticket_titles");
}

bool Sample::HasTicketFor(const Request& request, const Place& story) {
    if (IsRunning(RunningTicket(request))) return true;
    // This is the one that ends last, so if it has run out, the other bought ones have too.
    const auto bought = LatestTicket(request);
    return bought && IsRunning(*bought) &&
           std::ranges::count(TicketTitles(request.catalogue), story.title->id) > 0;
}
