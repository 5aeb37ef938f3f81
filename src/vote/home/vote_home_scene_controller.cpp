/*
 * Runs the main screen of a vote, from loading its data to the taps on its buttons. StartTask
 * loads voteHome, builds the blocks, starts the scene and then shows the opening messages one
 * after another. VoteId, Status and the methods that build blocks dereference voteHome's vote, so
 * they may run only after VoteHomeDao::Using has succeeded. Added tickets set a flag in voteHome,
 * which OnUpdate turns into a request; its result, like a change made in a popup, reaches the
 * screen through ShowTicketNumber.
 */
#include "vote/home/vote_home_scene_controller.h"

#include "core/net/api_paths.h"
#include "core/storage/session_data.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/home/vote_event_texts.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/tell_and_go.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "vote/exchange/vote_ticket_popup.h"
#include "vote/home/event_webview_panel.h"
#include "vote/home/vote_chara_list.h"
#include "vote/texts.h"

namespace {

// The values are sent as tutorial_type and also used to look up whether a page is still due, so 1
// and 2 must keep their meaning.
enum VoteTutorialType { VoteHomeFirstTime = 1, VoteFirstTime };

Task<> NoteAsSeen(int voteId, int type) {
    co_await CommonWebRequest::Api(CairnConfig::API_TUTORIAL_VOTE_REGIST,
                                   {{"vote_id", voteId}, {"tutorial_type", type}});
}

// The format is a variable here, so fmt checks it at run time: a placeholder that does not fit an
// integer throws instead of failing to compile.
void OpenPage(std::string_view page, int voteId) { WebPages::Open(fmt::format(fmt::runtime(page), voteId)); }

}  // namespace

void VoteHomeSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::VoteHomeSceneName);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "VoteHomeScene"));
    // Only sets a flag, so several additions before the next frame lead to a single request.
    readerEvents->voteTicketsAdded.Add(this, [] { voteHome->updateTicketFlag = true; });
}

Task<> VoteHomeSceneController::StartTask() {
    const bool isKnown = co_await VoteHomeDao::Using();
    if (!isKnown) {
        co_await CommonSceneManager::ErrorScene();
        co_return;
    }
    // VoteList compares this ID with the stored one to decide whether the reader's saved choices
    // still apply.
    SessionData::Set(SessionDataKey::VOTE_ID, VoteId());
    // An alpha of 0 stands for no color; the background then keeps its own.
    if (voteHome->vote->bgColor.alpha > 0) background->SetColor(voteHome->vote->bgColor);
    // The signal is fired through the callback that Reopen receives, so the task waits for it
    // below only if a page was reopened.
    const CloseSignal page;
    const bool isBackOnPage = WebPages::Reopen(page.AsCallback());
    SetVoteHomeLayout();
    co_await CommonSceneManager::StartScene();
    if (isBackOnPage) co_await page.Wait();
    // Checked after a reopened page has closed. If the vote is over, the reader gets this notice
    // instead of the tutorials and ticket messages.
    if (Status() == VoteStatus::Over)
        TellAndGo(Message::VoteStatusNotVote, SceneName::HomeScene);
    else
        co_await ShowOpeningMessages();
}

void VoteHomeSceneController::SetVoteHomeLayout() {
    CreateAnnounce();
    CreateNews();
    CreateVoteButton();
    CreateHelpButton();
    CreateVoteHistory();
    // Must follow the Create methods: CreateHelpButton sets the visibility of its block itself and
    // would undo the hiding. Banners and news stay, if there are any.
    if (Status() == VoteStatus::Information) {
        for (const char* block : {"Buttons", "Help", "VoteHistory"}) Block(block).SetShown(false);
        Block("Webview").SetShown(true);
        Block("Webview").First<EventWebviewPanel>()->SetUrl(
            fmt::format(CairnConfig::WEBVIEW_VOTE_SCENE_EVENT, VoteId()));
        Get<ScrollView>()->SetEnabled(false);  // the web page has a fixed position on the screen
    }
    // Comes last, because only now is it settled which blocks are visible.
    contentsTable->Reposition();
}

void VoteHomeSceneController::OnUpdate() {
    // The vote is tested first, so a flag that is set before the data has loaded is kept until
    // there is an ID for the request. The exchange clears the flag, or a request would start in
    // each frame.
    if (voteHome->vote && std::exchange(voteHome->updateTicketFlag, false)) Start(UpdateTicketNumber());
}

Task<> VoteHomeSceneController::UpdateTicketNumber() {
    co_await VoteHomeDao::UpdateTicketNumber(VoteId());
    ShowTicketNumber();
}

