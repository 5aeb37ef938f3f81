/*
 * Builds the rows of packs for one currency and keeps the countdowns of the offers running.
 * `Build` clears the old rows, adds offers and sets, then the usual packs, and lastly the note,
 * the links and the layout. Each kind of pack has its own template, and the setters for amounts
 * and buy buttons are shared between them. `AddOffer` also records its label and button in
 * `offers_`, which `OnUpdate` goes through to refresh the time and to disable buying when it has
 * run out.
 */
#include "shop/packs/pack_list.h"

#include <ranges>

#include "core/device/open_url_bridge.h"
#include "core/net/cairn_config.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "shop/data/shop_dao.h"
#include "shop/packs/prices.h"
#include "shop/popup/shop_links.h"
#include "shop/popup/small_print.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kRowHeight = 80, kBonusHeight = 36, kTesseraHeight = 44;  // heights in layout units

// True if the reader can also buy packs on a web page. They need a passport account, and the server must have
// turned this on.
bool HasPassport() { return User().tesseraJoinFlag && MasterDao::FunctionDao()->isEnableLeadBanner(); }

// Stacks a block under what the row already holds and moves `bottom` down by its height. Starting
// from 80, a bonus block is placed at -80 and leaves `bottom` at 116 for the next block.
void Place(Object& block, float& bottom, float height) {
    block.SetShown(true);
    block.SetPosition(block.Position().x, -bottom);
    bottom += height;
}

// Centres the name and the text below it vertically in the row.
void CenterTexts(const Object& row) {
    Object &name = *row.Child("Name"), &free = *row.Child("FreeAmount");
    const float nameHeight = name.Get<Widget>()->Size().y;
    const auto& label = *free.Get<Label>();
    // An empty label counts as no height, so that a name without a free amount is centred alone.
    const float below = label.Text().empty() ? 0 : label.Size().y;
    // Positions go negative downwards. With a name 30 high and a text 20 high, `top` is -(80 - 30
    // - 20) / 2 = -15, the name is placed at -30 and the text at -45.
    const float top = -(kRowHeight - nameHeight - below) / 2;
    name.SetPosition(name.Position().x, top - nameHeight / 2);
    free.SetPosition(free.Position().x, top - nameHeight);
}

// The item's name and web page are the same for the whole shop, while the count, the limit and the
// picture belong to the pack.
void SetBonus(const Object& row, const PackDto& pack) {
    const std::string& name = ShopDao::Data().bonusItemName;
    Object& button = *row.Child("BonusItem/BonusItemButton");
    SetText(
        button, "Label",
        name.empty() ? Message::ShopBonusItemButtonDefault : fmt::format(Message::ShopBonusItemButton, name));
    SetText(button, "ItemCount", fmt::format(Message::ShopBonusItemAddNumber, pack.bonusItemCount));
    SetSmallPrint(*row.Child("BonusItem/BonusLimitLabel")->Get<Label>(),
                  fmt::format(Message::ShopBonusItemCount, pack.bonusPurchasesLeft));
    button.Child("Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(MasterDao::SetPathUrl(pack.bonusItemImagePath));
    WebPages::OpenOnTap(button, ShopDao::Data().bonusItemUrl);
}

// Whole days are rounded down: 90,000 seconds count as 1 day, while 86,399 still get the text in
// hours. A time that has passed stays at zeros instead of turning negative.
std::string TimeLeft(std::int64_t seconds) {
    constexpr std::int64_t kDay = 24 * 3600;
    if (seconds < 0) return "00:00:00";
    if (seconds >= kDay) return fmt::format(Message::ShopLimitedItemCountDownDate, seconds / kDay);
    return HoursText(Message::ShopLimitedItemCountDownHour, seconds);
}

}  // namespace

const std::vector<PackDto>& PackList::Packs() const {
    return sellsHearts ? ShopDao::Data().heartItemList : ShopDao::Data().pointItemList;
}

bool PackList::IsWebPurchaseAdvertised() const {
    return std::ranges::any_of(
        Packs(), [](const PackDto& pack) { return !ShopDao::getOuterSaleItemAppeal(pack.itemId).empty(); });
}

