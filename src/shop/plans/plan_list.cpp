/*
 * Rebuilds the plan tab from the data in ShopDao and UserDao. Build empties the rows, picks one of
 * four layouts by the server's settings, and then sets up the links below. The layouts call the
 * Add methods, which append a row from a template and fill it; cards for plans the reader has are
 * filled through PlanCard. Taps on those cards lead to popups, whose callbacks either refresh the
 * screen after joining or store the new bonus in changedBonuses_ and call Build again.
 */
#include "shop/plans/plan_list.h"

#include "core/net/colors.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/popups/grow_sheet.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/packs/prices.h"
#include "shop/plans/bonus_texts.h"
#include "shop/plans/plan_card.h"
#include "shop/plans/subscription_popups.h"
#include "shop/popup/shop_links.h"
#include "shop/popup/small_print.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kButtonsHeight = 44, kCardTop = 42, kCardMargin = 12, kBalloon = 44;  // layout units

// Places the buttons below the card's texts.
void FitCard(const Object& card) {
    const Label& caution = *card.Child("Caution")->Get<Label>();
    // A balloon takes precedence over the caution when the height is chosen. With a caution 30
    // high, `text` is 38, so the buttons are centred at -(42 + 38 + 22) = -102 and the card is 42
    // + 38 + 44 + 12 = 136 high. With neither text, these are -64 and 98.
    const float text = card.Child("Balloon")->IsShown() ? kBalloon
                       : caution.Text().empty()         ? 0
                                                        : caution.Size().y + 8;
    Object& buttons = *card.Child("Buttons");
    buttons.SetPosition(buttons.Position().x, -(kCardTop + text + kButtonsHeight / 2));
    card.Get<Widget>()->SetHeight(kCardTop + text + kButtonsHeight + kCardMargin);
}

// Returns a plan's bonuses by kind, or those of all plans if `itemId` is 0. If the server lists several of a
// kind, uses the last one.
std::map<BonusKind, PlanBonusDto> BonusesOf(int itemId) {
    // The map also sets the order of the rows on the card: by the value of the kind, not by the
    // server's order.
    std::map<BonusKind, PlanBonusDto> bonuses;
    for (const PlanBonusDto& bonus : ShopDao::Data().newSubscriptionSelectInfo) {
        const bool isOfPlan = itemId == 0 || bonus.itemId == itemId;
        // A bonus without a text for its amount is left out, so it can't replace an earlier one of
        // its kind either.
        if (isOfPlan && !BonusTexts::Amount(bonus).empty()) bonuses[bonus.type] = bonus;
    }
    return bonuses;
}

Object& AddBonus(const PlanCard& card, const PlanBonusDto& bonus) {
    Object& row = card.AddRow("BonusBase");
    SetText(row, "Label", BonusTexts::Amount(bonus));
    SetText(row, "Detail", BonusTexts::Detail(bonus));
    return row;
}

}  // namespace

void PlanList::Build() {
    // Build also runs again after a change of bonus, so the old rows must go first, or each plan
    // would appear twice.
    Host().Child("Rows")->DestroyChildren();
    // The order of these checks matters. The setting for new plans wins even outside the shop,
    // where BuildTwoBonusPlans itself looks at showsOnlyBonusPlans. The setting for a single new
    // plan counts only inside the shop.
    if (Membership::AreNewPlansOn())
        BuildTwoBonusPlans();
    else if (showsOnlyBonusPlans)
        BuildOneBonusPlan();
    else if (FunctionDao::Singleton().isEnableNewSubscription())
        BuildOldAndBonusPlan();
    else
        BuildOnlyOldPlan();

    const Object& links = *Host().Child("Links");
    links.Child("RestoreButton/Label")->Get<Label>()->SetText(Message::ShopRestore);
    ShopLinks::SetPage(*links.Child("ButtonSubscribeHelp"), ShopDao::Data().subscribeHelpUrl,
                       Message::ShopButtonSubscribeHelp);
    ShopLinks::SetPage(*links.Child("ButtonTorihikiHou"), ShopDao::Data().torihikiHouUrl,
                       Message::ShopButtonTorihikiHou);
    SetShown(Host(), "Links", !showsOnlyBonusPlans);
    if (Screen().IsSmall()) {
        // The small shop keeps just the button to restore plans.
        for (Object* link : links.Children()) link->SetShown(link->Name() == "RestoreButton");
    }
    // By now the cards have set their heights, so the rows can be placed, and after them the table
    // around them.
    Host().Child("Rows")->Get<Table>()->Reposition();
    Get<Table>()->Reposition();
}

