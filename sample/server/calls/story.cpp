#include "sample/server/stories/endings.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/scripts.h"

namespace {

using namespace Sample;

// The chapter's position, for the replies to its start and end.
Json::Object Position(const StoryPosition& place) {
    return {{"title_id", place.title->id},
            {"title_name", place.title->name},
            {"gstory_id", place.story->id},
            {"gstory_type_id", place.story->id},
            {"story_type_id", place.story->type},
            {"chapter_story_type_id", 0},
            {"chapter_id", place.GetChapter().id},
            {"chapter_no", place.chapterIndex + 1},
            {"m_scenario_id", place.GetChapter().scenarioId}};
}

// Finds the requested chapter. The request has the id of a scenario, of a chapter, or only of a story.
std::optional<StoryPosition> Find(Request& request) {
    if (const int scenario = request.Number("scenario_id"); scenario != 0)
        return request.catalogue.FindScenario(scenario);
    if (const int chapter = request.Number("chapter_id"); chapter != 0)
        return request.catalogue.FindChapter(chapter);
    const auto story = request.catalogue.FindStory(request.Number("gstory_id"));
    return story ? std::optional(NextVisitStart(request, *story)) : std::nullopt;
}

// A chapter can only be started if the server has named its script: when the app requested the chapter, or at
// the end of the chapter before it.
constexpr char kLetIn[] = "let_in";  // key in the user's state: that chapter's scenario

const CallHandler script(CairnConfig::API_GET_SCRIPT, [](Request& request) -> Json::Object {
    const auto place = Find(request);
    if (!place) return request.Fail(kNoSuchStory, "この物語は見つかりません。");
    if (AccessTo(request, *place) == Access::Locked)
        return request.Fail(kNoSuchStory, "この話は、まだ読めません。");
    request.user.state[kLetIn] = place->GetChapter().scenarioId;
    return {{"gstory_id", place->story->id},
            {"title_id", place->title->id},
            {"script_id", Scripts::NumberOf(request, *place)},
            {"scenario_id", place->GetChapter().scenarioId},
            {"chapter_no", place->chapterIndex + 1},
            {"title_name", place->title->name},
            {"score", nullptr},
            {"branch_score", 0},
            {"score_base_list", nullptr},
            {"score_display_type", 0}};
});

const CallHandler download(Tacet::TcAppConfig::TACET_DOWNLOAD_API_URL, [](Request&) -> Json::Object {
    return {{"status", true}, {"is_force_calc_hash", false}};
});

// Reading an earlier chapter again doesn't move the bookmark away from the chapter for which the reader
// waits.
void SetBookmark(Request& request, const StoryPosition& place) {
    const auto wait = CurrentWait(request, place);
    if (!wait || place.chapterIndex >= wait->chapterIndex)
        StatePart(request.user, kBookmarks)[std::to_string(place.story->id)] = place.GetChapter().scenarioId;
}

const CallHandler start(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) return request.Fail(kNoSuchStory, "この話は見つかりません。");
    if (request.user.StatePartOrNull(kLetIn) != place->GetChapter().scenarioId)
        return request.Refuse("the chapter's script must be requested first");
    SetBookmark(request, *place);
    Json::Object reply = Position(*place);
    reply["contents_name"] = place->title->name;
    reply["story_name"] = place->story->name;
    reply["now_gstory_id"] = place->story->id;
    if (place->NextChapter())
        reply["following_next_script_id"] =
            Json::Object{{"1", std::to_string(Scripts::NumberOf(request, place->NextPosition()))}};
    return reply;
});

const CallHandler recommendations(CairnConfig::API_GET_STORY_RECOMMEND, [](Request&) -> Json::Object {
    return {{"story_recommend_popup_list", Json::Array()}};
});

// Opens the next chapter without a wait, if possible. If the reader has chosen to pay without being asked
// again, this takes the points, but only once, even if the reply is lost.
bool OpenAtOnce(Request& request, const StoryPosition& next, const Offer& offer) {
    if (AccessTo(request, next) != Access::Locked) {
        const auto wait = CurrentWait(request, next);
        // Saves that the chapter is open, so that it stays open when a ticket or plan ends.
        if (!wait || wait->chapterIndex < next.chapterIndex) OpenWithoutWait(request, next);
        return true;
    }
    return request.Number("story_skip_flag") == 1 && PayForRelease(request, next, offer);
}

const CallHandler end(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) return request.Fail(kNoSuchStory, "この話は見つかりません。");
    SaveFirstTime(request, kRead, place->GetChapter().scenarioId);
    Json::Object reply = Position(*place);
    const auto following = NextReachableChapter(request, *place);
    if (!following) {
        reply["clear_flag"] = reply["scenario_play_end_flag"] = 1;
        return reply;
    }
    const auto offer = OfferOf(request, place->story->id);
    const Chapter& next = following->GetChapter();
    const bool mustWait = offer && offer->IsTimed() && !OpenAtOnce(request, *following, *offer);
    if (mustWait) StartWait(request, *following);
    reply["play_limit_popup_flag"] = mustWait ? 1 : 0;
    const bool isOpen = AccessTo(request, *following) != Access::Locked;
    if (isOpen || mustWait) SetBookmark(request, *following);
    if (isOpen) {
        reply["next_script_id"] = std::to_string(Scripts::NumberOf(request, *following));
        request.user.state[kLetIn] = next.scenarioId;
    } else {
        reply["scenario_play_end_flag"] = 1;
    }
    reply["next_scenario_id"] = std::to_string(next.scenarioId);
    reply["next_gstory_type_id"] = std::to_string(place->story->id);
    reply["next_chapter_id"] = next.id;
    return reply;
});

}  // namespace
