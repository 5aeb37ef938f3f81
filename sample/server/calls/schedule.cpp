// The web page that lists the stories whose chapters open over time for this reader, with the waiting time or
// the hour.

#include "sample/server/page_data.h"
#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

const PageDataProvider schedule("/webview/schedule_list.php", [](Request& request) -> Json::Object {
    Json::Array stories;
    for (const Offer& offer : request.catalogue.Read<std::vector<Offer>>("offers")) {
        const auto place = request.catalogue.FindStory(offer.storyId);
        if (place && MustWaitForChapters(request, *place))
            stories.push_back({{"title", place->title->name},
                               {"name", place->story->name},
                               {"wait", offer.waitMinutes},
                               {"hour", offer.openingHour}});
    }
    return {{"stories", stories}};
});

}  // namespace
