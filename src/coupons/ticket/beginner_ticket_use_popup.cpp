/*
 * Offers a beginner's ticket, spends it through the server and, if wished, goes straight on to the
 * next chapter. Show stores the ticket in the popup, and both use buttons lead to UseTicket, which
 * awaits Using and then starts a chapter, closes the popup or leaves it open. Using is static and
 * needs no popup, so it takes the ticket's ID as an argument. The reader's state decides whether a
 * ticket is running, and a stored flag decides whether the introduction comes first.
 */
#include "coupons/ticket/beginner_ticket_use_popup.h"

#include "core/json/field.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "coupons/texts.h"
#include "interfaces/coupons.h"
#include "interfaces/story_end.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log_config.h"
#include "shell/calls/spend.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/ticket_time.h"

namespace {

// A running beginner's ticket with another ID doesn't count. The ticket's ID is read only after
// IsRunning has accepted the ticket.
bool IsInUse(int mGetItemId) {
    const auto& ticket = User().usedBeginnerTicketData;
    return TicketTime::IsRunning(ticket) && ticket->mGetItemId == mGetItemId;
}

// False if the call succeeded but the server refused the ticket, for example because it has expired.
bool IsTaken(const Payment& used) {
    // A reply without data, or without "exchange_result", counts as taken; only an explicit
    // refusal turns this to false.
    bool isTaken = true;
    if (used.data)
        Json::Reader(*used.data, "ticket").Optional("exchange_result", Json::Rule::AsFlag).Into(isTaken);
    return isTaken;
}

}  // namespace

Task<> Coupons::ShowTicketAfterStory() {
    // Taking the ticket out of the reader's state means that it is offered once, even if the
    // reader closes the popup without using it.
    const auto ticket = std::exchange(EditUser().beginnerTicketData, std::nullopt);
    if (!ticket) co_return;
    const CloseSignal closing;
    BeginnerTicketUsePopup::Show({ticket->mGetItemId, ticket->limitHours, ticket->limitMinutes},
                                 closing.AsCallback());
    // The caller goes on only after the popup has closed, so whatever it does next doesn't overlap
    // with the offer.
    co_await closing.Wait();
}

void BeginnerTicketUsePopup::Show(const Ticket& ticket, std::function<void()> closed) {
    CommonPopupManager::ShowPopup<BeginnerTicketUsePopup>("Prefabs/Popup/BeginnerTicketUsePopup",
                                                          std::move(closed))
        ->ShowPopup(ticket);
}

void BeginnerTicketUsePopup::ShowPopup(const Ticket& ticket) {
    ticket_ = ticket;
    // The flag stays empty until the reader has dismissed the introduction.
    const bool isNew =
        Tacet::TcPermanentData::GetData(PrefsDataKey::BEGINNER_TICKET_FIRST_IMAGE_FLAG).empty();
    // The introduction appears only in landscape. In portrait the ticket is shown at once and the
    // flag isn't set, so the introduction can still come later in landscape.
    if (!SetResolution::IsScreenPortrait() && isNew)
        SetShown(Host(), "ImagePanel", true);
    else
        ShowTicket();
}

void BeginnerTicketUsePopup::ShowTicket() {
    Object& panel = *Host().Child(SetResolution::IsScreenPortrait() ? "VerticalPanel" : "HorizontalPanel");
    SetText(panel, "LimitLabel",
            fmt::format(Message::BeginnerTicketLimitTime, ticket_.hours, ticket_.minutes));
    panel.SetShown(true);
}

void BeginnerTicketUsePopup::OnUseButton() { StartOnce(UseTicket(false)); }
void BeginnerTicketUsePopup::OnUseAndReadButton() { StartOnce(UseTicket(true)); }

// While a bought ticket is running, the beginner's ticket can't be used, so the popup stays open.
Task<> BeginnerTicketUsePopup::UseTicket(bool readsOn) {
    const bool isRunning = co_await Using(ticket_.mGetItemId);
    // After a success with `readsOn`, the new story takes over and nothing is closed here. A
    // failed or refused ticket closes the popup, whichever button was tapped.
    if (isRunning && readsOn)
        StartNextChapter();
    else if (!TicketTime::IsRunning(User().unlimitedTicketInfo))
        CommonPopupManager::Close(Host());
}

Task<bool> BeginnerTicketUsePopup::Using(int mGetItemId) {
    const auto& bought = User().unlimitedTicketInfo;
    if (TicketTime::IsRunning(bought)) {
        co_await CommonPopupManager::Tell(Message::BeginnerTicketUsingNotice,
                                          {Message::OK, CommonPopupManager::ClosePopup});
        co_return false;
    }
    // The check given to Spend looks for this very ticket among the reader's used ones, so it
    // can't mistake another running ticket for this payment.
    const Payment used = co_await CommonWebRequest::Spend(
        CairnConfig::API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", mGetItemId}},
        PaymentCheck::ByReaderState([mGetItemId] { return IsInUse(mGetItemId); }));
    if (!used) co_return false;
    // A refusal arrives in a successful call, so it needs its own message here; a failed call has
    // already returned above.
    if (!IsTaken(used)) {
        co_await CommonPopupManager::Tell(Message::ExchangeFailed);
        co_return false;
    }
    // The bars are looked up because a scene may have none.
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->SetUnlimitedTicket();
    co_return true;
}

void BeginnerTicketUsePopup::StartNextChapter() {
    using namespace SessionDataKey;
    // With a nextScenarioId of 0, the story's ID comes from the session and 0 is passed on as the
    // scenario.
    const StoryEnd end = StoryFlow::LastStoryEnd();
    // Don't ask for a store rating while the ticket's time is running.
    StoryFlow::TakeOffer(StoryOffer::StoreRating);
    // If there is no next chapter, opens the story that the reader has just read.
    StoryFlow::Begin({.gstoryId = end.nextScenarioId != 0 ? end.nextGstoryId : SessionData::Get(GSTORY_ID),
                      .scenarioId = end.nextScenarioId,
                      .route = EventLogConfig::ROUTE_BEGINNER_TICKET_USE_POPUP});
}

void BeginnerTicketUsePopup::OnCancelButton() {
    Object& explanation = *Host().Child("ImagePanel");
    // While a ticket is being used, a tap on cancel does nothing, so the popup stays until
    // UseTicket has decided what happens to it.
    if (IsBusy()) return;
    if (!explanation.IsShown()) return CommonPopupManager::Close(Host());
    // The flag is stored when the introduction is dismissed, not when it appears, so one that was
    // never dismissed is shown again.
    Tacet::TcPermanentData::SetData(PrefsDataKey::BEGINNER_TICKET_FIRST_IMAGE_FLAG, "1");
    explanation.SetShown(false);
    ShowTicket();
}

static const auto type = ComponentType<BeginnerTicketUsePopup>("BeginnerTicketUsePopup")
                             .Method("OnUseButton", &BeginnerTicketUsePopup::OnUseButton)
                             .Method("OnUseAndReadButton", &BeginnerTicketUsePopup::OnUseAndReadButton)
                             .Method("OnCancelButton", &BeginnerTicketUsePopup::OnCancelButton);
