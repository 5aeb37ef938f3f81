// The screen that lists an event's items, and shows the event's picture on request.

#include "core/net/cairn_config.h"
#include "core/net/encrypt_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "gacha/bonus/gacha_event_helper.h"
#include "gacha/detail/gacha_item_detail_popup.h"
#include "gacha/items/completion.h"
#include "gacha/music/gacha_music.h"
#include "gacha/texts.h"
#include "gacha/widgets.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fill.h"

namespace {

constexpr float kFade = 0.25f;  // seconds
constexpr int kEventStory = 9;  // genre of stories that only events offer

// Key under which a tap on an owned item is remembered. FillCell reads it and OnClickItemIcon
// writes it.
std::string TapKey(const GachaItemDto& item) {
    return fmt::format(PrefsDataKey::GACHA_EVENT_ITEM_DETAIL_TAP, item.mGachaItemId);
}

// Other item types give an empty text, which hides the label in FillCell. A story that isn't found
// in the master data counts as an ordinary one.
const char* KindOf(const GachaItemDto& item) {
    using enum GACHA_ITEM_TYPE;
    if (item.itemType == ILLUST) return Message::GachaItemKindIllust;
    if (item.itemType == MYROOM_CHARA_COMMENT_PACK) return Message::GachaItemKindComment;
    if (item.itemType != STORY) return "";
    const auto story = MasterDao::MGstoryDao()->GetDto(item.mGstoryId);
    return story && story->genreId == kEventStory ? Message::GachaItemKindEventStory
                                                  : Message::GachaItemKindStory;
}

class GachaEventItemListSceneController : public Component {
public:
    void OnCompIllustButton() { StartOnce(ShowCompletion()); }

    // Undoes ShowCompletion without touching the covers, so the picture can be opened again in the
    // state in which it was left.
    void OnItemListButton() {
        completion->Host().SetShown(false);
        SetShown(*bar, "ItemListButton", false);
        SetShown(*bar, "CompIllustButton", true);
    }

    void OnOddsButton() {
        const auto* event = GachaEventTopDao::Find(gachaSeriesId_);
        const GachaOdds& odds = gachaEvent->odds;
        const auto scrambled = [](const auto& value) {
            return EncryptUtility::Encode(fmt::format("{}", value));
        };
        WebPages::Open(fmt::format(CairnConfig::WEBVIEW_GACHA_RATE,
                                   scrambled(event ? event->BannerImagePath() : ""), scrambled(odds.normal),
                                   scrambled(odds.rare), scrambled(odds.superRare)));
    }

    void OnEventTopButton() {
        // If the helper shows an offer, the reader stays on this screen, and it takes another tap
        // to leave. OnReturnRoomButton works the same way.
        if (!GachaEventHelper::TryShowOffer(gachaSeriesId_))
            CommonSceneManager::Go(SceneName::GachaEventTopScene);
    }

    void OnReturnRoomButton() {
        if (!GachaEventHelper::TryShowOffer(gachaSeriesId_)) CommonSceneManager::Go(SceneName::MyRoomScene);
    }

    Ref<Table> table;
    Ref<Object> bar;
    Ref<GachaCompletion> completion;

protected:
    // Takes over the event that was stored in the session for the event's main screen. StartTask
    // relies on the id being set here.
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::GachaEventItemListSceneName,
                                       SelectedFooterButtonType::MYROOM);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "GachaEventItemListScene"));
        gachaSeriesId_ = SessionData::Get<int>(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID);
    }

    void OnStart() override { Start(StartTask()); }

