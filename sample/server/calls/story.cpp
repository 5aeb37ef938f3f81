#include "sample/server/reading.h"

namespace {

using namespace Sample;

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
