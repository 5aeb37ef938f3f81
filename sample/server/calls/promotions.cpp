// A page with all current sales, campaigns and events.

#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/campaigns.h"
#include "sample/server/stories/gacha.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/sale.h"

namespace {

using namespace Sample;

Json::Object Promotion(const std::string& picture, int action, const std::string& data,
                       const std::string& start) {
    return {{"habid", 0},         {"hlid", 0},    {"img", fmt::format("contents/home/{}.png", picture)},
            {"type", action},     {"data", data}, {"banner_type", 0},
            {"start_date", start}};
}

std::string BannerOf(const Title& title) { return "banner-" + title.folder; }

// The story on sale. Empty if there is none, or if the reader owns the story.
Json::Array Sales(const Request& request) {
    constexpr int kOpensStory = 4;
    const int story = SaleOf(request).storyId;
    const auto place = request.catalogue.FindStory(story);
    const auto offer = OfferOf(request, story);
    if (!place || !offer || offer->regularPrice == 0 || Owns(request.user, Goods::Story, story)) return {};
    return {Promotion(BannerOf(*place->title), kOpensStory, std::to_string(story), "2024-12-01 00:00:00")};
}

// The newest campaign of each title. The app takes the date for its badge from the first campaign.
Json::Array RunningCampaigns(const Request& request) {
    constexpr int kOpensTitle = 3;
    auto campaigns = Campaigns(request);
    std::erase_if(campaigns, [&](const Campaign& each) { return !IsRunning(request, each); });
    std::ranges::sort(campaigns, std::less(), &Campaign::daysBeforeFirstDay);
    Json::Array banners;
    std::set<int> titles;
    for (const Campaign& each : campaigns) {
        const auto title = std::ranges::find(request.catalogue.Titles(), each.titleId, &Title::id);
        if (title != request.catalogue.Titles().end() && titles.insert(each.titleId).second)
            banners.push_back(Promotion(BannerOf(*title), kOpensTitle, std::to_string(each.titleId),
                                        StartFor(request, each)));
    }
    return banners;
}

// Events that haven't ended, or only those that end today.
Json::Array Events(const Request& request, bool isLastDay) {
    constexpr int kOpensEvent = 8;
    Json::Array events;
    for (const Gacha::Event& event : Gacha::Events(request)) {
        const DateTime end = Gacha::EndOf(request, event);
        if (end < request.now || (isLastDay && Dates::DateNumber(end) != Dates::DateNumber(request.now)))
            continue;
        events.push_back({{"habid", 0},
                          {"hlid", 0},
                          {"img", event.banner},
                          {"type", kOpensEvent},
                          {"data", std::to_string(event.id)},
                          {"banner_type", 0},
                          {"start_date", Dates::Text(FirstDay(request))}});
    }
    return events;
}

const CallHandler promotions(CairnConfig::API_GET_PROMOTION_SUMMARY, [](Request& request) -> Json::Object {
    return {{"today_last_day", Events(request, true)},
            {"sale", Sales(request)},
            {"campaign", RunningCampaigns(request)},
            {"vip", Events(request, false)},
            {"news", {Promotion("banner-free", 1, "TitleListScene", "2024-10-01 00:00:00")}}};
});

// The home screen has a tab for this page, but not in a new reader's first days.
const HomeReplyAddition tab([](Request& request) -> Json::Object {
    return {{"promotion_summary_display_flag", IsTimeFor(NewFeature::Campaigns, request)},
            {"promotion_summary_banner_latest_start_date", "2024-12-01 00:00:00"}};
});

}  // namespace
