/*
 * Lets the reader choose a bonus when joining a plan, or change it later. To join, the selection
 * popup lists the plan's bonuses, and a tap on one opens the confirm popup, which sends the
 * choice, buys the plan and then calls back through the selection popup to the plan list. To
 * change, a single popup names the old and new bonus, sends the new one and reports the result to
 * the list. Both tasks stop early if sending the choice fails, leaving their popup open.
 */
#include "shop/plans/subscription_popups.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shop/checkout/checkout.h"
#include "shop/data/shop_dao.h"
#include "shop/data/subscription_select_dao.h"
#include "shop/plans/bonus_texts.h"
#include "shop/plans/joining.h"
#include "shop/popup/fit_screen.h"
#include "shop/texts.h"

namespace {

// A short recommendation of this bonus, without line breaks.
std::string Recommendation(BonusKind kind) {
    // Any kind other than Point and Half gets the text for hearts.
    std::string text = kind == BonusKind::Point  ? Message::ShopSubscriptionSelectPointBalloon
                       : kind == BonusKind::Half ? Message::ShopSubscriptionSelectHalfBalloon
                                                 : Message::ShopSubscriptionSelectHeartBalloon;
    // Spaces replace the line breaks, so that words on either side stay apart.
    std::ranges::replace(text, '\n', ' ');
    return text;
}

}  // namespace

void ShopSubscriptionSelectPopup::Open(const PlanDto& plan, std::function<void()> joined) {
    CommonPopupManager::ShowPopup<ShopSubscriptionSelectPopup>(
        "Prefabs/Popup/Shop/ShopSubscriptionSelectPopup")
        ->ShowPopup(plan, std::move(joined));
}

void ShopSubscriptionSelectPopup::ShowPopup(const PlanDto& plan, std::function<void()> joined) {
    SetText(Host(), "Header/Label", Message::ShopSubscriptionSelectHead);
    const Object& rows = *Host().Child("Scroll/Rows");
    SetText(rows, "Title", Message::ShopSubscriptionSelectTitle);
    SetText(rows, "Info", Message::ShopSubscriptionSelectInfo);
    SetText(rows, "Caution", Message::ShopSubscriptionSelectCaution);
    // Passed on to the confirm popup, which calls it after a purchase. It closes popups one by one
    // until this one is no longer open, so the confirm popup goes too, and only then tells the
    // caller, which refreshes the screen.
    const auto close = [this, joined = std::move(joined)] {
        while (CommonPopupManager::IsOpen(Host())) CommonPopupManager::ClosePopup();
        joined();
    };
    const Object& options = *rows.Child("Options");
    for (const PlanBonusDto& bonus : ShopDao::Data().newSubscriptionSelectInfo) {
        // Here a plan ID of 0 gives no options, unlike in the plan list, where 0 means the bonuses
        // of all plans. Two bonuses of the same kind both get an option, as nothing merges them.
        if (plan.itemId == 0 || bonus.itemId != plan.itemId || BonusTexts::Amount(bonus).empty()) continue;
        const Object& option = *options.Child("Base")->Get<Template>()->Make();
        SetText(option, "Button/Label", BonusTexts::Amount(bonus));
        SetText(option, "Button/Detail", BonusTexts::Detail(bonus));
        SetText(option, "Balloon/Label", Recommendation(bonus.type));
        // The handler keeps copies of the plan, the bonus and `close`, because it runs long after
        // this loop and this method have ended.
        option.Child("Button")->Get<Button>()->tap.Add([plan, bonus, close] {
            CommonPopupManager::ShowPopup<ShopSubscriptionConfirmPopup>(
                "Prefabs/Popup/Shop/ShopSubscriptionConfirmPopup")
                ->ShowPopup(plan, bonus, close);
        });
    }
    // The options are placed before the rows that contain them.
    options.Get<Table>()->Reposition();
    rows.Get<Table>()->Reposition();
    FitScreen(Host());
}

