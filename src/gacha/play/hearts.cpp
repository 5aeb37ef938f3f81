#include "gacha/play/hearts.h"

#include "gacha/texts.h"
#include "shell/popups/closing.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/missing_hearts.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"

namespace {

// Without a plan to choose.
Task<std::optional<Shop::TAB>> AskForHearts(int needed, bool hasBeginnerOffer) {
    const Closing closing;
    const auto isYes = std::make_shared<bool>();
    const auto yes = [isYes] {
        *isYes = true;
        CommonPopupManager::ClosePopup();
    };
    const Object* popup = CommonPopupManager::ShowSmallPopupMessage(
        fmt::format(Message::GachaEventLackHeart, needed, User().Heart()), closing.Note(),
        MessagePopup::DEFAULT_FONT_SIZE, {Message::Yes, yes, Message::Close, CommonPopupManager::ClosePopup},
        false, hasBeginnerOffer);
    // The call-out belongs to the button that leads to the shop: here the left one.
    Object& balloon = *popup->Child("RightBalloon");
    balloon.SetPosition(-balloon.Position().x, balloon.Position().y);
    co_await closing.Wait();
    co_return *isYes ? std::optional(Shop::TAB::HEART) : std::nullopt;
}

}  // namespace

Task<bool> GachaHearts::Ensure(int needed, bool hasBeginnerOffer, Offer offer) {
    const bool offersPlan = offer == Offer::HeartsOrPlan && !Membership::HasCustomPlan();
    while (User().Heart() < needed) {
        const auto tab = offersPlan ? co_await Shop::TellOfMissingHearts(needed, hasBeginnerOffer)
                                    : co_await AskForHearts(needed, hasBeginnerOffer);
        if (!tab) co_return false;
        co_await Shop::Visit(*tab);
    }
    co_return true;
}