void VoteHomeSceneController::ShowTicketNumber() {
    SetText(Block("Buttons"), "TicketHistoryButton/TicketCount",
            fmt::format(Message::VoteTicket, voteHome->totalTicketCount));
}

// The steps are awaited in turn, so that notice, shop and pages do not overlap. The shop opens
// only if the notice returns true, and the second page is for readers who have voted at least
// once.
Task<> VoteHomeSceneController::ShowOpeningMessages() {
    const bool wantsTicket = co_await TicketNotices::ShowExpired();
    if (wantsTicket) co_await Shop::OpenAndWait(Shop::TAB::UNLIMITED_TICKET);
    co_await ShowTutorial(VoteHomeFirstTime, CairnConfig::VOTE_TUTORIAL_INFO_1);
    if (!voteHome->recentVotes.empty())
        co_await ShowTutorial(VoteFirstTime, CairnConfig::VOTE_TUTORIAL_INFO_2);
    co_await AnnounceNewTickets();
}

// Opens a page that explains the vote. The page is marked as seen as soon as it opens.
Task<> VoteHomeSceneController::ShowTutorial(int type, std::string page) {
    if (!User().GetDtoVoteTutoriaDisplay(VoteId(), type)) co_return;
    // Started without waiting, so that the page need not wait for the server's reply.
    Start(NoteAsSeen(VoteId(), type));
    co_await WebPages::OpenAndWait(fmt::format(CairnConfig::WEBVIEW_COMMON_VOTE, VoteId(), page));
}

Task<> VoteHomeSceneController::AnnounceNewTickets() {
    MVoteDto& vote = *voteHome->vote;
    // Sets the number to 0, because the next visit may use the same data.
    const int tickets = std::exchange(vote.ticketNumber, 0);
    // With 3 new tickets, the first call announces 3; a second call with the same data finds 0 and
    // ends here.
    if (tickets < 1) co_return;
    const std::string text = fmt::format(Message::VoteTicketAcquiredLabelTop, vote.ticketName, tickets) +
                             fmt::format(Message::VoteTicketComfirmMessageTop, voteEventTexts->ticket);
    co_await CommonPopupManager::Tell(text);
}

void VoteHomeSceneController::TapVoteOfficeButton() { CommonSceneManager::Go(SceneName::VoteOfficeScene); }
void VoteHomeSceneController::TapVoteRankingButton() { CommonSceneManager::Go(SceneName::VoteRankingScene); }
void VoteHomeSceneController::TapTicketExchangeButton() {
    VoteTicketPopup::Open(VoteId(), [this] { ShowTicketNumber(); });
}
void VoteHomeSceneController::TapTicketHistoryButton() {
    OpenPage(CairnConfig::WEBVIEW_VOTE_TICKET_HISTORY, VoteId());
}
void VoteHomeSceneController::TapVoteHistoryButton() {
    OpenPage(CairnConfig::WEBVIEW_VOTE_HISTORY, VoteId());
}
void VoteHomeSceneController::TapMoreNews() { OpenPage(CairnConfig::WEBVIEW_VOTE_NEWS_TOPICS, VoteId()); }

// The popup contains a VoteCharaList of its own. Votes made there update the count on the screen
// below through the callback.
void VoteHomeSceneController::TapMoreCharas() {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/VoteEvent/VoteCharaCommentPopup");
    popup->First<VoteCharaList>()->ShowAll([this] { ShowTicketNumber(); });
}

// The strings are the names under which the platform knows the members. They may differ from the
// C++ names, as "table" does for contentsTable.
static const auto type =
    ComponentType<VoteHomeSceneController>("VoteHomeSceneController")
        .Field("table", &VoteHomeSceneController::contentsTable)
        .Field("background", &VoteHomeSceneController::background)
        .Method("TapVoteOfficeButton", &VoteHomeSceneController::TapVoteOfficeButton)
        .Method("TapVoteRankingButton", &VoteHomeSceneController::TapVoteRankingButton)
        .Method("TapTicketExchangeButton", &VoteHomeSceneController::TapTicketExchangeButton)
        .Method("TapTicketHistoryButton", &VoteHomeSceneController::TapTicketHistoryButton)
        .Method("TapVoteHistoryButton", &VoteHomeSceneController::TapVoteHistoryButton)
        .Method("TapMoreNews", &VoteHomeSceneController::TapMoreNews)
        .Method("TapMoreCharas", &VoteHomeSceneController::TapMoreCharas);
