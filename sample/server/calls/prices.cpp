// Adds the prices to the list of all stories.

#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

const ReplyAddition prices(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    Json::Object stories;
    for (const Offer& each : request.catalogue.Read<std::vector<Offer>>("offers")) {
        // The catalogue's list only supplies the story ids. The prices come from OfferOf, which
        // also looks at the request.
        const Offer offer = *OfferOf(request, each.storyId);
        Json::Object story{{"epn", offer.price},
                           {"sbepn", offer.regularPrice},
                           {"bepn", offer.PriceWithoutSale()},
                           {"plsflg", offer.IsTimed() ? 1 : 0}};
        // Other stories get no "fcid" at all.
        if (offer.IsSoldWhole() && offer.trialChapters == 0) story["fcid"] = 0;  // no chapter is free
        // JSON keys are text, so story 12 is stored under "12". If a story were listed twice, the
        // later entry would replace the earlier one.
        stories[std::to_string(offer.storyId)] = story;
    }
    return {{"common_master_data", {{"m_gstory", stories}}}};
});

}  // namespace
