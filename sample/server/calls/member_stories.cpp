// Whole stories for members: their plan brings some each month.
#include "sample/server/readers/plans.h"
#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

enum Status { kUsed, kLimit, kUsedBefore, kNotForMembers };  // of the answer

Status Use(Request& request, int story) {
    if (Owns(request.user, Goods::Story, story)) return kUsedBefore;
    const auto offer = OfferOf(request, story);
    if (!offer || !offer->IsSoldWhole()) return kNotForMembers;
    if (StoryTickets(request.user, request.catalogue) < 1) return kLimit;
    UseStoryTicket(request, story);
    return kUsed;
}

const Call use(CairnConfig::API_POST_TICKET_USE, [](Request& request) -> Json::Object {
    return {{"status", static_cast<int>(Use(request, request.Number("m_gstory_id")))}};
});

}  // namespace
