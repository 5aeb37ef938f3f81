// A popup that offers more plays of an event to readers who become members now. Room::OfferPlanForMorePlays
// opens it.

#include "interfaces/gacha.h"
#include "interfaces/myroom.h"
#include "interfaces/shop.h"
#include "myroom/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

// Loads its offer, then waits for the reader to join or decline. ShowPopup must be called first,
// because it stores the series ID that Load and Decline send to the server.
class MyRoomBonusChancePopup : public Component {
public:
    void ShowPopup(int gachaId) {
        gachaSeriesId_ = gachaId;
        Start(Load());
    }

    void OnJoinButton() { Start(Join()); }
    void OnCancelButton() { Start(Decline()); }

private:
    // Loads how many plays and hearts this event offers. If that fails, the popup closes.
    Task<> Load() {
        // The numbers belong to one event, so the call names its series.
        const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_BONUS_CHANCE,
                                                               {{"m_gacha_series_id", gachaSeriesId_}});
        if (!data) {
            CommonPopupManager::Close(Host());
            co_return;
        }
        // Both numbers stay 0 if the reply holds null for them.
        int bonusFreePlayCount = 0, bonusHeartNumber = 0;
        Json::Reader reply(*data, "bonus chance");
        reply.Nullable("bonus_free_play_count").Into(bonusFreePlayCount);
        reply.Nullable("bonus_heart_number").Into(bonusHeartNumber);
        SetText(Host(), "Panel/Message2",
                fmt::format(Message::MyRoomBonusChanceMessage2, bonusFreePlayCount));
        SetText(Host(), "Panel/Box/Label", fmt::format(Message::MyRoomBonusChanceBox, bonusHeartNumber));
        // The panel appears only after its texts are set, so the reader never sees it unfilled
        // after a successful call.
        SetShown(Host(), "Panel", true);
    }

    Task<> Join() {
        // What happened in the shop is read from the user's data afterwards. A reader who comes
        // back without a membership finds this popup still open and can choose again.
        co_await Shop::OpenAndWait(Shop::TAB::SUBSCRIBE);
        if (User().IsMember()) CommonPopupManager::Close(Host());
    }

    // The event opens even if the call fails.
    Task<> Decline() {
        // Declining takes a second confirmation. If the reader wants to go back, the popup stays
        // open and the server isn't told anything.
        const bool wantsToStay = co_await CommonPopupManager::Ask(
            Message::MyRoomBonusChanceRemindMessage, Message::MyRoomBonusChanceRemindBack,
            Message::MyRoomBonusChanceRemindClose, MessagePopup::DelayedButton::Right);
        if (wantsToStay) co_return;
        // The call is awaited before the event opens, so that a successful refusal has reached the
        // server by then.
        co_await CommonWebRequest::Api(CairnConfig::API_POST_BONUS_CHANCE_REJECT,
                                       {{"m_gacha_series_id", gachaSeriesId_}});
        Gacha::OpenEvent(gachaSeriesId_);
    }

    // Set by ShowPopup; Decline needs it long after Load has used it.
    int gachaSeriesId_ = 0;
};

const auto type = ComponentType<MyRoomBonusChancePopup>("MyRoomBonusChancePopup")
                      .Method("OnJoinButton", &MyRoomBonusChancePopup::OnJoinButton)
                      .Method("OnCancelButton", &MyRoomBonusChancePopup::OnCancelButton);

}  // namespace

// Returns without waiting for the offer: the popup opens at once and loads the numbers by itself.
void Room::OfferPlanForMorePlays(int gachaSeriesId) {
    CommonPopupManager::ShowPopup<MyRoomBonusChancePopup>(CairnConfig::POPUP_MYROOM_BONUS_CHANCE)
        ->ShowPopup(gachaSeriesId);
}
