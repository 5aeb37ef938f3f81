// Whole stories for members: their plan brings some each month.
#include "sample/server/line/page_facts.h"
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

// What a reader could take, before they pay.
const PageFacts plans("/webview/shop_plan.php", [](Request& request) -> Json::Object {
    Json::Array whole, free;
    for (const Offer& offer : request.catalogue.Read<std::vector<Offer>>("offers")) {
        const auto place = request.catalogue.FindStory(offer.story);
        if (!place || Owns(request.user, Goods::Story, offer.story)) continue;
        const std::string name = fmt::format("{} {}", place->title->name, place->story->name);
        if (offer.IsSoldWhole()) whole.emplace_back(name);
        if (offer.isForMembers) free.emplace_back(name);
    }
    return {{"whole", whole}, {"free", free}};
});

}  // namespace
