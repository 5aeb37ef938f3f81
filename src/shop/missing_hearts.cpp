#include "shop/missing_hearts.h"

#include "shell/popups/common_popup_manager.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"
#include "storydetail/texts.h"

Task<std::optional<Shop::TAB>> Shop::TellOfMissingHearts(int needed, bool hasBeginnerSet) {
    struct Answer {
        bool isClosed = false;
        std::optional<TAB> tab;
    };
    const auto answer = std::make_shared<Answer>();
    const auto buy = [answer](TAB tab) {
        return [answer, tab] {
            answer->tab = tab;
            CommonPopupManager::ClosePopup();
        };
    };
    const bool offersPlan = !Membership::HasCustomPlan();
    MessagePopup::Format buttons(Message::HeartPurchaseButtonText, buy(TAB::HEART));
    if (offersPlan)
        buttons.SetButton(Message::SubscribeButtonText, buy(TAB::SUBSCRIBE), Message::HeartPurchaseButtonText,
                          buy(TAB::HEART));
    CommonPopupManager::ShowSmallPopupMessage(
        fmt::format(Message::SelectPay_Error_LackPt, needed, User().Heart()),
        [answer] { answer->isClosed = true; }, MessagePopup::DEFAULT_FONT_SIZE, buttons, true,
        offersPlan && hasBeginnerSet, CairnConfig::LABEL_COLOR_NAVY, offersPlan && !hasBeginnerSet);
    while (!answer->isClosed) co_await NextFrame{};
    co_return answer->tab;
}