void PlanList::AddPlan(const PlanDto& plan, const Offer& offer) {
    const Object& card = AddRow("PlanBase");
    SetText(card, "Name", offer.name);
    if (!offer.caution.empty()) SetSmallPrint(*card.Child("Caution")->Get<Label>(), offer.caution);
    ShopLinks::SetPage(*card.Child("Buttons/DetailButton"), offer.guidePage, Message::Detail);
    SetTextOrHide(card, "Balloon", offer.balloon);
    const Object& buy = *card.Child("Buttons/BuyButton");
    // `buyText` is known only at run time, so fmt can't check it while compiling. It may use no
    // placeholder but the price, or formatting throws.
    SetText(buy, "Label",
            offer.months > 0 ? Message::ShopPlanInfoBuyButtonOff
                             : fmt::format(fmt::runtime(offer.buyText), Prices::Text(plan.productId)));
    // A plan that the reader has can't be bought again, and a plan without a product ID can't be
    // bought at all. BuildOneBonusPlan relies on this when it passes an empty PlanDto.
    buy.Get<Button>()->SetEnabled(offer.months < 1 && !plan.productId.empty());
    // The plan is copied, because AddPlanWithBonus passes its own parameter, which is gone by the
    // time of a tap. The old plan is bought directly; others first need a choice of bonus.
    buy.Get<Button>()->tap.Add([this, plan] {
        if (plan.type == SubscribeItemType::OLD) return Screen().Buy(plan, ShopScreen::Goods::Plan);
        // The popup may call this after the screen is gone, hence the check of the Ref.
        const auto joined = [screen = Ref<ShopScreen>(&Screen())] {
            if (screen) screen->Start(screen->Refresh());
        };
        ShopSubscriptionSelectPopup::Open(plan, joined);
    });
    FitCard(card);
}

void PlanList::AddOwnCustomPlan(int itemId, const char* name) {
    // May be null. The card is still shown then, with the months from the user data, but with no
    // end date, zero points and hearts, and no selected bonus.
    const HeldPlanDto* held = ShopDao::Data().FindHeldPlan(itemId);
    const PlanCard card(AddRow("MemberBase"), name);
    card.AddMonths(User().GetCustomPlanCountByItemId(itemId), held ? held->endDate : "");
    card.MarkContinuedBonus(held ? held->endDate : "");
    card.AddText(Message::ShopMemberInfoBonus);
    card.AddLine(
        "",
        fmt::format("{}　{}",
                    fmt::format(Message::ShopMemberInfoBonusPoint, held ? held->receivedBonus.point : 0),
                    fmt::format(Message::ShopMemberInfoBonusHeart, held ? held->receivedBonus.heart : 0)));
    // A choice made in this list comes before the one in ShopDao, because OfferBonusChange
    // rebuilds the list without loading the shop's data again.
    const auto changed = changedBonuses_.find(itemId);
    AddBonuses(card, itemId,
               changed != changedBonuses_.end() ? changed->second
               : held                           ? held->chosenBonus
                                                : BonusKind::None);
}

void PlanList::AddOwnBonusPlan() {
    const PlanCard card(AddRow("MemberBase"), Message::ShopSubscriptionSelectHead);
    card.AddMonths(User().newSubscriptionContinuedMonths, ShopDao::Data().newSubscriptionEndDate);
    card.MarkContinuedBonus(ShopDao::Data().newSubscriptionEndDate);
    card.AddBirthday();
    // With only one such plan, 0 stands for its ID, both as the key here and in AddBonuses, where
    // it makes BonusesOf take the bonuses of all plans.
    const auto changed = changedBonuses_.find(0);
    AddBonuses(card, 0,
               changed != changedBonuses_.end() ? changed->second
                                                : static_cast<BonusKind>(ShopDao::Data().subscribeSelect));
}

