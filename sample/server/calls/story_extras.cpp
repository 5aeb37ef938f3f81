// Additions to a story's page: the prologue, a web page about the story, and special endings for sale.

#include "sample/server/stories/endings.h"

namespace {

using namespace Sample;

struct Surroundings : Json::Record {
    int story = Needed("story");
    int prologue = Optional("prologue");  // id of the story that is its prologue
    std::string page = Optional("page");  // a web page on this server
};

const ReplyAddition surroundings(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto& all = request.catalogue.Read<std::vector<Surroundings>>("surroundings");
    const auto its = std::ranges::find(all, request.Number("gstory_id"), &Surroundings::story);
    if (its == all.end()) return {};
    Json::Object record{{"prologu_gstory_id", its->prologue}};
    if (!its->page.empty()) record["lp_url"] = request.address + its->page;
    return {{"gstory_info", std::move(record)}};
});

// If the story has several special endings, they are listed by name. The app shows a single one without its
// name.
const ReplyAddition endings(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto story = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!story) return {};
    const std::vector<EndingOffer> endings = EndingsFor(request, *story);
    const auto isSpecial = [](const Chapter& chapter) { return chapter.requiredLove > 0; };
    if (std::ranges::count_if(story->story->chapters, isSpecial) > 1) {
        Json::Array sets;
        for (const EndingOffer& ending : endings)
            sets.push_back({{"name", request.catalogue.FindChapter(ending.chapterId)->GetChapter().name},
                            {"exchange_item_id", ending.ItemId()},
                            {"point", ending.price}});
        return {{"choice_story_multi_end_flag", 1}, {"multiend_set_list", std::move(sets)}};
    }
    if (endings.empty()) return {};
    return {{"special_item_info",
             {{"special_item_exchange_flag", 0},
              {"point", endings.front().price},
              {"exchange_item_id", endings.front().ItemId()}}}};
});

}  // namespace
