/*
 * Opens and closes the present box, a sheet that slides in from below, and shows on the header's
 * button whether something is new. state_ goes from Closed through Opening, Open and Closing back
 * to Closed, and taps that don't fit the state are ignored. SlideIn ends with StartTask, which
 * fills the box. While the box is closed, OnUpdate looks for news at intervals. Session data
 * remembers that the box was open, so that AfterPlayback can open it again on a new panel.
 */
#include "bonuses/campaigns/box/campaign_panel.h"

#include "bonuses/campaigns/box/gift_tab.h"
#include "bonuses/campaigns/box/news.h"
#include "bonuses/campaigns/texts.h"
#include "core/storage/session_data.h"
#include "interfaces/bonuses.h"
#include "interfaces/coupons.h"
#include "interfaces/storydetail.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log_config.h"
#include "shell/calls/reports.h"
#include "shell/header/home_notices.h"
#include "shell/scenes/skin.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/news_topics_tween.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;

namespace {

constexpr float kSlideTime = 0.3f, kSettledAfter = 0.35f;  // seconds; the slide is over after kSettledAfter
constexpr float kHeight = 854;                             // height of the box in its layout
constexpr Vec2 kList{480, 640};                            // size of its lists in the layout
// At 60 frames per second, this gives four checks per second.
constexpr int kFramesBetweenChecks = 15;
constexpr Color kNewColor{206 / 255.0f, 83 / 255.0f, 150 / 255.0f, 1};

}  // namespace

void CampaignPanel::AddTo(Object& bars) {
    Object& panel = *Layout::Load("Panel/CampaignPanel")->Instantiate(&bars);
    panel.SetName("CampaignPanel");
    panel.Get<CampaignPanel>()->AfterPlayback();
}

// The tab is stored before the box opens, because StartTask reads it from there. `closed` is kept
// until the box is closed. Without a panel, nothing happens and `closed` isn't called.
void CampaignPanel::ShowGifts(std::function<void()> closed) {
    auto* panel = Object::FindFirst<CampaignPanel>();
    if (!panel) return;
    SessionData::Set(CAMPAIGN_SELECT_TAB, static_cast<int>(GIFT_TAB));
    onGiftsClosed_ = std::move(closed);
    panel->OntapCampaignButton();
}

void Campaigns::CheckCampaignBatch() {
    if (auto* panel = Object::FindFirst<CampaignPanel>()) panel->CheckCampaignBatch();
}

void CampaignPanel::OnCreate() {
    Object& button = HeaderButton();
    button.SetShown(true);
    button.Get<Button>()->tap.Add(this, [this] { OntapCampaignButton(); });
    SetText(button, "CouponBalloon/Label", Message::CouponNewBalloon);
    // Runs when the gift tab has its list. The badge depends on a date, so it can be set although
    // no gifts are left; then it is removed here. The button to receive all needs at least two
    // gifts.
    Gifts().onListed = [this](std::size_t count) {
        if (count == 0 && tabsWithNewEntries_.erase(GIFT_TAB) > 0) ShowBadges();
        ShowNoData(count == 0 ? Message::GiftNoDataLabel : "");
        SetShown(Part("Bar"), "ReceiveAllButton", count > 1);
    };
}

GiftTab& CampaignPanel::Gifts() const { return *Part("Gifts").Get<GiftTab>(); }

void CampaignPanel::OnUpdate() {
    // Only while the box is closed, or the badges that opening has just hidden could come back.
    if (Clock::FrameNumber() % kFramesBetweenChecks == 0 && state_ == State::Closed) CheckCampaignBatch();
}

// Only shows badges. Opening the box hides them.
void CampaignPanel::CheckCampaignBatch() {
    const Object& button = HeaderButton();
    if (PresentNews::IsAnythingNew()) {
        // The flag decides how news is shown: by a coloured, moving icon or by the usual badge.
        if (homeNotices->MicrointeractionStartFlag) {
            button.Child("Icon")->Get<Sprite>()->SetColor(kNewColor);
            button.Child("Icon")->Get<NewsTopicsTween>()->SetEnabled(true);
        } else {
            SetShown(button, "New", true);
        }
    }
    // The balloon isn't shown beside the ticket label.
    const bool hasTicket = Host().Parent()->Child("Header/UnlimitedTicketLabel")->IsShown();
    if (!MasterDao::IsNewHomeNext() && !hasTicket && PresentNews::HasNewCoupon())
        SetShown(button, "CouponBalloon", true);
}

void CampaignPanel::OntapCampaignButton() {
    // A second tap during the slide, or while the box is open, must not start another slide.
    if (state_ != State::Closed) return;
    state_ = State::Opening;
    // Stays set until the reader closes the box. If the panel is replaced before that,
    // AfterPlayback finds it.
    SessionData::Set(CAMPAIGNPOPUP_OPEN_FLAG, true);
    const Object& button = HeaderButton();
    SetShown(button, "New", false);
    SetShown(button, "CouponBalloon", false);
    button.Child("Icon")->Get<NewsTopicsTween>()->SetEnabled(false);
    // Has to be asked before StartTask marks the dates as seen.
    if (PresentNews::IsAnythingNew())
        Start(LogCallDao::DoLogCallPostAPI(Message::TapPresentButton, LogCallDao::LOG_TYPE::TAPLOG, 0));
    Start(SlideIn());
}