// `saleFlag` governs only the sales of the packs themselves. An advertised web purchase counts for
// readers with a passport whatever that flag says.
bool PackList::HasSale() const {
    return (User().saleFlag && std::ranges::any_of(Packs(), &PackDto::HasSale)) ||
           (HasPassport() && IsWebPurchaseAdvertised());
}

void PackList::Build() {
    // The entries refer to labels and buttons of the rows that are destroyed next, so both have to
    // be cleared together.
    offers_.clear();
    Host().Child("Rows")->DestroyChildren();
    for (const PackDto& pack : Packs()) {
        // A limited pack that fails `IsOffer`, for example because it has no end time, gets no row
        // at all: the branch for sets and the list of usual packs both leave out limited packs.
        if (pack.IsOffer())
            AddOffer(pack);
        else if (pack.isDeliveredDaily && !pack.isLimitedItem)
            AddSet(pack);
    }
    // The pointers lead into the shop's data and are used only during this call. They allow the
    // order to be reversed without copying or changing that data.
    std::vector<const PackDto*> usual;
    for (const PackDto& pack : Packs())
        if (!pack.isLimitedItem && !pack.isDeliveredDaily) usual.push_back(&pack);
    if (Screen().IsSmall()) std::ranges::reverse(usual);
    for (const PackDto* pack : usual) AddPack(*pack);
    // Offers and sets don't count, because only the rows of usual packs show a bonus.
    SetNote(std::ranges::any_of(usual, &PackDto::HasBonus));
    Object& help = *Host().Child("Beginners/Button");
    // `SetPage` has to run first, since the whole "Beginners" block then follows the visibility of
    // its button.
    ShopLinks::SetPage(help, sellsHearts ? "" : ShopDao::Data().beginerHelpUrl);
    SetShown(Host(), "Beginners", help.IsShown());
    const std::string& page = sellsHearts ? ShopDao::Data().heartHelpUrl : ShopDao::Data().pointHelpUrl;
    ShopLinks::FillLinks(Host(), Screen().IsSmall() ? "" : page,
                         sellsHearts ? Message::ShopHowToHeart : Message::ShopHowToPoint);
    // The inner table comes first, so that the outer one arranges itself around finished rows.
    Host().Child("Rows")->Get<Table>()->Reposition();
    Get<Table>()->Reposition();
}

Object& PackList::MakeRow(const char* templateName) {
    Object& rows = *Host().Child("Rows");
    Object& row = *Host().Child(templateName)->Get<Template>()->Make(&rows);
    // The count includes the new row, so names start at "000". The padding makes their
    // alphabetical order match the order of creation: "009" comes before "010".
    row.SetName(fmt::format("{:03}", rows.ChildCount() - 1));
    return row;
}

void PackList::SetAmount(const Object& row, const PackDto& pack) const {
    SetText(row, "Name",
            sellsHearts ? pack.name + Message::HeartUnit : fmt::format(Message::ShopPt, pack.name));
}

void PackList::SetBuyButton(const Object& row, const char* name, const std::string& caption,
                            const PackDto& pack) const {
    Object& button = *row.Child(name);
    SetText(button, "Label", caption);
    const auto goods = sellsHearts ? ShopScreen::Goods::Heart : ShopScreen::Goods::Point;
    // The handler holds its own copy of the pack, because a tap comes long after the reference
    // passed in here was valid for certain.
    button.Get<Button>()->tap.Add([this, pack, goods] { Screen().Buy(pack, goods); });
}

void PackList::SetFreeAmount(const Object& row, const PackDto& pack) const {
    SetShown(row, "Sale", pack.HasSale());
    // With 50 free and 30 from a sale, the row shows 80 together with the purchases left. Once
    // none are left, it shows 50 without a limit.
    const int free = pack.FreeAmount() + (pack.HasSale() ? pack.SaleAmount() : 0);
    if (free < 1) return SetText(row, "FreeAmount", "");
    const std::string count =
        sellsHearts ? fmt::format(Message::ShopPlusHeart, free) : fmt::format(Message::ShopPlusPoint, free);
    const std::string limit =
        pack.HasSale() ? fmt::format(Message::ShopSaleLimitCount, pack.salePurchasesLeft) : "";
    SetText(row, "FreeAmount", limit + Message::ShopFreePoint + count);
}

