/*
 * Shows a popup with the hearts needed and the hearts held, then waits until the shared choice is
 * answered. The button for hearts is there in either case; the one for plans is added unless the
 * reader already has a custom plan.
 */
#include "interfaces/shop.h"

#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/texts.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"

Task<std::optional<Shop::TAB>> Shop::AskToBuyHearts(int needed, bool hasBeginnerSet) {
    const Choice<std::optional<TAB>> tab;
    const bool offersPlan = !Membership::HasCustomPlan();
    MessagePopup::Format buttons(Message::HeartPurchaseButtonText, tab.AnswerAction(TAB::HEART));
    if (offersPlan)
        buttons.SetButton(Message::SubscribeButtonText, tab.AnswerAction(TAB::SUBSCRIBE),
                          Message::HeartPurchaseButtonText, tab.AnswerAction(TAB::HEART));
    // At most one of the two flags that depend on `hasBeginnerSet` is true, and neither is for a
    // reader with a custom plan.
    CommonPopupManager::ShowSmallPopupMessage(
        fmt::format(Message::SelectPay_Error_LackPt, needed, User().Heart()), tab.AsCallback(),
        MessagePopup::DEFAULT_FONT_SIZE, buttons, true, offersPlan && hasBeginnerSet,
        CairnConfig::LABEL_COLOR_NAVY, offersPlan && !hasBeginnerSet);
    co_return co_await tab.Wait();
}
