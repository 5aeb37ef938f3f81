#include "sample/server/call.h"

namespace {

using namespace Sample;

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

// The line below each story's name.
Json::Object Captions(const Catalogue& catalogue) {
    Json::Object captions;
    for (const Title& title : catalogue.Titles()) {
        for (const Story& story : title.stories) captions[std::to_string(story.id)] = story.message;
    }
    return captions;
}

const Call home(CairnConfig::API_GET_HOME, [](Request& request) -> Json::Object {
    Json::Array layouts, stories;
    for (const FeedBlock& block : request.catalogue.Feed()) {
        const std::size_t number = layouts.size() + 1;
        layouts.push_back(Layout(block, number));
        for (const int id : block.stories) {
            const auto place = request.catalogue.FindStory(id);
            if (place) stories.push_back({{"hlid", number}, {"gsid", id}, {"tid", place->title->id}});
        }
    }
    return {{"home",
             {{"m_home_layout_list", Json::Array()},
              {"m_home_layout_banner", Json::Array()},
              {"m_announce_banner_list", Json::Array()},
              {"home_caption_list", Captions(request.catalogue)}}},
            {"free", {{"m_home_layout_list", layouts}, {"m_home_layout_banner_free_list", stories}}}};
});

const Call caption(CairnConfig::API_GET_HOME_CAPTION, [](Request& request) -> Json::Object {
    return {{"caption_list", Captions(request.catalogue)}};
});

}  // namespace
