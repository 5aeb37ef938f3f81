#include "gacha/play/hearts.h"

#include "gacha/texts.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/shop.h"
#include "state/user/membership.h"
#include "storydetail/texts.h"

namespace {

struct Choice {
    bool isClosed = false;
    std::optional<Shop::TAB> tab;
};

MessagePopup::Format Buttons(const std::shared_ptr<Choice>& choice, bool offersPlan) {
    const auto go = [choice](Shop::TAB tab) {
        return [choice, tab] {
            choice->tab = tab;
            CommonPopupManager::ClosePopup();
        };
    };
    if (offersPlan)
        return {Message::SubscribeButtonText, go(Shop::TAB::SUBSCRIBE), Message::HeartPurchaseButtonText,
                go(Shop::TAB::HEART)};
    return {Message::Yes, go(Shop::TAB::HEART), Message::Close, CommonPopupManager::ClosePopup};
}

Task<std::optional<Shop::TAB>> Ask(int needed, bool hasBeginnerOffer, bool offersPlan) {
    const auto choice = std::make_shared<Choice>();
    const Object* popup = CommonPopupManager::ShowSmallPopupMessage(
        fmt::format(Message::GachaEventLackHeart, needed, User().Heart()),
        [choice] { choice->isClosed = true; }, MessagePopup::DEFAULT_FONT_SIZE, Buttons(choice, offersPlan),
        offersPlan, hasBeginnerOffer, CairnConfig::LABEL_COLOR_NAVY, offersPlan && !hasBeginnerOffer);
    if (!offersPlan) {  // the call-out belongs to the button that leads to the shop: here the left one
        Object& balloon = *popup->Child("RightBalloon");
        balloon.SetPosition(-balloon.Position().x, balloon.Position().y);
    }
    while (!choice->isClosed) co_await NextFrame{};
    co_return choice->tab;
}

}  // namespace

Task<bool> GachaHearts::Ensure(int needed, bool hasBeginnerOffer, Offer offer) {
    const bool offersPlan = offer == Offer::HeartsOrPlan && !Membership::HasCustomPlan();
    while (User().Heart() < needed) {
        const auto tab = co_await Ask(needed, hasBeginnerOffer, offersPlan);
        if (!tab) co_return false;
        co_await Shop::Visit(*tab);
    }
    co_return true;
}
