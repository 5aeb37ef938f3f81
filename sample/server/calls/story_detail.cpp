#include "sample/server/reading.h"

namespace {

using namespace Sample;

constexpr int kFree = 1;  // how a chapter opens

Json::Object StoryRecord(const Place& place, const Json::Object& favourites) {
    const Json::Value* favourite = favourites.if_contains(std::to_string(place.story->id));
    Json::Object record{{"gstory_id", place.story->id},
                        {"title_id", place.title->id},
                        {"genre_type", 1},
                        {"gstory_name", place.story->name},
                        {"title_name", place.title->name},
                        {"caption", place.story->detail},
                        {"favorite_flag", favourite ? *favourite : 0},
                        {"story_ex_comp_flag", 1},  // all are free: every reader owns them
                        {"file_size", ""}};
    // No story is sold, and none belongs to a series.
    for (const char* none : {"point", "sale_before_point", "story_exchange_flag", "exchange_item_id",
                             "next_gstory_id", "back_gstory_id", "trial_story_flag", "prologu_gstory_id",
                             "special_info_flag", "reward_enable_play_flag"})
        record[none] = 0;
    return record;
}

Json::Object ChapterRecord(const Chapter& chapter, std::size_t number, bool isRead) {
    return {{"chapter_id", chapter.id},
            {"chapter_no", number},
            {"chapter_name", chapter.name},
            {"scenario_id", chapter.scenario},
            {"display_flag", 1},
            {"release_type", kFree},
            {"point", 0},
            {"exchange_item_id", 0},
            {"chapter_story_type", 0},
            {"chapter_clear_type", isRead ? 1 : 0},
            {"chapter_clear_flag", isRead ? 1 : 0},
            {"sw_free_display_flag", 0}};
}

const Call detail(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!place) return request.Fail(kNoSuchStory, "この物語は見つかりません。");
    const Json::Object& read = Part(request.user, kRead);
    Json::Object chapters;
    for (std::size_t i = 0; i < place->story->chapters.size(); ++i) {
        const Chapter& chapter = place->story->chapters[i];
        chapters[std::to_string(i + 1)] =
            ChapterRecord(chapter, i + 1, read.contains(std::to_string(chapter.scenario)));
    }
    const bool hasBegun = Part(request.user, kBookmarks).contains(std::to_string(place->story->id));
    const Chapter& next = Bookmark(request, *place).GetChapter();
    const Json::Object resume{{"continue_scenario_id", next.scenario},
                              {"continue_chapter_id", hasBegun ? next.id : 0},
                              {"scenario_status_chapter_id", hasBegun ? next.id : 0}};
    return {{"gstory_info", StoryRecord(*place, Part(request.user, kFavourites))},
            {"appeal_text", place->title->caption},
            {"chapter_info", chapters},
            {"continue_info", resume}};
});

// None of the stories makes readers wait.
const Call restart(CairnConfig::API_TIME_RELASE_CLEAR, [](Request& request) -> Json::Object {
    request.Number("gstory_id");
    return {{"reset_flag", 1}};
});

// The app sends the mark as it was.
const Call favourite(CairnConfig::API_STORY_FAVORITE, [](Request& request) -> Json::Object {
    const int mark = request.Text("favorite_flag") == "1" ? 0 : 1;
    Part(request.user, kFavourites)[request.Text("gstory_id")] = mark;
    return {{"favorite_flag", mark}};
});

}  // namespace
