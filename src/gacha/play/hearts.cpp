/*
 * Asks a reader who lacks hearts whether to visit the shop, and waits until the visit is over.
 * OfferShop gives true even if nothing was bought, so callers have to compare hearts and price
 * again.
 */
#include "gacha/play/hearts.h"

#include "gacha/texts.h"
#include "interfaces/shop.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

Task<bool> AskForHearts(int needed, bool hasBeginnerOffer) {
    const Choice<bool> isYes;
    const Object* popup = CommonPopupManager::ShowSmallPopupMessage(
        fmt::format(Message::GachaEventLackHeart, needed, User().Heart()), isYes.AsCallback(),
        MessagePopup::DEFAULT_FONT_SIZE,
        {Message::Yes, isYes.AnswerAction(true), Message::Close, CommonPopupManager::ClosePopup}, false,
        hasBeginnerOffer);
    // In this popup, the left button leads to the shop. So the balloon moves from the right button to the
    // left one.
    Object& balloon = *popup->Child("RightBalloon");
    // An x of 120 becomes -120.
    balloon.SetPosition(-balloon.Position().x, balloon.Position().y);
    co_return co_await isYes.Wait();
}

}  // namespace

Task<bool> GachaHearts::OfferShop(int eventId, int needed) {
    const auto* event = GachaEventTopDao::Find(eventId);
    if (!co_await AskForHearts(needed, event && event->beginnerSetHeartStatusFlag)) co_return false;
    co_await Shop::OpenAndWait(Shop::TAB::HEART);
    // Looks the event up again, because the loaded events may have changed during the wait. The
    // visit ends the beginner offer for this event.
    if (auto* seen = GachaEventTopDao::Find(eventId)) seen->beginnerSetHeartStatusFlag = false;
    co_return true;
}
