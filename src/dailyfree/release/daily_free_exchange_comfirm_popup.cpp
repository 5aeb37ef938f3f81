/*
 * Shows the price of the next daily character and spends the reader's hearts when they agree.
 * ShowTask loads the price into exchangeInfo_, from which the views are filled and the payment is
 * made. The result of the payment picks the view that follows, and a failed payment starts over
 * from ShowTask. Leaving goes through Close, which opens the daily character again.
 * DailyFree::UnlockNextCharacter makes the same two server calls without this popup when nothing
 * has to be paid.
 */
#include "dailyfree/release/daily_free_exchange_comfirm_popup.h"

#include "core/json/field.h"
#include "dailyfree/texts.h"
#include "interfaces/dailyfree.h"
#include "platform/scene/component_types.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/until_next_expiry.h"
#include "shell/texts/message.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

using enum DailyFreeExchangeComfirmPopup::DISPLAY_MODE;

void DailyFreeExchangeComfirmPopup::Open(int dailyFreeId, Countdown wait) {
    auto* popup = CommonPopupManager::ShowPopup<DailyFreeExchangeComfirmPopup>(
        "Prefabs/Popup/DaiiyFreeExchangeComfirmPopup");
    // Both fields are set before the tasks start: ShowTask sends the ID, and ReloadAfterWait needs
    // the countdown.
    popup->mdailyFreeId_ = dailyFreeId;
    popup->wait_ = wait;
    popup->StartOnce(popup->ShowTask());
    popup->Start(popup->ReloadAfterWait());
}

Task<std::optional<DailyFreeExchangeComfirmPopup::ExchangeHeartDto>>
DailyFreeExchangeComfirmPopup::GetExchangeHeartInfo(int dailyFreeId) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_DAILY_FREE_GET_EXCHANGE,
                                                           {{"daily_free_id", dailyFreeId}});
    // Without data the result is empty: ShowTask then closes the popup, and UnlockNextCharacter
    // returns false.
    co_return data ? Json::To<std::optional<ExchangeHeartDto>>(*data) : std::nullopt;
}

Task<std::optional<DailyFreeExchangeComfirmPopup::DISPLAY_MODE>>
DailyFreeExchangeComfirmPopup::UseExchangeHeartInfo(int dailyFreeId, int needHeart) {
    const Json::Object fields{{"daily_free_id", dailyFreeId}};
    // If the price is 0, the balance doesn't show whether the payment went through. But if it did, the next
    // character costs hearts again.
    const auto costsAgain = [](const Json::Value& data) {
        const auto check = Json::To<ExchangeHeartDto>(data);
        // After a free unlock, SUCCES with a price of 3 counts as paid. SUCCES with a price of 0
        // means that the free character is still on offer, so it doesn't.
        return PaymentCheck::PaidIf(check.checkResultStatus != SUCCES || check.needHeart > 0);
    };
    const PaymentCheck proof =
        needHeart > 0 ? PaymentCheck::ByHearts(needHeart)
                      : PaymentCheck{CairnConfig::API_DAILY_FREE_GET_EXCHANGE, fields, costsAgain};
    const Payment paid =
        co_await CommonWebRequest::Spend(CairnConfig::API_DAILY_FREE_USE_EXCHANGE, fields, proof);
    if (!paid) co_return std::nullopt;
    DISPLAY_MODE result = SUCCES;  // even if the reply was lost, because the payment went through
    if (paid.data) {
        // Starts from ERROR again, so that once there is a reply, SUCCES has to come from the
        // reply itself.
        result = ERROR;
        Json::Reader(*paid.data, "next character").Optional("exchange_result").Into(result);
    }
    co_return result;
}

