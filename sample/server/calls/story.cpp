#include "sample/server/call.h"

namespace {

using namespace Sample;

constexpr int kNoSuchStory = 404;
constexpr int kFree = 1;  // how a chapter opens

// What the user's state says of each story and chapter.
constexpr char kBookmarks[] = "bookmarks";  // story -> the scenario to go on with
constexpr char kRead[] = "read";            // scenario -> 1

Json::Object& Part(User& user, std::string_view name) {
    Json::Value& part = user.state[name];
    return part.is_object() ? part.get_object() : part.emplace_object();
}

// The chapter at the reader's bookmark, or the first one.
Place Bookmark(Request& request, const Place& story) {
    const Json::Object& bookmarks = Part(request.user, kBookmarks);
    const Json::Value* scenario = bookmarks.if_contains(std::to_string(story.story->id));
    if (!scenario) return story;
    return request.catalogue.FindScenario(scenario->to_number<int>()).value_or(story);
}

Json::Object StoryRecord(const Place& place) {
    Json::Object record{{"gstory_id", place.story->id},
                        {"title_id", place.title->id},
                        {"genre_type", 1},
                        {"gstory_name", place.story->name},
                        {"title_name", place.title->name},
                        {"caption", place.story->detail},
                        {"file_size", ""}};
    // No story is sold, and none belongs to a series.
    for (const char* none :
         {"favorite_flag", "point", "sale_before_point", "story_exchange_flag", "story_ex_comp_flag",
          "exchange_item_id", "next_gstory_id", "back_gstory_id", "trial_story_flag", "prologu_gstory_id",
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
    const Json::Object resume{{"continue_scenario_id", hasBegun ? next.scenario : 0},
                              {"continue_chapter_id", hasBegun ? next.id : 0},
                              {"scenario_status_chapter_id", hasBegun ? next.id : 0}};
    return {{"gstory_info", StoryRecord(*place)}, {"chapter_info", chapters}, {"continue_info", resume}};
});

// The app names a chapter, or only a story and goes on at the bookmark.
const Call script(CairnConfig::API_GET_SCRIPT, [](Request& request) -> Json::Object {
    const int scenario = request.Number("scenario_id");
    const auto story = request.catalogue.FindStory(request.Number("gstory_id"));
    request.Number("title_id");
    request.Number("chapter_id");
    const auto place = scenario != 0 ? request.catalogue.FindScenario(scenario)
                       : story       ? std::optional(Bookmark(request, *story))
                                     : std::nullopt;
    if (!place) return request.Fail(kNoSuchStory, "この物語は見つかりません。");
    return {{"gstory_id", place->story->id},
            {"title_id", place->title->id},
            {"script_id", place->GetChapter().script},
            {"scenario_id", place->GetChapter().scenario},
            {"chapter_no", place->chapter + 1},
            {"title_name", place->title->name},
            {"score", nullptr},
            {"branch_score", 0},
            {"score_base_list", Json::Array()},
            {"score_display_type", 0}};
});

const Call download(Tacet::TcAppConfig::TACET_DOWNLOAD_API_URL, [](Request& request) -> Json::Object {
    const Json::Value* groups = request.fields.if_contains("download_group_list");
    if (!groups || !groups->is_array()) request.complaint = "\"download_group_list\" must be a list";
    return {{"status", true}, {"is_force_calc_hash", false}};
});

const Call start(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) return request.Fail(kNoSuchStory, "この章は見つかりません。");
    Part(request.user, kBookmarks)[std::to_string(place->story->id)] = place->GetChapter().scenario;
    return {{"chapter_id", place->GetChapter().id}};
});

const Call end(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) return request.Fail(kNoSuchStory, "この章は見つかりません。");
    Part(request.user, kRead)[std::to_string(place->GetChapter().scenario)] = 1;
    const Chapter* next = place->Next();
    if (!next) return {{"next_script_id", ""}, {"scenario_play_end_flag", 1}};
    Part(request.user, kBookmarks)[std::to_string(place->story->id)] = next->scenario;
    return {{"next_script_id", std::to_string(next->script)},
            {"next_scenario_id", std::to_string(next->scenario)},
            {"next_gstory_type_id", std::to_string(place->story->id)}};
});

}  // namespace
