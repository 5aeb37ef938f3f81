/*
 * Fills the shop's list of tickets from ShopDao, one row per ticket, made from the template
 * "ItemBase". Build can run again after a reload, since it removes the old rows first. A tap on a
 * row's button hands the ticket to the ShopScreen, which carries out the purchase. Once
 * DisableButtons has run, rows that are built later are locked too.
 */
#include "shop/tickets/ticket_list.h"

#include "core/storage/string_utility.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "shop/data/shop_dao.h"
#include "shop/packs/prices.h"
#include "shop/popup/shop_links.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"

namespace {

// Length of a ticket's name, in characters. After a longer name, the hours follow on the same line; otherwise
// they are on a line of their own.
constexpr std::size_t kShortName = 10;

std::string NameText(const TicketDto& ticket) {
    // A name of exactly 10 characters still counts as short and gets two lines; one of 11 shares
    // its line with the hours.
    const bool isLong = StringUtility::CharacterCount(ticket.name) > kShortName;
    return isLong ? fmt::format(Message::ShopUnlimitedTicketOverFlow, ticket.name, ticket.hours)
                  : fmt::format(Message::ShopUnlimitedTicket, ticket.name, ticket.hours);
}

}  // namespace

void TicketList::Build() {
    const ShopDao& shop = ShopDao::Data();
    Object& rows = *Host().Child("Rows");
    rows.DestroyChildren();
    for (const TicketDto& ticket : shop.unlimitedTicketItemList) AddTicket(ticket);
    Object& none = *Host().Child("DefalutNoTicket");
    none.SetShown(shop.unlimitedTicketItemList.empty());
    // Without a picture name, the texture stays as it is.
    if (!shop.unlimitedTicketNoItemName.empty())
        none.Child("Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(
            MasterDao::SetPathUrl(shop.unlimitedTicketNoItemName));
    ShopLinks::FillLinks(Host(), shop.unlimitedTicketHelpUrl, Message::ShopHowToUnlimitedTicket);
    // The inner table comes first, because the outer one arranges the rows as a block and needs
    // their final size.
    rows.Get<Table>()->Reposition();
    Get<Table>()->Reposition();
}

void TicketList::AddTicket(const TicketDto& ticket) {
    Object& rows = *Host().Child("Rows");
    Object& row = *Host().Child("ItemBase")->Get<Template>()->Make(&rows);
    // The new row is already among the children, hence the -1: the third row is called "002". The
    // zeros keep the names in order when they are sorted as text.
    row.SetName(fmt::format("{:03}", rows.ChildCount() - 1));
    SetText(row, "Name", NameText(ticket));
    ShopLinks::SetPage(*row.Child("info"), ticket.infoPageUrl, Message::Detail);
    SetText(row, "BuyButton/Label", Prices::Text(ticket.productId));
    Button& button = *row.Child("BuyButton")->Get<Button>();
    button.SetEnabled(ticket.canBeBought && !isLocked_);
    // The ticket is captured as a copy, because the reference points into the shop's data, which a
    // reload may replace while the button still exists.
    button.tap.Add([this, ticket] { Screen().Buy(ticket, ShopScreen::Goods::Ticket); });
}

void TicketList::DisableButtons() {
    // Kept for AddTicket, which would otherwise enable the buttons again at the next Build.
    isLocked_ = true;
    for (const Object* row : Host().Child("Rows")->Children())
        row->Child("BuyButton")->Get<Button>()->SetEnabled(false);
}

static const auto type = ComponentType<TicketList>("TicketList");