// Returns true if the character was unlocked, and false if the price couldn't be loaded or the
// unlock ended in another status. Returns nothing if the character costs hearts, where Show takes
// over, or if the payment failed. With a price of 0 the status isn't checked here; the result of
// the unlock decides.
Task<std::optional<bool>> DailyFree::UnlockNextCharacter(int dailyFreeId) {
    const auto check = co_await DailyFreeExchangeComfirmPopup::GetExchangeHeartInfo(dailyFreeId);
    if (!check) co_return false;
    if (check->needHeart > 0) {
        Show(dailyFreeId, false);
        co_return std::nullopt;
    }
    const auto result = co_await DailyFreeExchangeComfirmPopup::UseExchangeHeartInfo(dailyFreeId, 0);
    co_return result ? std::optional(*result == SUCCES) : std::nullopt;
}

Task<> DailyFreeExchangeComfirmPopup::ShowTask() {
    // Hidden until the price is here, so that no stale labels show. This also matters when the
    // task runs again after the wait or a failed payment.
    Host().Child("Sheet")->SetShown(false);
    const auto check = co_await GetExchangeHeartInfo(mdailyFreeId_);
    if (!check) co_return Close();
    exchangeInfo_ = *check;
    Host().Child("Sheet")->SetShown(true);
    SetComfirmDisplay();
}

Task<> DailyFreeExchangeComfirmPopup::ReloadAfterWait() {
    co_await UntilNextExpiry(*this, {wait_});
    // Reloads only while the price is on screen, so a running task, a message or the success view
    // isn't disturbed.
    if (!IsBusy() && Host().Child("Sheet/Exchange")->IsActive()) StartOnce(ShowTask());
}

void DailyFreeExchangeComfirmPopup::SetComfirmDisplay() {
    const DISPLAY_MODE result = exchangeInfo_.checkResultStatus;
    if (result == OUTSERVICE) return ShowMessage(Message::NextCharaWaiting);
    // NOHEART goes on to the exchange view, so that the reader still sees the price and the wait;
    // FillExchange disables the button.
    if (result != NOHEART && result != SUCCES) return ShowMessage(Message::DailyFreeErrorMessage);
    FillExchange();
    Start(ShowTutorial());
}

void DailyFreeExchangeComfirmPopup::SwitchView(std::string_view view) {
    // Sets all three on each call, so at most one view is visible. A name that isn't in the list
    // hides them all.
    for (const char* each : {"Exchange", "Message", "Success"})
        SetShown(Host(), fmt::format("Sheet/{}", each), each == view);
}

void DailyFreeExchangeComfirmPopup::ShowMessage(const char* text) {
    SwitchView("Message");
    SetText(Host(), "Sheet/Message/Label", text);
}

void DailyFreeExchangeComfirmPopup::FillExchange() {
    SwitchView("Exchange");
    const Object& view = *Host().Child("Sheet/Exchange");
    // Clamped, because the countdown may be over. Seconds are dropped: 5430 seconds left are 1
    // hour, 30 minutes and 30 seconds, and the label shows 01:30.
    const std::chrono::hh_mm_ss wait(std::chrono::seconds(std::max<std::int64_t>(0, wait_.SecondsLeft())));
    const bool isFree = exchangeInfo_.checkResultStatus == SUCCES && exchangeInfo_.needHeart == 0;
    SetText(view, "MessageLabel", Message::NextCharaCheckMessage);
    SetText(view, "DetailLabel",
            fmt::format(Message::ChoiceUseHaert, wait.hours().count(), wait.minutes().count()));
    SetText(view, "ReductionLabel", fmt::format(Message::HeartReductionTime, exchangeInfo_.heartTime));
    SetText(view, "HeartLabel", fmt::format(Message::NowHeart, User().Heart()));
    SetText(view, "BackButton/Label", Message::Back);
    SetText(view, "ReleaseButton/Label", Message::NextChara);
    SetText(view, "ExchangeButton/Label", fmt::format(Message::SkipNextChara, exchangeInfo_.needHeart));
    SetShown(view, "ReleaseButton", isFree);
    SetShown(view, "ExchangeButton", !isFree);
    view.Child("ExchangeButton")->Get<Button>()->SetEnabled(exchangeInfo_.checkResultStatus == SUCCES);
}