void ShopSubscriptionConfirmPopup::ShowPopup(const PlanDto& plan, const PlanBonusDto& bonus,
                                             std::function<void()> joined) {
    // The task needs these after the reader taps, when the caller's references may no longer be
    // valid, so they are copied into members.
    plan_ = plan;
    bonusId_ = bonus.bonusId;
    joined_ = std::move(joined);
    const std::pair<const char*, std::string> texts[] = {
        {"Header/Label", Message::ShopSubscriptionSelectHead},
        {"Label1", Message::ShopSubscriptionConfirmLabel1},
        {"SelectItem", fmt::format(Message::ShopSubscriptionConfirmTypeLabel, BonusTexts::Name(bonus.type))},
        {"Label2", Message::ShopSubscriptionConfirmLabel2},
        {"Caution", Message::ShopSubscriptionConfirmCaution},
        {"YesButton/Label", Message::Yes},
        {"NoButton/Label", Message::No}};
    for (const auto& [name, text] : texts) SetText(Host(), name, text);
}

void ShopSubscriptionConfirmPopup::OnTapSubscribe() { StartOnce(OnTapSubscribeTask()); }

// Sends the chosen bonus before the purchase: if that fails, the reader must not pay.
Task<> ShopSubscriptionConfirmPopup::OnTapSubscribeTask() {
    // Comes first, so that a reader over the limit doesn't change anything on the server.
    if (!Checkout::CheckMonthlyLimit(plan_.price)) co_return;
    // Only whether there is an answer matters here; the kind in it isn't used. Without one, the
    // purchase never starts.
    const std::optional<BonusKind> kind = co_await SubscriptionSelectDao::Using(bonusId_);
    if (!kind) co_return;
    const Purchases::Result result =
        co_await Checkout::Buy(plan_.productId, plan_.price, Checkout::Report::CustomPlan);
    // Any other result counts as not bought: the popup stays open and the caller isn't told. The
    // bonus has already been sent by then, and a new tap sends it again.
    if (result != Purchases::Result::NORMAL && result != Purchases::Result::SUB_NORMAL) co_return;
    co_await Joining::ShowOutcome(*this, result);
    // Must come last, because it closes this popup, which ShowOutcome still needs.
    joined_();
}

// `before` is only shown to the reader. What gets sent is the ID of the new bonus, and `changed`
// receives the kind that the server answers with.
void ShopSubscriptionChangeConfirmPopup::Open(const PlanBonusDto& bonus, BonusKind before,
                                              ChangedCallback changed) {
    Object& popup = *CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionChangeConfirmPopup");
    auto& question = *popup.Get<ShopSubscriptionChangeConfirmPopup>();
    question.bonusId_ = bonus.bonusId;
    question.changed_ = std::move(changed);
    const std::pair<const char*, const char*> texts[] = {
        {"Label1", Message::ShopSubscriptionChangeConfirmLabel1},
        {"SelectItem1", BonusTexts::Name(before)},
        {"Label2", Message::ShopSubscriptionChangeConfirmLabel2},
        {"SelectItem2", BonusTexts::Name(bonus.type)},
        {"Label3", Message::ShopSubscriptionChangeConfirmLabel3},
        {"YesButton/Label", Message::Yes},
        {"NoButton/Label", Message::No}};
    for (const auto& [name, text] : texts) SetText(popup, name, text);
}

void ShopSubscriptionChangeConfirmPopup::OnTapChange() { StartOnce(SendSubscriptionSelectTask()); }

Task<> ShopSubscriptionChangeConfirmPopup::SendSubscriptionSelectTask() {
    const std::optional<BonusKind> kind = co_await SubscriptionSelectDao::Using(bonusId_);
    if (!kind) co_return;
    // For an answer of None the list keeps its current selection, but the message below still
    // appears.
    if (*kind != BonusKind::None) changed_(*kind);
    co_await CommonPopupManager::Tell(Message::ShopSubscriptionMessageSmallLabel,
                                      {Message::OK, CommonPopupManager::ClosePopup});
    // Waits for the message, so the popup stays behind it until the reader has answered.
    CommonPopupManager::Close(Host());
}

// This popup registers no methods, since ShowPopup gives its buttons their handlers. The other two
// register theirs by name.
static const auto selection = ComponentType<ShopSubscriptionSelectPopup>("ShopSubscriptionSelectPopup");
static const auto confirm = ComponentType<ShopSubscriptionConfirmPopup>("ShopSubscriptionConfirmPopup")
                                .Method("OnTapSubscribe", &ShopSubscriptionConfirmPopup::OnTapSubscribe);
static const auto change =
    ComponentType<ShopSubscriptionChangeConfirmPopup>("ShopSubscriptionChangeConfirmPopup")
        .Method("OnTapChange", &ShopSubscriptionChangeConfirmPopup::OnTapChange);
