// An event's main screen: its picture, how many of its items the reader has, and the buttons to play.

#include "core/net/cairn_config.h"
#include "core/net/encrypt_utility.h"
#include "core/storage/session_data.h"
#include "gacha/event/gacha_badges.h"
#include "gacha/event/play_buttons.h"
#include "gacha/music/gacha_music.h"
#include "gacha/play/coupon_choice.h"
#include "gacha/play/gacha_play_exchange_popup.h"
#include "gacha/release/gacha_event_release_popup.h"
#include "gacha/texts.h"
#include "gacha/widgets.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/until_next_expiry.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fill.h"
#include "state/user/server_clock.h"
#include "state/user/user_dao.h"

namespace {

// StartTask waits this long after it has filled the page, before it calls StartScene.
constexpr float kPause = 0.4f;  // seconds, to let the first pictures load
constexpr PictureRatio kFillsPage{1.3f, 1.31f};

// Turns the value into text first, so that ids, picture paths and odds can all go through the same
// Encode call before they are put into a page's address.
std::string Scrambled(const auto& value) { return EncryptUtility::Encode(fmt::format("{}", value)); }

class GachaEventTopSceneController : public Component {
public:
    // Returns to the tab of the list that the reader came from.
    void OnBackButton() { CommonSceneManager::Go(SceneName::GachaEventListScene); }

    void OnRoomButton() { CommonSceneManager::Go(SceneName::MyRoomScene); }

    void OnHelpIcon() {
        WebPages::Open(fmt::format(CairnConfig::WEBVIEW_HELP_INFO, Scrambled(CairnConfig::GACHA_HELP_INFO)));
    }

    void OnItemInfoButton() {
        const auto* event = GachaEventTopDao::Find(gachaId_);
        if (!event) return;
        const GachaOdds& odds = gachaEvent->odds;
        // The arguments fill the placeholders of WEBVIEW_COMMON_GACHA by position, so their order
        // must change together with that format.
        WebPages::Open(fmt::format(CairnConfig::WEBVIEW_COMMON_GACHA, Scrambled(gachaId_),
                                   Scrambled(CairnConfig::GACHA_ITEM_INFO),
                                   Scrambled(event->BannerImagePath()), Scrambled(odds.normal),
                                   Scrambled(odds.rare), Scrambled(odds.superRare)));
    }

    // Passes no id along: the item list screen reads the event from the same session key,
    // GACHA_EVENT_SCENE_GACHA_ID, as this one.
    void OnInfoItemComplete() { CommonSceneManager::Go(SceneName::GachaEventItemListScene); }

    Ref<Object> page;
    Ref<GachaPlayButtons> buttons;

protected:
    // Sets gachaId_, which StartTask depends on, and connects the buttons' events before StartTask
    // shows the buttons.
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::GachaEventTopSceneName, SelectedFooterButtonType::MYROOM);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "GachaEventTopScene"));
        gachaId_ = SessionData::Get<int>(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID);
        buttons->playTapped.Add(this, [this](GACHA_TYPE type) { OnGachaPlayButton(type); });
        buttons->reopenTapped.Add(this, [this] { OnReleaseGacha(); });
        buttons->joinTapped.Add(this, [this] { OnMemberOnlyGacha(); });
    }

    void OnStart() override { Start(StartTask()); }