Task<> DailyFreeExchangeComfirmPopup::ShowTutorial() {
    if (!User().GetDtoTutorialDisplay(DailyFreePopupFirstHeartChange, 0)) co_return;
    // Leaves before the update below, so the explanation can still come on a later visit that has
    // a wait.
    if (exchangeInfo_.checkHour == 0) co_return;  // no wait, so no hearts are needed
    const std::string text = fmt::format(Message::DailyFreeTutorialMessage5, exchangeInfo_.checkHour);
    std::vector<Tutorial::Step> steps{{text, Host().Child("Sheet/Exchange/DetailLabel")}};
    co_await Tutorial::Explain(&Host(), std::move(steps));
    // Comes last, so that the explanation counts as seen only once it has ended.
    co_await TutorialUpdateDao::Using(DailyFreePopupFirstHeartChange, true, 0);
}

void DailyFreeExchangeComfirmPopup::OnExchangeButton() { StartOnce(ShowExchangeTask()); }

Task<> DailyFreeExchangeComfirmPopup::ShowExchangeTask() {
    // Taken before the payment, because the price really paid is the difference to the balance
    // afterwards.
    const int hearts = User().Heart();
    const std::optional<DISPLAY_MODE> result =
        co_await UseExchangeHeartInfo(mdailyFreeId_, exchangeInfo_.needHeart);
    // Loads the price again instead of showing a result, since the old one may no longer be right.
    if (!result) co_return co_await ShowTask();
    // Shows how many hearts were really paid: the price may have fallen while the question was open. Clamped
    // to the asked price, because hearts may also have expired or been added.
    if (result == SUCCES)
        exchangeInfo_.needHeart = std::clamp(hearts - User().Heart(), 0, exchangeInfo_.needHeart);
    // Needs the corrected needHeart. With 20 hearts before, 17 after and an asked price of 5, the
    // success view names 3. With 20 after, it is 0 and the popup closes at once.
    SetResultDisplay(*result);
}

void DailyFreeExchangeComfirmPopup::SetResultDisplay(DISPLAY_MODE result) {
    if (result == OUTSERVICE) return ShowMessage(Message::NextCharaWaiting);
    // Unlike in SetComfirmDisplay, NOHEART ends in a message here, because the payment has already
    // been tried.
    if (result == NOHEART) return ShowMessage(Message::HeartLack);
    if (result != SUCCES) return ShowMessage(Message::DailyFreeErrorMessage);
    if (exchangeInfo_.needHeart == 0) return OnEffectButton();  // the reader has waited instead of paying
    SwitchView("Success");
    SetText(Host(), "Sheet/Success/Label", fmt::format(Message::ExchangeHeart, exchangeInfo_.needHeart));
}

void DailyFreeExchangeComfirmPopup::OnEffectButton() { Close(true); }

void DailyFreeExchangeComfirmPopup::OnCloseButton() {
    // Ignored while a task such as the payment runs, so that its result still finds the popup
    // open.
    if (!IsBusy()) Close();
}

void DailyFreeExchangeComfirmPopup::Close(bool isFirstTime) {
    // Copied first, because the fields mustn't be read once the manager has closed the popup.
    const int id = mdailyFreeId_;
    CommonPopupManager::Close(Host());
    DailyFree::Show(id, isFirstTime);
}

static const auto type = ComponentType<DailyFreeExchangeComfirmPopup>("DailyFreeExchangeComfirmPopup")
                             .Method("OnExchangeButton", &DailyFreeExchangeComfirmPopup::OnExchangeButton)
                             .Method("OnEffectButton", &DailyFreeExchangeComfirmPopup::OnEffectButton)
                             .Method("OnCloseButton", &DailyFreeExchangeComfirmPopup::OnCloseButton);
