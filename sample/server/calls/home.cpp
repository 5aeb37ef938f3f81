#include <ranges>

#include "core/net/api_paths.h"
#include "sample/records/releases.h"
#include "sample/server/calls/first_steps.h"
#include "sample/server/stories/bundles.h"
#include "sample/server/stories/gacha.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;
using enum E_HomeLayoutType;

// The numbers of the first block of each tab. They are far apart, so that no two blocks have the same number.
constexpr std::size_t kAboveTabs = 1, kFree = 101, kNew = 201, kFeature = 301, kHidden = 901;
constexpr std::size_t kFew = 2;
constexpr int kOpensPromotions = 8;  // a tile's action, which the older home screen doesn't have
// Types of blocks whose stories are listed in the content files.
constexpr E_HomeLayoutType kOfStories[]{titleLayoutType,
                                        storyLayoutType,
                                        storyWithBackgroundLayoutType,
                                        story2baseLayoutType,
                                        story2baseWithCaptionLayoutType,
                                        storyListLayoutType,
                                        allFreeStory,
                                        scenarioChoiceStory,
                                        jacket,
                                        jacketSw};
constexpr E_HomeLayoutType kOfBanners[]{imageAppealLayoutType, miniScrollBannerLayoutType};
constexpr char kEvents[] = "GachaEventListScene";
// Text of a block that the app fills with stories that the reader has looked at.
constexpr char kOpened[] = "Recommend";

std::string PictureOf(const std::string& drawing) {
    return drawing.empty() ? "" : fmt::format("contents/home/{}.png", drawing);
}

Json::Object Layout(const FeedBlock& block, std::size_t number) {
    return {{"hlid", number},
            {"type", static_cast<int>(block.type)},
            {"name", block.text},
            {"category", 0},
            {"label", block.heading},
            {"sort", number},
            {"img", PictureOf(block.background)},
            {"icon", PictureOf(block.icon)},
            {"mpid", block.listHeading.empty() ? 0 : number},
            {"bnimg", PictureOf(block.picture)}};
}

// The key under which a block's stories are sent. Most types use the tab's list, and some have a list of
// their own.
const char* StoriesKey(E_HomeLayoutType type, const char* usual) {
    switch (type) {
        case allFreeStory:
            return "m_all_free_story_list";
        case scenarioChoiceStory:
            return "m_scenario_choice_story_list";
        case jacketSwPickUp:
            return "sw_pick_up_list";
        case jacketSw:
            return "sw_list";
        default:
            return usual;
    }
}

Json::Object Entry(const Request& request, const StoryPosition& place, std::size_t layout) {
    Json::Object entry{{"hlid", layout}, {"gsid", place.story->id}, {"tid", place.title->id}};
    if (MustWaitForChapters(request, place)) entry["scenario_choice_data"] = WaitRecord(request, place);
    return entry;
}

// Adds a story whose chapters open over time to a separate list, which the app needs to show such stories in
// any block. Don't add stories that the reader has left in the middle of a chapter: the buttons of the list
// open the first or the next chapter.
void AddTimed(const Request& request, const StoryPosition& place, std::size_t layout, Json::Object& feed) {
    if (!MustWaitForChapters(request, place)) return;
    feed[StoriesKey(scenarioChoiceStory, "")].get_array().push_back(Entry(request, place, layout));
}

// Stories that the reader can start or continue at once.
std::vector<int> Readable(const Request& request, std::vector<int> stories) {
    std::erase_if(stories, [&](int id) {
        const auto place = request.catalogue.FindStory(id);
        return !place || AccessTo(request, NextVisitStart(request, *place)) == Access::Locked;
    });
    return stories;
}

// The stories that the reader has started but not finished, the latest one first.
std::vector<int> GoingOn(const Request& request) {
    std::vector<int> stories;
    for (const int id : StartedStories(request.user) | std::views::reverse) {
        const auto place = request.catalogue.FindStory(id);
        if (place && IsInProgress(request, *place)) stories.push_back(id);
    }
    return stories;
}

std::vector<int> OnSale(const Request& request) {
    std::vector<int> stories;
    for (const Offer& each : request.catalogue.Read<std::vector<Offer>>("offers"))
        if (OfferOf(request, each.storyId)->regularPrice > 0 &&
            !Owns(request.user, Goods::Story, each.storyId))
            stories.push_back(each.storyId);
    return stories;
}