private:
    // Fills the page while the scene is still starting, and calls StartScene last. An id of 0
    // counts as no event and skips the request. An unknown event leads to the error scene, and the
    // early return matters there: KeepUpToDate dereferences the result of Find without a check.
    Task<> StartTask() {
        const bool isKnown = gachaId_ != 0 && co_await GachaEventTopDao::Using(gachaId_);
        if (!isKnown) {
            co_await CommonSceneManager::ErrorScene();
            co_return;
        }
        const GachaEventTopDto& event = *GachaEventTopDao::Find(gachaId_);
        SetLayout(event);
        ShowState(event);
        Start(KeepUpToDate());
        // Started without waiting, so that loading the music doesn't hold up the screen.
        Start(GachaMusic::Play(event.bgmFileName));
        co_await Seconds{kPause};
        co_await CommonSceneManager::StartScene();
    }

    // Loads again whether or not the reader joined, unlike Play, which compares the membership
    // before and after the shop.
    Task<> OfferMembership() {
        co_await Shop::OpenAndWait(Shop::TAB::SUBSCRIBE);
        co_await Reload();
    }

    // If the event is already being loaded again, only waits for that.
    Task<> Reload() {
        // A purchase in the shop can change the membership, and then KeepUpToDate and the method
        // that opened the shop both ask for a reload. The handle lets the second caller join the
        // running load instead of starting another.
        if (!reload_.IsRunning()) reload_ = Start(LoadAgain());
        co_await Join(reload_);
    }

    // If the event can't be loaded any more, the page keeps what it showed before.
    Task<> LoadAgain() {
        const bool isKnown = co_await GachaEventTopDao::Using(gachaId_);
        if (isKnown) ShowState(*GachaEventTopDao::Find(gachaId_));
    }

    // Loads the event again when it ends, and when the reader becomes a member or stops being one.
    Task<> KeepUpToDate() {
        const Countdown end = ServerClock::Until(GachaEventTopDao::Find(gachaId_)->endDate);
        for (;;) {
            // Read anew in each round and captured by value, so the wait compares with the
            // membership at the start of this round, not with that at the time the screen opened.
            const bool wasMember = User().IsMember();
            co_await UntilNextExpiry(*this, {end}, [=] { return User().IsMember() != wasMember; });
            co_await Reload();
        }
    }

    // Runs once, from StartTask. A reload calls ShowState alone, so the picture, the labels and
    // the meter keep the values of the first load. Whatever must follow a reload belongs in
    // ShowState.
    void SetLayout(const GachaEventTopDto& event) {
        LoadBannerPicture(*page->Child("Picture"), event.GachaTopImagePath(), kFillsPage);
        SetText(*page, "ItemInfoButton/Label", Message::GachaEventItemInfoButton);
        GachaWidgets::ShowMeter(*page->Child("ItemComplete/Meter"), event.status.getCount,
                                event.status.maxGetCount);
        SetText(*page, "ItemComplete/Name", Message::GachaEventItemCompleteInfo);
        SetText(*page, "ItemComplete/GetItemList/Label", Message::GachaEventGetItemList);
    }

    void ShowState(const GachaEventTopDto& event) {
        const auto end = Dates::Parse(event.endDate);
        // The end itself still counts as open. An end date that can't be parsed counts as closed,
        // which hides the line.
        const bool isOpen = end && ServerClock::Now() <= *end;
        SetTextOrHide(*page, "EndDate", isOpen ? Dates::Format(Message::GachaEventEndDate, *end) : "");
        buttons->Show(event, gachaEvent->gachaCouponList);
        GachaBadges::MarkSeen(gachaId_, event);
    }

    void OnGachaPlayButton(GACHA_TYPE type) { Start(Play(type)); }

    void OnReleaseGacha() {
        if (const auto* event = GachaEventTopDao::Find(gachaId_))
            GachaEventReleasePopup::Open(
                {gachaId_, event->backNumberReleasePoint, event->BannerImagePath(), event->title});
    }

    void OnMemberOnlyGacha() { Start(OfferMembership()); }

    // Carries out a tap on a play button: settles the kind and number of plays, then tries
    // coupons, then hearts, then the shop. After the shop it starts over through
    // OnGachaPlayButton, so that the event, the price and the hearts are looked up afresh. The
    // reader leaves this circle by choosing no shop tab or once there are enough hearts.
    Task<> Play(GACHA_TYPE type) {
        const auto* event = GachaEventTopDao::Find(gachaId_);
        if (!event) co_return;
        if (event->freePlayFlag) type = GACHA_TYPE::SINGLE;  // free plays can't be bundled
        // With a multiPlayNumber of 10, a single play gives 1 and Price(1), and both multi types
        // give 10 and Price(10).
        const int number = type == GACHA_TYPE::SINGLE ? 1 : event->multiPlayNumber;
        const GachaPlay play{gachaId_, type, number, event->Price(number)};
        // Coupons come before the check of the hearts, so a reader with too few hearts can still
        // be offered one. A result of true ends the play here.
        if (!event->freePlayFlag && GachaCoupons::OfferCoupons(play)) co_return;
        // Having exactly the price is enough: with a price of 30, 30 hearts open the exchange
        // popup and 29 lead to the shop.
        if (User().Heart() >= play.fullPrice) {
            GachaPlayExchangePopup::Open(play);
            co_return;
        }
        const auto tab = co_await Shop::AskToBuyHearts(play.fullPrice, event->beginnerSetHeartStatusFlag);
        if (!tab) co_return;
        const bool wasMember = User().IsMember();
        // Neither event nor play is used after this wait, since a reload may follow. The next run
        // of Play finds the event again.
        co_await Shop::OpenAndWait(*tab);
        if (User().IsMember() != wasMember) co_await Reload();  // a plan may include free plays
        OnGachaPlayButton(type);
    }

    int gachaId_ = 0;
    // The latest reload, shared by the callers of Reload.
    TaskHandle reload_;
};

// The handlers are registered under their names as text and aren't called elsewhere in this class,
// so renaming one also concerns whatever refers to it by that text.
const auto type = ComponentType<GachaEventTopSceneController>("GachaEventTopSceneController")
                      .Field("page", &GachaEventTopSceneController::page)
                      .Field("buttons", &GachaEventTopSceneController::buttons)
                      .Method("OnBackButton", &GachaEventTopSceneController::OnBackButton)
                      .Method("OnRoomButton", &GachaEventTopSceneController::OnRoomButton)
                      .Method("OnHelpIcon", &GachaEventTopSceneController::OnHelpIcon)
                      .Method("OnItemInfoButton", &GachaEventTopSceneController::OnItemInfoButton)
                      .Method("OnInfoItemComplete", &GachaEventTopSceneController::OnInfoItemComplete);

}  // namespace
