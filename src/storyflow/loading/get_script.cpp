// Asks the server for the script of the chapter to read.

#include "core/json/number.h"
#include "core/json/record.h"
#include "core/storage/session_data.h"
#include "interfaces/seekstory.h"
#include "interfaces/story_end.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/log.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "storyflow/begin/return_to_story_popup.h"
#include "storyflow/begin/story_helper.h"
#include "storyflow/loading/story_download_controller.h"

namespace {

using namespace SessionDataKey;

constexpr int kNoScore = std::numeric_limits<int>::min();

// The request names only the most specific id that is known or, with `sendsAllIds`, all ids.
Fields FieldsFor(const StoryVisit& visit) {
    const bool tellsChapter = visit.sendsAllIds || visit.scenarioId < 1;
    const bool tellsStory = visit.sendsAllIds || (visit.scenarioId < 1 && visit.chapterId == 0);
    return {{"scenario_id", std::max(visit.scenarioId, 0)},
            {"gstory_id", tellsStory ? visit.gstoryId : 0},
            {"title_id", visit.sendsAllIds ? visit.titleId : 0},
            {"chapter_id", tellsChapter ? visit.chapterId : 0}};
}

struct ScriptReply : Json::Record {
    int gstoryId = Needed("gstory_id");
    int titleId = Needed("title_id");
    std::int64_t scriptId = Needed("script_id");
    int scenarioId = Needed("scenario_id");
    std::optional<int> score = Nullable("score");
    int branchScore = Needed("branch_score");
    std::vector<int> scoreBaseList = Nullable("score_base_list", AllOrNothing);
    int scoreDisplayType = Needed("score_display_type");
};

std::optional<ScriptReply> Read(const Json::Tree& data) {
    if (!data) return std::nullopt;
    const Json::Value members = Json::Object{{"script", *data}};
    Json::Reader reader(members, "get_script");
    ScriptReply reply;
    reader.Needed("script").Into(reply);
    if (reader.Ok()) return reply;
    Log::Error("No script to read: {}", reader.Error());
    return std::nullopt;
}

std::vector<int> WithoutRepeats(const std::vector<int>& numbers) {
    std::vector<int> once;
    for (const int number : numbers)
        if (std::ranges::count(once, number) == 0) once.push_back(number);
    return once;
}

void Store(const ScriptReply& reply) {
    SessionData::Delete(TUTORIAL_TITLE_TOKEN_ID);
    SessionData::Set(GSTORY_ID, reply.gstoryId);
    SessionData::Set(TITLE_ID, reply.titleId);
    SessionData::Set(SCRIPT_ID, reply.scriptId);
    SessionData::Set(SCENARIO_ID, reply.scenarioId);
    SessionData::Set(SCORE, reply.score.value_or(kNoScore));
    SessionData::Set(BRANCH_SCORE, reply.branchScore);
    SessionData::Set(SCORE_BASE_LIST, WithoutRepeats(reply.scoreBaseList));
}

// The story type of a chapter. The calling screen may know it, and it is stored for the chapter at which the
// reader stopped. For another chapter that the screen has named, it is loaded from the server; otherwise it
// is 0.
Task<int> ChapterTypeOf(StoryVisit visit, int gstoryId, int scenarioId) {
    if (visit.chapterStoryType) co_return *visit.chapterStoryType;
    if (User().GetGstoryContinueScenario(gstoryId) == scenarioId)
        co_return User().GetGstoryContinueChapterStoryType(gstoryId);
    if (visit.scenarioId < 1 && visit.chapterId == 0) co_return 0;
    co_return co_await StoryDetail::LoadStoryType(gstoryId, scenarioId);
}

Task<> SetKind(int gstoryId, int scenarioId) {
    if (SessionData::Get<bool>(CHAT_STORY_FLAG) || SessionData::Get<bool>(COMIC_STORY_FLAG)) co_return;
    const int chapter = co_await ChapterTypeOf(SessionData::Get(STORY_VISIT), gstoryId, scenarioId);
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(gstoryId);
    StoryHelper::SetSpecialStorySession(story ? story->storyType : 0, chapter);
}

// Leaves a chapter that is locked, and opens its story's popup. If the story isn't known, shows the server's
// message.
Task<> LeaveLocked(std::string refusal) {
    if (const int story = SessionData::Get<int>(GSTORY_ID)) co_return co_await ReturnToStoryPopup(story);
    co_await CommonPopupManager::Tell(refusal.empty() ? Message::FileLoadError : refusal);
    co_await ReturnToLastScene();
}

}  // namespace

Task<bool> StoryDownloadController::GetScriptTask() {
    const CommonWebRequest::DataOrRefusal answer = co_await CommonWebRequest::ApiOrRefusal(
        CairnConfig::API_GET_SCRIPT, FieldsFor(SessionData::Get(STORY_VISIT)));
    const std::optional<ScriptReply> reply = Read(answer.data);
    if (!reply) {
        co_await (answer.refusal ? LeaveLocked(*answer.refusal) : ReturnWithError());
        co_return false;
    }
    Store(*reply);
    co_await SetKind(reply->gstoryId, reply->scenarioId);
    scoreDiplayId_ = reply->scoreDisplayType;
    SeekStorySceneHandler::InitWithGetScriptApiResponse(answer.data->get_object(), reply->gstoryId);
    playMode_ = Parse2Session(answer.data->get_object());
    co_return true;
}

void StoryFlow::StoreChapter(const Json::Object& reply) { StoryDownloadController::Parse2Session(reply); }

E_PlayMode StoryDownloadController::Parse2Session(const Json::Object& reply) {
    const Json::Value* title = reply.if_contains("title_name");
    SessionData::Set(CHAPTER_NO, Json::NumberIn(reply, "chapter_no", -1));
    SessionData::Set(TITLE_NAME, title ? Json::TextOf(*title) : "");
    // Any other mode is treated as normal, as a story with an unknown mode would never start.
    const bool isNovel = Json::NumberIn(reply, "play_mode") == static_cast<int>(E_PlayMode::novel);
    const E_PlayMode mode = isNovel ? E_PlayMode::novel : E_PlayMode::normal;
    SessionData::Set(PLAY_MODE, mode);
    const bool isUpright =
        SessionData::Get<bool>(CHAT_STORY_FLAG) || SessionData::Get<bool>(COMIC_STORY_FLAG);
    return isUpright ? E_PlayMode::novel : mode;
}