void PlanList::AddOwnNormalPlan(int months, const std::string& endDate, bool showsBirthday) {
    const PlanCard card(AddRow("MemberBase"), Message::ShopMemberInfoOldHeader);
    card.AddMonths(months, endDate);
    card.AddStoryTickets();
    if (showsBirthday) card.AddBirthday();
}

void PlanList::AddBonusCard(int itemId) {
    const PlanCard card(AddRow("BonusCardBase"), Message::ShopSubscriptionSelectHead);
    for (const auto& [kind, bonus] : BonusesOf(itemId)) AddBonus(card, bonus);
}

void PlanList::AddBonuses(const PlanCard& card, int itemId, BonusKind current) {
    card.AddText(fmt::format("[ce5396][b]{}[/b]\n[6d6a80]{}", Message::ShopMemberInfoHeader,
                             Message::ShopMemberInfoSelect));
    for (const auto& [kind, bonus] : BonusesOf(itemId)) {
        Object& row = AddBonus(card, bonus);
        const bool isCurrent = kind == current;
        SetShown(row, "Selected", isCurrent);
        SetText(row, "Selected/Label", Message::ShopMemberInfoItemSelected);
        // The current bonus is coloured and gets no tap handler, so a tap can't offer a change to
        // the same bonus. If `current` matches no row, all of them can be tapped.
        if (isCurrent) {
            row.Get<Widget>()->SetColor(CairnConfig::COLOR_NAVY);
        } else {
            // `bonus` must be copied, because it refers into a map that lives only as long as this
            // loop.
            row.Get<Button>()->tap.Add(
                [this, bonus = bonus, current, itemId] { OfferBonusChange(bonus, current, itemId); });
        }
    }
    card.AddText(Message::ShopMemberInfoNewCaution);
}

void PlanList::OfferBonusChange(const PlanBonusDto& bonus, BonusKind current, int itemId) {
    // Called once the server has accepted the change. The list may be gone by then, so it is held
    // by a Ref. Build also destroys the row that was tapped.
    const auto changed = [list = Ref<PlanList>(this), itemId](BonusKind kind) {
        if (!list) return;
        list->changedBonuses_[itemId] = kind;
        list->Build();
    };
    ShopSubscriptionChangeConfirmPopup::Open(bonus, current, changed);
}

Object& PlanList::AddRow(const char* templateName) const {
    return *Host().Child(templateName)->Get<Template>()->Make(Host().Child("Rows"));
}

void PlanList::AddSmallPrint(const std::string& text) const {
    SetSmallPrint(*AddRow("TextBase").Get<Label>(), text);
}

void PlanList::AddLink(const std::string& page, const std::string& caption) const {
    Object& row = AddRow("LinkBase");
    ShopLinks::SetPage(*row.Child("Button"), page, caption);
    // Hides the whole row if SetPage has left its button hidden.
    row.SetShown(row.Child("Button")->IsShown());
}

// The row gets the picture's height once the picture has loaded.
void PlanList::AddPicture(const std::string& url, const std::string& page) const {
    // Without a picture no row is made, so the list has no gap.
    if (url.empty()) return;
    Object& row = AddRow("PictureBase");
    WebPages::OpenOnTap(row, page);
    Object& picture = *row.Child("Texture");
    page.empty() ? FadeInFramedPicture(row, picture, url, {}, GrowToPicture)
                 : FadeInPicture(picture, url, {}, GrowToPicture);
}

// The strings are separate from the C++ names: showsOnlyBonusPlans is registered as "offer". Keep
// them when renaming members.
static const auto type = ComponentType<PlanList>("PlanList")
                             .Field("offer", &PlanList::showsOnlyBonusPlans)
                             .Method("OnRestore", &PlanList::OnRestore)
                             .Method("OnPolicyButton", &PlanList::OnPolicyButton)
                             .Method("OnPrivacyPolicyButton", &PlanList::OnPrivacyPolicyButton);
