/*
 * Shows a bundle's contents and its price, and hands purchases over to other popups.
 * ShowBundleDetailPopup stores the bundle's ID and starts a task, which loads the data into
 * detail_, fills the sheet and then waits for the sale to end to refresh the price. The button and
 * the cells are built from detail_, so SetDetail must succeed before they are set. To buy
 * something, the popup closes and passes on a function that opens a new popup for the same bundle,
 * which loads everything again.
 */
#include "shop/bundles/bundle_detail_popup.h"

#include "interfaces/myroom.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/home/until_sale_end.h"
#include "shared/story/story_row.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/texts/message.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shop/bundles/bundle_offer.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

// The default serves GET_ITEM_TYPE_ROOM_DRESS, the only one of the four categories in
// closetItemDic that has no case of its own.
Room::TAB TabOf(int category) {
    switch (category) {
        case BundleDetailDao::GET_ITEM_TYPE_ROOM_COMMENT:
            return Room::TAB::COMMENT_PACK_TAB;
        case BundleDetailDao::GET_ITEM_TYPE_ROOM_BG_IMAGE:
            return Room::TAB::BACKGROUND_TAB;
        case BundleDetailDao::GET_ITEM_TYPE_BGM:
            return Room::TAB::BACKGROUNDMUSIC_TAB;
        default:
            return Room::TAB::DRESS_TAB;
    }
}

}  // namespace

void Shop::ShowBundle(int bundleId, std::function<void()> closed) {
    // The callback goes to the popup manager, and also to the popup itself, which needs it again
    // when it reopens after a purchase.
    CommonPopupManager::ShowPopup<BundleDetailPopup>("Prefabs/Popup/BundleDetailPopup", closed)
        ->ShowBundleDetailPopup(bundleId, std::move(closed));
}

void BundleDetailPopup::ShowBundleDetailPopup(int bundleId, std::function<void()> reopenedPopupClosed) {
    bundle_ = bundleId;
    reopenedPopupClosed_ = std::move(reopenedPopupClosed);
    Start(ShowBundlePopupTask());
}

Object& BundleDetailPopup::ScrolledContents() const { return *Host().Child("Sheet/ScrollPanel/Sections"); }

Task<> BundleDetailPopup::ShowBundlePopupTask() {
    auto detail = co_await BundleDetailDao::Using(bundle_);
    if (!detail) co_return CommonPopupManager::Close(Host());
    // SetDetail has already closed the popup and told the reader if it returns false.
    if (!SetDetail(std::move(*detail))) co_return;
    SetShown(Host(), "Sheet", true);
    SetInformationPanel();
    SetButton();
    SetBundleItemList();
    Host().Child("Sheet/ScrollPanel")->Get<ScrollView>()->ResetPosition();
    // This comes last because it may wait for a long time; the popup is complete and usable by
    // now.
    co_await UpdateAfterSale();
}

bool BundleDetailPopup::SetDetail(BundleDetailDao detail) {
    detail_ = std::move(detail);
    // The new data replaces detail_ even if the bundle is no longer sold. The status must be
    // checked before the caller draws anything from it.
    if (detail_.bundleItemInfo.resultStatus != 0) return true;
    CommonPopupManager::Close(Host());
    MessagePopup::Format button(Message::OK, CommonPopupManager::ClosePopup);
    CommonPopupManager::ShowSmallPopupMessage(Message::BundleLimitMessage, {},
                                              MessagePopup::DEFAULT_FONT_SIZE, std::move(button));
    return false;
}

// The list keeps its scroll position.
Task<> BundleDetailPopup::UpdateAfterSale() {
    co_await UntilSaleEnd(*this);
    auto detail = co_await BundleDetailDao::Using(bundle_);
    // Unlike in the first load, a failed call leaves the popup open with the data it had. If the
    // bundle went off sale together with its discount, SetDetail closes the popup.
    if (!detail || !SetDetail(std::move(*detail))) co_return;
    SetButton();
    // SetButton may have shown or hidden the note, so the sections are placed again. The cells
    // aren't rebuilt.
    ScrolledContents().Get<Table>()->Reposition();
}

void BundleDetailPopup::SetInformationPanel() {
    // The name, caption and picture come from the master data, not from the bundle's reply. If the
    // bundle isn't known there, the texts are emptied and the thumbnail is hidden.
    const auto known = MasterDao::MBundleDao()->GetDto(bundle_);
    SetText(Host(), "Sheet/BundleLabel", known ? known->name : "");
    SetText(ScrolledContents(), "Caption", known ? known->caption : "");
    SetShown(ScrolledContents(), "Thumbnail", known && !known->imgUrl.empty());
    if (known)
        FadeInPicture(*ScrolledContents().Child("Thumbnail/Texture"), known->ImgUrl(), {}, GrowToPicture);
}

