// Handles the start of a visual novel's script.

#include "core/device/tc_plugin.h"
#include "core/json/lenient_reader.h"
#include "core/json/number.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/review.h"
#include "interfaces/seekstory.h"
#include "interfaces/story_end.h"
#include "interfaces/storyflow.h"
#include "platform/scene/clock.h"
#include "platform/scene/scoped_flag.h"
#include "reader/choices/select_pay_uis.h"
#include "reader/menu/menu_dialog.h"
#include "reader/notices/notices.h"
#include "reader/script_engine_controller.h"
#include "reader/texts.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"

using namespace SessionDataKey;
using SeekStorySceneHandler::SeekPlayTiming;

namespace {

constexpr double kSlowStart = 7;  // seconds from one script to the next; longer times are reported
constexpr int kSecondGroup = 2;   // playerType of readers to whom the menu isn't explained

// True if the screen shows narration: no speech, no effect, not the chapter's title.
bool IsNarrating() {
    auto* handler = ScriptEngine::StoryHandler::Singleton();
    const auto& text = handler->Player().CurrentText;
    return handler->PlayerTextHistory().size() > 1 && text && text->Speaker.value_or("").empty() &&
           !handler->IsRunningEffect();
}

// Cancels the notification that this story can be continued, since the reader has just opened it.
void CancelReleaseNotice(int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    if (story && story->playLimitStoryFlag == 1)
        LocalPushHelper::CancelLocalPush(LocalPushHelper::Swoonpick, gstoryId);
}

}  // namespace

void ScriptEngineController::OnAfterScriptLoad(const ConfigRef& config) {
    if (auto* menu = NMenuDialog::Singleton(); menu && !playbackStarted) menu->HideSoon();
    Start(PlayGame(config->ScenarioId, SeekPlayTiming::Before));
    AskForRating();
    ReaderController::OnAfterScriptLoad(config);
    Start(AfterScriptLoad(config));
    ReportSlowStart(config->MScenarioId);
    Start(EventLogDao::SendStoryStartEvent(SessionData::Get<int>(TITLE_ID), config->GstoryId,
                                           config->MScenarioId));
    SessionData::Set(STORY_PLAY_GSTORY_ID, config->GstoryId);
    SessionData::Set(STORY_PLAY_SCENARIO_ID, config->MScenarioId);
}

// Asks for a rating now if a more urgent popup, such as the end of a ticket, prevented it after the previous
// story.
void ScriptEngineController::AskForRating() {
    if (!StoryFlow::TakeOffer(StoryOffer::StoreRating)) return;
    ScriptEngine::StoryHandler::Singleton()->ChangeAuto2Manual();
    Start(StoreReviewManager::RequestReview());
}

// While notices are open, automatic reading pauses and the menu stays closed.
Task<> ScriptEngineController::AfterScriptLoad(ConfigRef config) {
    while (showingSeekStory_) co_await NextFrame{};
    auto* handler = ScriptEngine::StoryHandler::Singleton();
    const auto progress = handler->Progress();
    handler->OnReceiveTextProgress(std::make_shared<ScriptEngine::TextProgress>());
    auto* menu = NMenuDialog::Singleton();
    if (menu) menu->Get<TouchArea>()->SetEnabled(false);
    co_await Notices::ShowUnlocked(*config);
    if (config->IsNextFreePlay != PersonalConfig::Tribool::TRUE) co_await Notices::ShowLoveScore(*config);
    handler->OnReceiveTextProgress(progress);
    if (menu) menu->Get<TouchArea>()->SetEnabled(true);
    co_await OfferAllChoices(config->MScenarioId);
    co_await ExplainMenu();
}

// Offers to buy all choices at once, before the first chapter in which choices cost hearts.
Task<> ScriptEngineController::OfferAllChoices(int scenarioId) {
    const bool isOffered = SessionData::Get<bool>(EXCHANGE_ALL_CHOICE_FLAG);
    if (isOffered && scenarioId == User().chapterMinScenarioId) co_await AllChoicePanel::Show();
}

// Shows new readers where the menu is, unless they open it first. Waits for the first narration, so that
// nothing covers the opening picture and the chapter's title.
Task<> ScriptEngineController::ExplainMenu() {
    auto* menu = NMenuDialog::Singleton();
    if (!menu || User().playerType == kSecondGroup || !User().GetDtoTutorialDisplay(FirstStoryPlay, 0))
        co_return;
    while (!menu->CheckHidden()) co_await NextFrame{};
    while (!IsNarrating() && menu->CheckHidden()) co_await NextFrame{};
    if (menu->CheckHidden()) {
        menu->Show();
        while (!menu->CheckShown()) co_await NextFrame{};
        const Ref<Object> screen = &Object::FindFirst<UIRoot>()->Host();
        co_await Tutorial::Explain(screen, {{.text = Message::MenuBar_Tutorial_Discription,
                                             .target = menu->Host().Child("Handle"),
                                             .isAbove = true}});  // above the story's text
        menu->Hide();
    }
    Start(TutorialUpdateDao::Using(FirstStoryPlay, true, 0));
}

Task<> ScriptEngineController::StoryStart(ConfigRef config) {
    const ScopedFlag busy(onBusyStartApi_);
    SessionData::Set(EXCHANGED_ALL_CHOICE_STORY_FLAG, false);
    couponInfoList_.clear();
    config->SetSelectPay({});  // if the call fails, the prices of the previous script mustn't remain
    co_await ReaderController::StoryStart(config);
    co_await NextFrame{};
}

void ScriptEngineController::ReadStartReply(const Json::Object& reply, PersonalConfig& config) {
    ReaderController::ReadStartReply(reply, config);
    ReadCoupons(reply);
    config.SetSelectPay(reply);
    if (auto* hearts = SelectPayUIs::Singleton(); hearts && !selectorShowing_) hearts->Hide();
    CancelReleaseNotice(Json::NumberIn(reply, "now_gstory_id"));
    if (reply.contains("chapter_id"))
        SessionData::Edit(STORY_END).chapterId = Json::NumberIn(reply, "chapter_id");
}

void ScriptEngineController::ReadCoupons(const Json::Object& reply) {
    couponInfoList_.clear();
    const Json::Value* coupons = reply.if_contains("sw_coupon_list");
    if (coupons && coupons->is_object()) Json::ReadList(*coupons, couponInfoList_, Json::Rule::ObjectAsList);
}

void ScriptEngineController::ReportSlowStart(int scenarioId) {
    const double seconds = scriptEndTime_ ? Clock::Now() - *std::exchange(scriptEndTime_, std::nullopt) : 0;
    if (seconds < kSlowStart || scenarioId < 1) return;
    const std::string user = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    Start(ErrorCallDao::DoErrorCallPostAPI(
        fmt::format("ScriptEngineScreenChangeTime={:.0f} : LoadScenarioId={} : pid={} : uid={}",
                    seconds * 1000, scenarioId, Tacet::TcPlugin::GetPlatformID(), user),
        ErrorCallDao::ERROR_TYPE::INFO));
}

Task<> ScriptEngineController::PlayGame(std::string scriptId, SeekPlayTiming timing) {
    if (!SeekStorySceneHandler::NeedsPlaySeek(scriptId, timing)) co_return;
    const ScopedFlag showing(showingSeekStory_);
    co_await SeekStorySceneHandler::PlaySeekTask(scriptId, timing);
}