// Requires a pack for which `IsOffer` holds, because `limitedOffer` is dereferenced without a
// further check.
void PackList::AddOffer(const PackDto& pack) {
    const LimitedOfferDto& info = *pack.limitedOffer;
    const Object& row = MakeRow("LimitedItemBase");
    SetAmount(row, pack);
    SetBuyButton(row, "BuyButton", Prices::Text(pack.productId), pack);
    SetFreeAmount(row, pack);
    SetText(row, "LimitedCaption", info.caption);
    SetText(row, "Badge/LimitedCaptionLabel", Message::ShopBeginnerItemTimeLabel);
    row.Child("Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(MasterDao::SetPathUrl(info.imagePath));
    offers_.push_back(
        {info.timeLeft, row.Child("LimitedItemTime")->Get<Label>(), row.Child("BuyButton")->Get<Button>()});
    // Fills in the time at once, so that the new row doesn't show the template's text until the
    // next update.
    OnUpdate();
}

void PackList::AddSet(const PackDto& pack) {
    const Object& row = MakeRow("LoginBonusSaleItemBase");
    SetText(row, "Name", pack.name);
    SetBuyButton(row, "BuyButton", Prices::Text(pack.productId), pack);
    Object& info = *row.Child("Info");
    // A larger screen links to the web page with the contents. A small one shows the text in a
    // popup instead, and hides the button if there is no text.
    if (!Screen().IsSmall())
        return ShopLinks::SetPage(info, pack.contentsPageUrl, Message::ShopLoginBonusSetDetial);
    SetText(info, "Label", Message::ShopLoginBonusSetDetial);
    info.SetShown(!pack.contentsText.empty());
    info.Get<Button>()->tap.Add([caption = pack.contentsText] {
        CommonPopupManager::ShowSmallPopupMessage(caption, {}, MessagePopup::DEFAULT_FONT_SIZE,
                                                  {Message::OK, CommonPopupManager::ClosePopup}, true);
    });
}

void PackList::AddPack(const PackDto& pack) {
    Object& row = MakeRow("ItemBase");
    SetAmount(row, pack);
    SetText(row, "Price", Prices::Text(pack.productId));
    SetBuyButton(row, "AppBuyButton", Message::InAppPurchase, pack);
    SetFreeAmount(row, pack);
    // Has to follow the calls that set the name and the free amount, because it measures both
    // labels.
    CenterTexts(row);
    float bottom = kRowHeight;
    if (pack.HasBonus()) {
        SetBonus(row, pack);
        Place(*row.Child("BonusItem"), bottom, kBonusHeight);
    }
    if (HasPassport()) {
        // As soon as one pack in the list has an advertising text, each row uses its own, even if
        // that is empty. The default caption appears only when no pack has one.
        SetText(row, "Tessera/TesseraCaption",
                IsWebPurchaseAdvertised() ? ShopDao::getOuterSaleItemAppeal(pack.itemId)
                                          : Message::ShopTesseraPurchaseButtonCaption);
        row.Child("Tessera/TesseraBuyButton")->Get<Button>()->tap.Add([isOfHearts = sellsHearts] {
            OpenURLBridge::OpenURL(isOfHearts ? CairnConfig::TESSERA_HEART.Get()
                                              : CairnConfig::TESSERA_POINT.Get());
        });
        Place(*row.Child("Tessera"), bottom, kTesseraHeight);
    }
    // The height is 80 for a plain row, 116 with a bonus, 124 with the web purchase and 160 with
    // both.
    row.Get<Widget>()->SetHeight(bottom);
}

void PackList::SetNote(bool hasBonus) const {
    const std::string& name = ShopDao::Data().bonusItemName;
    SetText(Host(), "Note",
            name.empty() ? Message::ShopBonusItemNoteDefault : fmt::format(Message::ShopBonusItemNote, name));
    SetShown(Host(), "Note", hasBonus);
}

void PackList::OnUpdate() {
    for (Offer& offer : offers_) {
        if (!offer.timeLeftLabel || !offer.countdown) continue;
        offer.timeLeftLabel->SetText(TimeLeft(offer.countdown.SecondsLeft()));
        // Nothing here enables the button again; only another `Build` creates a fresh one.
        if (offer.countdown.IsOver()) offer.button->SetEnabled(false);
    }
}

static const auto type = ComponentType<PackList>("PackList").Field("hearts", &PackList::sellsHearts);