// Never less than kHeight, so the additional height that other methods derive from it can't be
// negative.
float CampaignPanel::ScreenHeight() const {
    const UIRoot* root = UIRoot::Of(Host());
    return root ? std::max(root->ScreenHeight(), kHeight) : kHeight;
}
// For a screen height of 1054, this is (1054 - 854) / 2 = 100 upwards, half of the additional
// height.
Vec3 CampaignPanel::OpenPosition() const { return {0, (ScreenHeight() - kHeight) / 2, 0}; }
Vec3 CampaignPanel::ClosedPosition() const { return {0, -ScreenHeight(), 0}; }

// On tall screens, the lists use the additional height.
void CampaignPanel::FitListsToScreen() const {
    // With 200 more, the lists become 840 high and their middle moves down by 100. The upper edge
    // thus stays at -100 + 420 = 320, as before, and all the height is gained below. The bar moves
    // down by the full 200.
    const float more = ScreenHeight() - kHeight;
    for (const char* list : {"Items", "Gifts"})
        Part(list).Get<Panel>()->SetClip(kList + Vec2(0, more), Vec2(0, -more / 2));
    Part("Bar").SetPosition(0, -more);
}

Task<> CampaignPanel::SlideIn() {
    Object& sheet = *Host().Child("Sheet");
    sheet.SetShown(true);
    // Read at each opening, so a skin chosen in the meantime is used.
    const Skin skin = Skin::Chosen();
    Part("Header").Get<Sprite>()->SetPictureName(skin.Background());
    Part("Header").Child("Label")->Get<Label>()->SetColor(skin.color);
    FitListsToScreen();
    TweenPosition::Begin(sheet, ClosedPosition(), OpenPosition(),
                         {.duration = kSlideTime, .curve = Curve::EaseOut});
    co_await Seconds{kSettledAfter};
    // Set before the box is filled, so that the reader can close it while it is still loading.
    state_ = State::Open;
    co_await StartTask();
}

void CampaignPanel::OntapCloseCampaignButton() {
    if (state_ != State::Open) return;
    // Must come before SlideOut starts, or it would stop the slide too and the state would never
    // return to Closed.
    StopAllTasks();  // cancels loading
    state_ = State::Closing;
    tabsWithNewEntries_.erase(tab_);  // the reader has seen its new entries
    CampaignTitleListDao::Reset();
    SessionData::Set(CAMPAIGNPOPUP_OPEN_FLAG, false);
    Start(SlideOut());
    // The exchange empties the stored function before the call, so it runs once and may itself
    // store a new one.
    if (const auto closed = std::exchange(*onGiftsClosed_, {})) closed();
}

Task<> CampaignPanel::SlideOut() {
    Object& sheet = *Host().Child("Sheet");
    TweenPosition::Begin(sheet, OpenPosition(), ClosedPosition(),
                         {.duration = kSlideTime, .curve = Curve::EaseIn});
    co_await Seconds{kSettledAfter};
    // Hidden only after the slide, as the sheet would otherwise vanish at once. With the state
    // Closed, the checks for news resume and the button works again.
    sheet.SetShown(false);
    state_ = State::Closed;
}

// If the box wasn't open or there is nothing to go back to, the function from ShowGifts is
// dropped. Otherwise it would run when the box is closed at some later time.
void CampaignPanel::AfterPlayback() {
    if (!SessionData::Take(CAMPAIGNPOPUP_OPEN_FLAG) || !Reopen()) *onGiftsClosed_ = nullptr;
}

// Returns to the story's details if a story is stored, else to the campaign page that the reader
// left. In both cases the box itself opens first, below them. Returns false if neither is stored.
bool CampaignPanel::Reopen() {
    if (const int story = StoryDetail::TakeStoryIdToReopen(); story != 0) {
        OntapCampaignButton();
        // The panel may be gone when the details close, so the handler holds a Ref and checks it.
        // Filling the box again makes sense only while it is open.
        StoryDetail::Show(story, EventLogConfig::ROUTE_CAMPAIGN_PANEL, [self = Ref<CampaignPanel>(this)] {
            if (self && self->state_ == State::Open) self->Start(self->StartTask());
        });
        return true;
    }
    const std::string page = SessionData::Take(WEBVIEW_URL);
    if (page.empty()) return false;
    OntapCampaignButton();
    Campaigns::ShowTitleCampaigns(
        SessionData::Get<int>(CAMPAIGN_SELECT_TITLE_ID),
        Campaigns::DisplayMode(SessionData::Get<int>(CAMPAIGNPOPUP_SELECT_DISPLAY_MODE)), page);
    return true;
}

void CampaignPanel::OnTapReceiveAll() { Gifts().OnTapReceiveAll(); }

void CampaignPanel::OnTapRunningCampaigns() { Campaigns::ShowList(); }

void CampaignPanel::OnTapCouponButton() {
    // New coupons may have been seen in the list, so the badge is checked again, provided that the
    // panel still exists.
    Coupons::ShowList([self = Ref<CampaignPanel>(this)] {
        if (self) SetShown(self->Part("Header"), "CouponButton/New", PresentNews::HasNewCoupon());
    });
}

// Registers the type and its methods by name at program start. The names are plain strings, so the
// compiler doesn't notice if one no longer matches its user.
static const auto type = ComponentType<CampaignPanel>("CampaignPanel")
                             .Method("OntapCloseCampaignButton", &CampaignPanel::OntapCloseCampaignButton)
                             .Method("OnTapReceiveItemTab", &CampaignPanel::OnTapReceiveItemTab)
                             .Method("OnTapGiftTab", &CampaignPanel::OnTapGiftTab)
                             .Method("OnTapReceiveAll", &CampaignPanel::OnTapReceiveAll)
                             .Method("OnTapRunningCampaigns", &CampaignPanel::OnTapRunningCampaigns)
                             .Method("OnTapCouponButton", &CampaignPanel::OnTapCouponButton);