// Adapts a block to the reader and to the home screen. One or two stories are shown as rows, because they
// would leave a horizontal list half empty. The older home screen only has rows.
FeedBlock ForReader(const Request& request, FeedBlock block) {
    const bool isOlder = request.path == CairnConfig::API_GET_HOME;
    if (isOlder)
        std::erase_if(block.tiles, [](const FeedTile& tile) { return tile.action == kOpensPromotions; });
    const auto isOver = [&](const Gacha::Event& event) { return Gacha::IsOver(request, event); };
    if (std::ranges::all_of(Gacha::Events(request), isOver))
        std::erase_if(block.banners, [](const FeedBanner& banner) { return banner.data == kEvents; });
    if (block.type != CONTINUE && block.type != SALE) return block;
    block.storyIds = block.type == SALE ? OnSale(request) : GoingOn(request);
    if (isOlder || block.storyIds.size() <= kFew) block.type = storyListLayoutType;
    return block;
}

// True if the block has nothing to show. It is then left out, because the app would show only its header.
bool IsEmpty(const Request& request, const FeedBlock& block) {
    if (block.type == bundleLayoutType) return Bundles(request.catalogue).empty();
    if (block.type == featureStoryLayoutType) return block.tiles.empty();
    if (std::ranges::count(kOfBanners, block.type) > 0) return block.banners.empty();
    const bool isOfStories = std::ranges::count(kOfStories, block.type) > 0 && block.text != kOpened;
    return isOfStories && block.storyIds.empty();
}

// Adds the block's tiles by row, and a list of what each tile opens.
void AddTiles(const FeedBlock& block, std::size_t layout, Json::Object& feed) {
    if (block.tiles.empty()) return;
    Json::Object lines, targets;
    for (std::size_t group = layout * 10; const FeedTile& tile : block.tiles) {
        ++group;
        Json::Value& line = lines[std::to_string(tile.row)];
        if (line.is_null()) line = Json::Array();
        line.get_array().push_back({{"hlid", layout},
                                    {"grid", group},
                                    {"line", tile.row},
                                    {"type", tile.action},
                                    {"label", tile.label},
                                    {"img", PictureOf(tile.picture)},
                                    {"bg_col", tile.colour},
                                    {"ch_col", tile.textColour},
                                    {"sort", line.get_array().size()},
                                    {"mpid", 0}});
        Json::Array items;
        for (const std::string& data : tile.data) items.push_back({{"grid", group}, {"data", data}});
        targets[std::to_string(group)] = std::move(items);
    }
    Merge({{"m_feature_group", {{std::to_string(layout), std::move(lines)}}},
           {"m_feature_list", std::move(targets)}},
          feed);
}

// Returns the lists of a tab. Their keys differ from tab to tab.
Json::Object Feed(const Request& request, std::string_view tab, std::size_t firstNumber,
                  const char* storiesKey, const char* bannersKey) {
    Json::Array layouts, banners, headers;
    // Without its list of timed stories, the app would keep the previous one.
    Json::Object feed{{storiesKey, Json::Array()}, {StoriesKey(scenarioChoiceStory, ""), Json::Array()}};
    std::vector<int> begun;  // stories that the tab offers to continue, and therefore not to start
    for (std::size_t number = firstNumber - 1; const FeedBlock& each : request.catalogue.Feed(tab)) {
        FeedBlock block = ForReader(request, each);
        if (each.type == CONTINUE) begun = block.storyIds;
        if (each.type == storyListLayoutType)
            std::erase_if(block.storyIds, [&](int id) { return std::ranges::count(begun, id) > 0; });
        ++number;
        if (IsEmpty(request, block)) continue;
        layouts.push_back(Layout(block, number));
        if (!block.listHeading.empty())
            headers.push_back(
                {{"mpid", number}, {"img", PictureOf(block.picture)}, {"text", block.listHeading}});
        if (block.type == SELECT_RECOMMEND)
            feed["select_recommend"] =
                boost::json::value_from(Readable(request, PrependLikedStories(request, block.storyIds)));
        for (const int id : block.storyIds) {
            const auto place = request.catalogue.FindStory(id);
            if (!place) continue;
            Json::Value& stories = feed[StoriesKey(block.type, storiesKey)];
            if (stories.is_null()) stories = Json::Array();
            stories.get_array().push_back(Entry(request, *place, number));
            const bool isInside = each.type == CONTINUE && !CurrentWait(request, *place);
            if (block.type != scenarioChoiceStory && !isInside) AddTimed(request, *place, number, feed);
        }
        AddTiles(block, number, feed);
        for (const FeedBanner& banner : block.banners) {
            banners.push_back({{"habid", number * 10 + banners.size()},
                               {"hlid", number},
                               {"img", PictureOf(banner.picture)},
                               {"type", banner.action},
                               {"data", banner.data}});
        }
    }
    feed["m_home_layout_list"] = std::move(layouts);
    feed["m_more_popup_header_list"] = std::move(headers);
    feed[bannersKey] = std::move(banners);
    return feed;
}