void BundleDetailPopup::SetButton() {
    const BundleItemInfoDto& info = detail_.bundleItemInfo;
    const BundleOffer offer = DescribeOffer(info);
    const Object& button = *ScrolledContents().Child("Take/Button2");
    button.Get<Button>()->SetEnabled(offer.canBeBought);
    // During a sale, the price now moves into SaleObject and the button's own label is emptied, so
    // that it doesn't show twice. Both states are set in full, because this runs again when the
    // sale ends.
    const bool isSale = offer.priceBefore > 0;
    SetText(button, "Label", isSale ? "" : offer.label);
    SetShown(button, "SaleObject", isSale);
    const Object& sale = *button.Child("SaleObject");
    SetText(sale, "BeforePointLabel", fmt::format(Message::PurchaseStory, offer.priceBefore));
    SetText(sale, "AfterPointLabel", offer.label);
    SetText(sale, "DiscountLabel", fmt::format(Message::BundleSaleLabel, info.bundleDiffPoint));
    SetShown(ScrolledContents(), "Note", offer.excludesOwnedItems);
}

// Adds a cell for each entry, in the order of the reply; stories and room items share one grid. An
// entry whose details are missing from the maps is skipped. Old cells aren't removed, so a second
// call would list everything twice.
void BundleDetailPopup::SetBundleItemList() {
    bool hasClosetItems = false;
    for (const BundleItemDto& item : detail_.bundleItemList) {
        const auto story = detail_.getItemGstoryDic.find(item.getItemId);
        // The key includes the category, so equal item IDs in two categories don't get mixed up.
        const auto thing = detail_.closetItemDic.find({item.getItemCategoryType, item.getItemId});
        if (item.getItemCategoryType == BundleDetailDao::GET_ITEM_TYPE_GSTORY) {
            if (story != detail_.getItemGstoryDic.end()) CreateStoryButton(story->second);
        } else if (thing != detail_.closetItemDic.end()) {
            CreateClosetItem(thing->second, item.getItemCategoryType);
            hasClosetItems = true;
        }
    }
    // The grid is arranged before the table around it, so that the table can place its sections by
    // the grid's new height.
    ScrolledContents().Child("StoryGrid")->Get<Grid>()->Reposition();
    SetShown(ScrolledContents(), "Warning", hasClosetItems);
    ScrolledContents().Get<Table>()->Reposition();
}

void BundleDetailPopup::CreateStoryButton(int gstoryId) {
    const ListedStory story(gstoryId);
    if (!story) return;
    Object& cell = *ScrolledContents()
                        .Child("StoryObject")
                        ->Get<Template>()
                        ->Make(ScrolledContents().Child("StoryGrid"));
    SetText(cell, "Text", story.story->name);
    LoadPictures(cell, story);
    SetShown(cell, "PurchasedBand", User().isGstoryPurchase(gstoryId));
    cell.Get<Button>()->tap.Add(this, [this, gstoryId] { OnTapStory(gstoryId); });
}

void BundleDetailPopup::CreateClosetItem(const ClosetItemDto& item, int category) {
    Object& cell = *ScrolledContents()
                        .Child("ClosetObject")
                        ->Get<Template>()
                        ->Make(ScrolledContents().Child("StoryGrid"));
    const Room::TAB tab = TabOf(category);
    ClosetCell::Fill(cell, item, tab);
    SetShown(cell, "PurchasedBand", item.releaseFlag == 1);
    // An item that the reader has shows its details, one that can be exchanged opens an offer, and
    // others can't be tapped. The handlers copy the item, since detail_ may be replaced after the
    // sale while the cells stay.
    if (item.releaseFlag == 1)
        cell.Get<Button>()->tap.Add(this, [item, tab] { ClosetCell::ShowInfo(item, tab); });
    else if (item.exchangeFlag == 1)
        cell.Get<Button>()->tap.Add(this, [this, item, tab] { OfferRoomItem(item, tab); });
    else
        cell.Get<Button>()->SetEnabled(false);
}

void BundleDetailPopup::OnTapStory(int gstoryId) {
    // This doesn't use CloseForNow, so the bundle doesn't open again after the story's popup.
    CommonPopupManager::Close(Host());
    StoryDetail::Show(gstoryId, EventLogConfig::ROUTE_BUNDLE_DETAIL_POPUP);
}

void BundleDetailPopup::OnBundlePointButton() {
    const BundleItemInfoDto& info = detail_.bundleItemInfo;
    // The ID and this reader's price are copied before CloseForNow, because `info` refers to data
    // inside the popup that is about to close.
    const StoryDetail::ExchangeItem item{.id = info.bundleExchangeItemId, .count = info.bundleAfterPoint};
    const std::function<void()> reopen = CloseForNow();
    StoryDetail::ShowExchange(item, reopen);
}

std::function<void()> BundleDetailPopup::CloseForNow() {
    EventLogDao::SetExchageRoute(EventLogConfig::ROUTE_BUNDLE_DETAIL_POPUP);
    // Captures copies instead of `this`, because the function runs after this popup has closed.
    // The original callback travels along, so it still runs if the reader buys several times
    // before leaving the bundle.
    const auto reopen = [id = bundle_, closed = reopenedPopupClosed_] { Shop::ShowBundle(id, closed); };
    CommonPopupManager::Close(Host());
    return reopen;
}

void BundleDetailPopup::OfferRoomItem(ClosetItemDto item, Room::TAB tab) {
    // `item` is a copy, so marking it as part of this bundle leaves detail_ unchanged.
    item.bundleId = bundle_;
    const std::function<void()> reopen = CloseForNow();
    Room::ShowExchangeOffer(item, tab, reopen);
}

static const auto type = ComponentType<BundleDetailPopup>("BundleDetailPopup")
                             .Method("OnBundlePointButton", &BundleDetailPopup::OnBundlePointButton);