private:
    // Builds the whole screen from one loaded list before the scene starts. The picture is
    // prepared here too, though its covers don't move until ShowCompletion calls Reveal.
    Task<> StartTask() {
        const GachaEventItemListDao list = co_await GachaEventItemListDao::Using(gachaSeriesId_);
        LoadBannerPicture(*table->Host().Child("Banner"), MasterDao::SetPathUrl(list.bannerImage));
        CreateItems(list.gachaItemList);
        GachaWidgets::ShowMeter(*bar->Child("Meter"), list.status.getCount, list.status.maxGetCount);
        completion->ShowPicture(gachaSeriesId_, list);
        Start(GachaMusic::Play(GachaMusic::PathOfEventMusic(gachaSeriesId_)));
        co_await CommonSceneManager::StartScene();
        // Comes after StartScene, so that the popup doesn't appear while the scene is still
        // starting.
        co_await GachaEventHelper::ShowBonusChancePopupSceneStart(gachaSeriesId_);
    }

    // Makes one cell per item from the template beside the table. The grid is arranged after its
    // cells exist, and the table last, when its contents are in place.
    void CreateItems(const std::vector<GachaItemDto>& items) {
        auto* grid = table->Host().First<Grid>();
        const auto* cell = table->Host().Parent()->Child("ItemBase")->Get<Template>();
        for (const GachaItemDto& item : items) FillCell(*cell->Make(&grid->Host()), item);
        grid->Reposition();
        SetText(table->Host(), "Odds/Button/Label", Message::GachaOdds);
        table->Reposition();
    }

    // Fills a cell for one of three cases: an owned item without a mask, a missing item with a
    // play count on its mask, or a missing item with a lock.
    void FillCell(Object& cell, const GachaItemDto& item) {
        GachaWidgets::ShowIcon(*cell.Child("ItemIcon"), item.GetItemImageUrl(), item.rate);
        SetText(cell, "ItemName", item.itemName);
        SetTextOrHide(cell, "Score", item.getMyroomScore > 0 ? std::to_string(item.getMyroomScore) : "");
        SetTextOrHide(cell, "TypeIcon", KindOf(item));
        SetShown(cell, "Mask", !item.getFlag);
        // An owned item is new until the reader taps it. The stored mark outlasts this screen, so
        // the icon doesn't come back on the next visit.
        SetShown(cell, "NewIcon",
                 item.getFlag && !Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(TapKey(item)));
        // For a missing item, a getPlayCount of 5 shows the text with 5 and no lock, and 0 shows
        // the lock and no text. For an owned item the mask is hidden, and these values don't show.
        const bool isBonus = !item.getFlag && item.getPlayCount != 0;
        SetText(cell, "Mask/Label",
                isBonus ? fmt::format(Message::GachaItemPlayCount, item.getPlayCount) : "");
        SetShown(cell, "Mask/Lock", !isBonus);
        // The item is copied because the list belongs to StartTask and is gone when that task
        // ends, while the cells can still be tapped. The cell is held by reference and is the
        // object that owns this button.
        cell.Get<Button>()->tap.Add(this, [this, &cell, item] { OnClickItemIcon(cell, item); });
    }

    // Opens the details for owned and missing items alike, but marks the item as seen just for
    // owned ones.
    void OnClickItemIcon(Object& cell, const GachaItemDto& item) {
        // Holds copies of what it needs instead of this or the item, so it doesn't depend on
        // either when the popup closes.
        const auto closed = [series = gachaSeriesId_, isOwned = item.getFlag, kind = item.itemType] {
            GachaEventHelper::ShowBonusChancePopupItemClose(series, isOwned, kind);
        };
        GachaItemDetailPopup::Open(item, item.getFlag, GachaMusic::PathOfEventMusic(gachaSeriesId_), closed);
        // Without this return, looking at a missing item would store the mark, and the item would
        // no longer appear as new once the reader gets it.
        if (!item.getFlag) return;
        Tacet::TcPermanentData::SetData(TapKey(item), "1");
        SetShown(cell, "NewIcon", false);
    }

    // Swaps the bar's buttons around the animation: the one that opens the picture goes first, and
    // the one that leads back appears after Reveal. In between, neither can be tapped to disturb
    // the covers.
    Task<> ShowCompletion() {
        SetShown(*bar, "CompIllustButton", false);
        completion->Host().SetShown(true);
        TweenAlpha::Begin(completion->Host(), 0, 1, {.duration = kFade});
        // Lasts as long as the fade-in, so the covers begin to open when the picture is fully
        // visible.
        co_await Seconds{kFade};
        co_await completion->Reveal();
        SetShown(*bar, "ItemListButton", true);
    }

    int gachaSeriesId_ = 0;
};

const auto type = ComponentType<GachaEventItemListSceneController>("GachaEventItemListSceneController")
                      .Field("table", &GachaEventItemListSceneController::table)
                      .Field("bar", &GachaEventItemListSceneController::bar)
                      .Field("completion", &GachaEventItemListSceneController::completion)
                      .Method("OnCompIllustButton", &GachaEventItemListSceneController::OnCompIllustButton)
                      .Method("OnItemListButton", &GachaEventItemListSceneController::OnItemListButton)
                      .Method("OnOddsButton", &GachaEventItemListSceneController::OnOddsButton)
                      .Method("OnEventTopButton", &GachaEventItemListSceneController::OnEventTopButton)
                      .Method("OnReturnRoomButton", &GachaEventItemListSceneController::OnReturnRoomButton);

}  // namespace
