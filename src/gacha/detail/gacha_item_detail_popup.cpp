/*
 * Fills in the popup for an item and decides what its action button does. Callers pass either the
 * item itself or only its ID; in the second case the panel stays hidden until the item has been
 * loaded. Both ways end in ShowItemDetailPopup, which depends on isOwned_, isPreview_ and
 * eventId_, so these must be set before it runs. ActionFor turns the item's type into a label and
 * a function, and action_ keeps the function until the button is pressed.
 */
#include "gacha/detail/gacha_item_detail_popup.h"

#include "core/storage/session_data.h"
#include "gacha/detail/gacha_item_detail_notice_popup.h"
#include "gacha/music/gacha_music.h"
#include "gacha/texts.h"
#include "gacha/widgets.h"
#include "interfaces/gacha.h"
#include "interfaces/myroom.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log_config.h"
#include "shell/language/translations.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr char kPath[] = "Prefabs/Popup/GachaEvent/GachaItemDetailPopup";

}  // namespace

void GachaItemDetailPopup::Open(const GachaItem& item, bool isOwned, std::string bgm,
                                std::function<void()> closed) {
    auto* popup = CommonPopupManager::ShowPopup<GachaItemDetailPopup>(kPath, std::move(closed));
    popup->isOwned_ = isOwned;
    popup->beforeBgmFile_ = std::move(bgm);
    popup->ShowItemDetailPopup(item, true);
}

void GachaItemDetailPopup::Open(int itemId, bool isOwned, bool isPreview, std::string bgm) {
    auto* popup = CommonPopupManager::ShowPopup<GachaItemDetailPopup>(kPath);
    popup->isOwned_ = isOwned;
    popup->isPreview_ = isPreview;
    popup->beforeBgmFile_ = std::move(bgm);
    popup->Start(popup->ShowItemDetailPopupTask(itemId));
}

Task<> GachaItemDetailPopup::ShowItemDetailPopupTask(int itemId) {
    // Hidden while loading, so that the reader doesn't see a panel without its texts.
    SetShown(Host(), "Panel", false);
    auto item = co_await ItemDetailDao::Using(itemId);
    if (!item) {
        CommonPopupManager::Close(Host());
        co_return;
    }
    // The icon is drawn with this rarity, whatever the reply says.
    item->rate = GACHA_RATE::NORMAL;
    // Must come before ShowItemDetailPopup, which chooses the button by it. For an item that the
    // reader owns it stays 0, so the popup offers to use the item instead of opening its event.
    if (!isOwned_) eventId_ = item->mGachaSeriesId;
    ShowItemDetailPopup(*item, false);
    SetShown(Host(), "Panel", true);
}

void GachaItemDetailPopup::ShowItemDetailPopup(const GachaItem& item, bool allowsCloset) {
    const Object& panel = *Host().Child("Panel");
    SetText(panel, "ItemName", item.itemName);
    SetText(panel, "ItemDetail", item.itemDetails);
    // The original text set above stays visible until the translation arrives and replaces it.
    if (item.itemType == GACHA_ITEM_TYPE::STORY) Start(Translate(item.mGstoryId, item.itemDetails));
    GachaWidgets::ShowIcon(*panel.Child("ItemIcon"), item.GetItemImageUrl(), item.rate);
    SetShown(panel, "Mask", !isOwned_);
    // The two buttons exclude each other: with an event ID of 7 only the event button is shown,
    // and with 0 only the action button, if the item has an action.
    const auto use = eventId_ == 0 ? ActionFor(item, allowsCloset) : std::nullopt;
    SetShown(panel, "GoButton", use.has_value());
    SetShown(panel, "OnOpenEventButton", eventId_ != 0);
    if (!use) return;
    action_ = use->action;
    SetText(panel, "GoButton/Label", use->label);
    // An item that the reader doesn't own still shows what it could be used for, but the button
    // can't be pressed.
    panel.Child("GoButton")->Get<Button>()->SetEnabled(isOwned_);
}

