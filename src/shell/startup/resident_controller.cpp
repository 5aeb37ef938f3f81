// Runs on all screens: asks before the app quits, reminds readers who don't return, updates data when they
// do, and tells them if their data can't be saved.

#include "core/storage/session_data.h"
#include "platform/device/date_time.h"
#include "platform/device/external_apps.h"
#include "platform/files/save_errors.h"
#include "platform/movie/film_screen.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/main_thread.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"
#include "platform/window.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/header_footer_panel.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/purchases/purchases.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/startup/notices.h"
#include "shell/startup/texts.h"
#include "shell/texts/message.h"
#include "state/user/local_push_helper.h"
#include "state/user/ticket_time.h"

namespace {

using namespace std::chrono_literals;

constexpr double kLongAbsence = 3600;  // seconds; after a longer absence, the app restarts
constexpr auto kReminderTime = 19h + 7min;

struct Reminder {
    LocalPushHelper::LOCALPUSH_TYPE type;
    const char* text;
    std::chrono::seconds delay;
};
constexpr Reminder kReminders[] = {
    {LocalPushHelper::FiveDaysLeft, Message::LocalPushFiveDaysLeft, 5 * 24h},
    {LocalPushHelper::TenDaysLeft, Message::LocalPushTenDaysLeft, 10 * 24h},
    {LocalPushHelper::FifteenDaysLeft, Message::LocalPushFifteenDaysLeft, 15 * 24h},
    {LocalPushHelper::TwentyDaysLeft, Message::LocalPushTwentyDaysLeft, 20 * 24h},
};

void ScheduleReminders() {
    if (!User().pushFlag(0)) return;
    const DateTime now = Dates::Now();
    std::chrono::seconds wait = std::chrono::floor<std::chrono::days>(now) + kReminderTime - now;
    if (wait < 0s) wait += 24h;
    for (const Reminder& each : kReminders) {
        LocalPushHelper::ReserveLocalPush(each.text, static_cast<int>((wait + each.delay).count()),
                                          each.type);
    }
}

void CancelReminders() {
    for (const Reminder& each : kReminders) LocalPushHelper::CancelLocalPush(each.type);
}

// If the reader returns from the website of the passport account, where they went for a challenge, loads the
// challenges again.
void ReopenChallenges() {
    using SessionData::Get;
    if (!Object::Find("ChallengePopup(Clone)") || !Get<bool>(SessionDataKey::TESSERA_CHALLENGE_OPEN_FLAG))
        return;
    SessionData::Set(SessionDataKey::TESSERA_CHALLENGE_OPEN_FLAG, false);
    CommonPopupManager::ClosePopup();
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_CHALLENGE);
}

// False on the title screen, which shows its own messages, in a story, and while the scene changes.
bool IsOnOrdinaryScreen() {
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene && scene != SceneName::TopScene && !StoryScenes::IsInStory();
}

class ResidentController : public Component {
protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;

private:
    void OnQuit();  // called for the back key
    Task<> CheckResume(bool startsAgain);
    Task<> ShowTask();
    Task<> TellOfUnsaved();

    double skipped_ = Clock::Skipped();
    bool isBack_ = false;  // the reader has returned since the last frame
    Ref<Object> quitPopup_;
    bool hasToldOfUnsaved_ = false;
};

}  // namespace

void ResidentController::OnCreate() {
    Keyboard::KeyPressed().Add(this, [this](::Key key) {
        if (key == ::Key::Back) OnQuit();
    });
    SaveErrors::tellReader = [self = Ref<ResidentController>(this)] {
        if (self && !std::exchange(self->hasToldOfUnsaved_, true)) self->Start(self->TellOfUnsaved());
    };
    // Opens the message later, because the popup whose button leads to the browser may still be open.
    ExternalApps::onNoBrowser = [] {
        MainThread::Post([] { CommonPopupManager::ShowSmallPopupMessage(Message::NoExternalBrowser); });
    };
}

void ResidentController::OnQuit() {
    if (quitPopup_ || FilmScreen::IsOpen()) return;  // during a film, the back key only ends the film
    const Object* found = Object::Find("StoryReviewPanel");
    const Ref<Object> review = found && found->IsActive() ? found : nullptr;
    if (review) review->SetShown(false);
    const auto close = [this, review] {
        quitPopup_ = nullptr;
        if (review) review->SetShown(true);
    };
    quitPopup_ = CommonPopupManager::ShowPopup("Prefabs/Popup/QuitPopup", close);
    quitPopup_->Get<MessagePopup>()->SetData(
        std::string(CairnConfig::LABEL_COLOR_NAVY) + Message::AppricationQuit,
        MessagePopup::DEFAULT_FONT_SIZE,
        {Message::Yes, Window::Quit, Message::No, CommonPopupManager::ClosePopup,
         MessagePopup::DelayedButton::Left},
        false, false, false);
}

void ResidentController::OnPause(bool paused) {
    paused ? ScheduleReminders() : CancelReminders();
    isBack_ = !paused;
}

// When a device wakes up, OnPause isn't called, but the clock has skipped the time.
void ResidentController::OnUpdate() {
    const double before = std::exchange(skipped_, Clock::Skipped());
    const bool startsAgain = skipped_ - before > kLongAbsence;
    const bool isBack = std::exchange(isBack_, false) || startsAgain;
    if (!isBack || !SetResolution::IsScreenPortrait()) return;  // don't interrupt a landscape story
    Start(CheckResume(startsAgain));
    if (startsAgain) {
        CommonSceneManager::Go(SceneName::TopScene);
    } else if (TicketTime::IsInUse(User().unlimitedTicketInfo) ||
               TicketTime::IsInUse(User().usedBeginnerTicketData)) {
        Start(ShowTask());
    }
}

Task<> ResidentController::CheckResume(bool startsAgain) {
    co_await CommonWebRequest::Api(CairnConfig::API_RESUME_CHECK);
    const bool isAtTitle = Scenes::Active() == EnumName(SceneName::TopScene);
    Start(Purchases::Redeem(isAtTitle ? Purchases::StoreGift::Promotions : Purchases::StoreGift::Rewards));
    if (startsAgain) co_return;  // the title screen opens these popups itself
    ReopenChallenges();
    Notices::ShowTesseraExchangePopup();
}

Task<> ResidentController::ShowTask() {
    co_await CommonWebRequest::Api(CairnConfig::API_GET_UNLIMITED_TICKET_UPDATE);
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->SetUnlimitedTicket();
}

Task<> ResidentController::TellOfUnsaved() {
    while (!IsOnOrdinaryScreen()) co_await NextFrame{};
    co_await CommonPopupManager::Tell(Message::DataUnsaved);
}

static const auto type = ComponentType<ResidentController>("ResidentController");
