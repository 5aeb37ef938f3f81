#include "sample/server/call.h"

namespace {

using namespace Sample;

// Each tab numbers its blocks from here on: the app looks for them wherever they stand.
constexpr std::size_t kAboveTabs = 1, kFree = 101, kNew = 201, kFeature = 301;

struct Release : Json::Record {
    int story = Needed("story");
    std::string date = Needed("date");
};
struct Month : Json::Record {
    int month = Needed("month");
    std::vector<Release> stories = Needed("stories");
};
struct Releases : Json::Record {
    Release picked = Needed("picked");
    std::string comment = Needed("comment");  // of a character, for the picked one
    std::vector<Release> latest = Needed("latest");
    std::vector<Month> past = Needed("past");
};

std::string PictureOf(const std::string& drawing) {
    return drawing.empty() ? "" : fmt::format("contents/home/{}.png", drawing);
}

Json::Object Layout(const FeedBlock& block, std::size_t number) {
    return {{"hlid", number},
            {"type", block.type},
            {"name", ""},
            {"category", 0},
            {"label", block.label},
            {"sort", number},
            {"img", ""},
            {"icon", PictureOf(block.icon)},
            {"mpid", 0},
            {"bnimg", PictureOf(block.picture)}};
}

// The lists of a tab, under the names that this tab has for them.
Json::Object Feed(const Request& request, std::string_view tab, std::size_t firstNumber,
                  const char* storiesKey, const char* bannersKey) {
    Json::Array layouts, stories, banners;
    for (const FeedBlock& block : request.catalogue.Feed(tab)) {
        const std::size_t number = firstNumber + layouts.size();
        layouts.push_back(Layout(block, number));
        for (const int id : block.stories) {
            const auto place = request.catalogue.FindStory(id);
            if (place) stories.push_back({{"hlid", number}, {"gsid", id}, {"tid", place->title->id}});
        }
        for (const FeedBanner& banner : block.banners) {
            banners.push_back({{"habid", number * 10 + banners.size()},
                               {"hlid", number},
                               {"img", PictureOf(banner.picture)},
                               {"type", banner.action},
                               {"data", banner.data}});
        }
    }
    return {{"m_home_layout_list", layouts}, {storiesKey, stories}, {bannersKey, banners}};
}

// The line below each story's name.
Json::Object Captions(const Catalogue& catalogue) {
    Json::Object captions;
    for (const Title& title : catalogue.Titles()) {
        for (const Story& story : title.stories) captions[std::to_string(story.id)] = story.message;
    }
    return captions;
}

Json::Array StoryList(const std::vector<Release>& releases) {
    Json::Array stories;
    for (const Release& release : releases)
        stories.push_back({{"gsid", release.story}, {"rd", release.date}});
    return stories;
}

Json::Object NewTab(const Request& request) {
    Json::Object tab = Feed(request, "new", kNew, "m_home_layout_banner", "m_announce_banner_free_list");
    Json::Array titles, months;
    for (const Title& title : request.catalogue.Titles()) titles.push_back(title.id);
    const auto releases = request.catalogue.Read<Releases>("releases");
    for (const Month& month : releases.past)
        months.push_back({{"release_month", month.month}, {"story_list", StoryList(month.stories)}});
    tab["highly_recommend_info"] = {{"gsid", releases.picked.story},
                                    {"rd", releases.picked.date},
                                    {"chara_image_file_name", ""},
                                    {"chara_comment", releases.comment}};
    tab["latest_release_story_list"] = StoryList(releases.latest);
    tab["past_release_story_info"] = std::move(months);
    tab["new_title_list"] = std::move(titles);
    return tab;
}

Json::Object Home(Request& request) {
    Json::Object home = Feed(request, "home", kAboveTabs, "m_home_layout_banner", "m_announce_banner_list");
    home["home_caption_list"] = Captions(request.catalogue);
    const auto releases = request.catalogue.Read<Releases>("releases");
    return {{"home", std::move(home)},
            {"free",
             Feed(request, "free", kFree, "m_home_layout_banner_free_list", "m_announce_banner_free_list")},
            {"new", NewTab(request)},
            {"feature",
             Feed(request, "feature", kFeature, "m_home_layout_banner", "m_announce_banner_feature_list")},
            {"new_badge_date", releases.picked.date},
            {"news_topics_date", releases.picked.date}};
}

const Call older(CairnConfig::API_GET_HOME, Home);
const Call renewed(CairnConfig::API_GET_HOME_RENWEAL, Home);

const Call caption(CairnConfig::API_GET_HOME_CAPTION, [](Request& request) -> Json::Object {
    return {{"caption_list", Captions(request.catalogue)}};
});

const Call userCheck(CairnConfig::API_GET_HOME_USER_CHECK, [](Request&) -> Json::Object {
    return {{"home", Json::Object()}, {"bookshelf_new_list", Json::Array()}};
});

const Call notification(CairnConfig::API_POST_NOTIFICATION, [](Request&) -> Json::Object { return {}; });

// The renewed home, unless somebody wants the older one.
const Addition generation(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    const Json::Value* wish = request.settings.if_contains("home_renewal");
    return {{"home_renewal", wish ? Json::To<int>(*wish) : 1}};
});

}  // namespace