// `details` is a copy, because the caller's item may be gone before the translation arrives.
Task<> GachaItemDetailPopup::Translate(int gstoryId, std::string details) {
    const std::string translated = co_await MTranslateDao::StoryCaption(gstoryId, details);
    SetText(Host(), "Panel/ItemDetail", translated);
}

// Returns nothing if the item can't be used from here.
std::optional<GachaItemDetailPopup::ItemAction> GachaItemDetailPopup::ActionFor(const GachaItem& item,
                                                                                bool allowsCloset) {
    using enum GACHA_ITEM_TYPE;
    // The actions below run after this method has returned, so they capture copies of the path,
    // the ID or the item, not the reference.
    const std::string file = item.GetDownloadFileUrl();
    switch (item.itemType) {
        case STORY:
            return ItemAction{Message::GachaItemDetailStory,
                              [this, id = item.mGstoryId] { OnStoryButton(id); }};
        case ILLUST:
            return ItemAction{Message::GachaItemDetailIllust, [file] { Album::ShowPicture(file, true); }};
        case MYROOM_BG_IMAGE:
            return ItemAction{Message::GachaItemDetailBackground,
                              [file] { Album::ShowPicture(file, false); }};
        case BGM:
            return ItemAction{isPreview_ ? Message::GachaItemDetailBgmPreview : Message::GachaItemDetailBgm,
                              [this, file] { OnBgmButton(file); }};
        case MYROOM_CHARA_DRESS:
        case MYROOM_CHARA_COMMENT_PACK:
            // No action means that the button is hidden.
            if (!allowsCloset) return std::nullopt;
            return ItemAction{Message::GachaItemDetailCloset, [this, item] { OnOpenClosetButton(item); }};
        default:
            return std::nullopt;
    }
}

void GachaItemDetailPopup::OnGoButton() {
    // Empty if the item has no action, and calling an empty function would throw.
    if (action_) action_();
}

void GachaItemDetailPopup::OnStoryButton(int gstoryId) {
    // Set before the story starts, so that the mark is already there when the popup is left.
    SessionData::Set(SessionDataKey::GACHA_ITEM_DETAIL_STORY_PLAY_FLAG, 1);
    StoryFlow::Continue({.gstoryId = gstoryId, .route = EventLogConfig::ROUTE_GACHA_ITEM_DETAIL_POPUP});
}

void GachaItemDetailPopup::OnBgmButton(const std::string& file) {
    // The popup may have been closed by the time this runs, so it is reached through a Ref and
    // checked first. If no earlier music was given, nothing is started.
    Album::PlayMusic(file, Album::DIRECTORY_TYPE::MYROOM, [popup = Ref(this)] {
        if (popup && !popup->beforeBgmFile_.empty()) popup->Start(GachaMusic::Play(popup->beforeBgmFile_));
    });
}

void GachaItemDetailPopup::OnOpenClosetButton(const GachaItem& item) {
    using Notice = GachaItemDetailNoticePopup;
    const bool isDress = item.itemType == GACHA_ITEM_TYPE::MYROOM_CHARA_DRESS;
    // Membership comes first: a reader who isn't a member gets that notice even if the character
    // is locked too. For members, either sign of an unlocked character is enough. The item's flag
    // dates from when the item was loaded, while Room is asked now, so a character unlocked in
    // between also passes.
    if (!User().IsMember())
        Notice::Open(Notice::NOTICE_TYPE_NOMEMBER, 0);
    else if (!item.myroomReleasFlag && !Room::IsUnlocked(item.releasCharaId))
        Notice::Open(Notice::NOTICE_TYPE_NORELEASE, item.releasCharaId);
    else
        Room::ShowCloset(item.releasCharaId, isDress ? Room::TAB::DRESS_TAB : Room::TAB::COMMENT_PACK_TAB);
}

void GachaItemDetailPopup::OnOpenEventButton() { Gacha::OpenEvent(eventId_); }

static const auto type = ComponentType<GachaItemDetailPopup>("GachaItemDetailPopup")
                             .Method("OnGoButton", &GachaItemDetailPopup::OnGoButton)
                             .Method("OnOpenEventButton", &GachaItemDetailPopup::OnOpenEventButton);