// The texts below the stories' names.
Json::Object Captions(const Catalogue& catalogue) {
    Json::Object captions;
    for (const Title& title : catalogue.Titles()) {
        for (const Story& story : title.stories) captions[std::to_string(story.id)] = story.message;
    }
    return captions;
}

Json::Array StoryList(const std::vector<Releases::Story>& releases) {
    Json::Array stories;
    for (const Releases::Story& release : releases)
        stories.push_back({{"gsid", release.id}, {"rd", release.date}});
    return stories;
}

Json::Object NewTab(const Request& request) {
    Json::Object tab = Feed(request, "new", kNew, "m_home_layout_banner", "m_announce_banner_free_list");
    Json::Array titles, months;
    for (const Title& title : request.catalogue.Titles()) titles.push_back(title.id);
    const auto& releases = request.catalogue.Read<Releases>("releases");
    for (const Releases::Month& month : releases.earlierMonths)
        months.push_back({{"release_month", month.month}, {"story_list", StoryList(month.stories)}});
    tab["highly_recommend_info"] = {{"gsid", releases.recommendedStory.id},
                                    {"rd", releases.recommendedStory.date},
                                    {"chara_image_file_name", ""},
                                    {"chara_comment", releases.comment}};
    tab["latest_release_story_list"] = StoryList(releases.latestStories);
    tab["past_release_story_info"] = std::move(months);
    tab["new_title_list"] = std::move(titles);
    return tab;
}

Json::Object FreeTab(const Request& request) {
    Json::Object tab =
        Feed(request, "free", kFree, "m_home_layout_banner_free_list", "m_announce_banner_free_list");
    tab["free_story_help_url"] = "/webview/free_stories.php";
    tab["scenario_choice_help_url"] = "/webview/timed_stories.php";
    tab["daily_free_help_url"] = CairnConfig::WEBVIEW_HOME_DAILY_FREE_HELP;
    return tab;
}

Json::Object Home(Request& request) {
    Json::Object home = Feed(request, "home", kAboveTabs, "m_home_layout_banner", "m_announce_banner_list");
    home["home_caption_list"] = Captions(request.catalogue);
    home["now_data_timestamp"] = request.nowSeconds;
    const auto& releases = request.catalogue.Read<Releases>("releases");
    return {{"home", std::move(home)},
            {"free", FreeTab(request)},
            {"new", NewTab(request)},
            {"feature",
             Feed(request, "feature", kFeature, "m_home_layout_banner", "m_announce_banner_feature_list")},
            {"sale_story_list", boost::json::value_from(OnSale(request))},
            {"new_badge_date", releases.recommendedStory.date},
            {"news_topics_date", releases.recommendedStory.date}};
}

const CallHandler older(CairnConfig::API_GET_HOME, Home);
const CallHandler renewed(CairnConfig::API_GET_HOME_RENWEAL, Home);

const ReplyAddition menu(CairnConfig::API_GET_MYPAGE, [](Request& request) -> Json::Object {
    return {{"news_topics_date", request.catalogue.Read<Releases>("releases").recommendedStory.date}};
});

const CallHandler caption(CairnConfig::API_GET_HOME_CAPTION, [](Request& request) -> Json::Object {
    return {{"caption_list", Captions(request.catalogue)}};
});

// A list of stories that opens from a banner.
const CallHandler wholeList(CairnConfig::API_GET_SEEMORE_INFO, [](Request& request) -> Json::Object {
    return Feed(request, "hidden", kHidden, "m_home_layout_banner", "m_announce_banner_feature_list");
});

const CallHandler userCheck(CairnConfig::API_GET_HOME_USER_CHECK, [](Request& request) -> Json::Object {
    return {{"home", {{"now_data_timestamp", request.nowSeconds}}}, {"bookshelf_new_list", Json::Array()}};
});

// Tells the app which home screen to use: the new one, unless the setting says otherwise.
const ReplyAddition generation(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    return {{"home_renewal", request.Setting("home_renewal", 1)}};
});

}  // namespace
