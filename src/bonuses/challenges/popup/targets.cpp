// Opens the screen or popup in which the reader can do a challenge's task.
#include "bonuses/campaigns/box/campaign_panel.h"
#include "bonuses/challenges/popup/challenge_popup.h"
#include "bonuses/challenges/texts.h"
#include "core/storage/session_data.h"
#include "interfaces/account.h"
#include "interfaces/bonuses.h"
#include "interfaces/bookshelf.h"
#include "interfaces/catalogue.h"
#include "interfaces/dailyfree.h"
#include "interfaces/home.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/user_records.h"

using namespace SessionDataKey;

namespace {

using Target = std::function<void()>;

// Returns an action that opens this popup, which must not need arguments.
Target TargetPopup(const char* path) {
    // Captures only the pointer, so the text must live at least as long as the button that keeps
    // the action.
    return [path] {
        CommonPopupManager::ShowPopup(path, Challenges::Refresh, PopupLayoutManager::LAYOUT_TYPE::headerA,
                                      PopupLayoutManager::SIZE_TYPE::verticalLarge);
    };
}

Target TargetPage(const std::string& address) {
    // An empty function tells FillOpenRow not to make the row react to taps.
    if (address.empty()) return nullptr;
    return [address] { WebPages::Open(address); };
}

// False if a link has opened the app without the home screen.
bool HasSeenHome() { return HomeData().mHomeLayoutDao != nullptr; }
bool HasDailyFree() { return HomeData().dailyFree && !HomeData().dailyFree->dailyFreeList.empty(); }

// Runs on the tap, not when the row is made. The list is checked again after loading the home
// data, because it can still be missing or empty; then the challenges are refreshed instead of
// reading the first element of nothing.
Task<> ShowDailyFree() {
    if (!HasSeenHome()) co_await Home::Reload();
    if (!HasDailyFree()) co_return Challenges::Refresh();
    DailyFree::Show(HomeData().dailyFree->dailyFreeList.front().dailyFreeId);
}

}  // namespace

// Called while a row is being filled; the returned action runs later, on a tap. The actions
// therefore copy the IDs and texts they need instead of referring to `challenge`, whose list may
// have been loaded again by then. An empty result means that the row can't be tapped.
Target ChallengePopup::ActionFor(const ChallengeListDto& challenge) {
    using Type = TransitionInfoDto::Type;
    if (!challenge.transitionInfo) return nullptr;
    const TransitionInfoDto& info = *challenge.transitionInfo;
    switch (info.transitionType) {
        case Type::StoryDetail:
            return [id = info.gstoryId] {
                StoryDetail::Show(id, EventLogConfig::ROUTE_CHALLENGE_POPUP, Challenges::Refresh);
            };
        case Type::Shop:
            return [] { Shop::Open(Shop::TAB::POINT, Challenges::Refresh); };
        case Type::TapChallenge:
            // Here `explainText` is the question to ask, while for the beginners' sales below it
            // is a page address.
            return [this, question = info.explainText, id = challenge.challengeId] {
                Start(ShowTapChallenge(question, id));
            };
        case Type::TitleScene:
            return
                [this, title = info.titleId, chara = info.charaId] { Start(ShowTitleScene(title, chara)); };
        case Type::Transfer:
            return TargetPopup(CairnConfig::POPUP_TRANSFER);
        case Type::DailyFree:
            // Gives no action only if the home data is there and lists nothing free. Without home
            // data this isn't known yet, so the row gets its action and ShowDailyFree loads the
            // data on the tap.
            if (HasSeenHome() && !HasDailyFree()) return nullptr;
            return [this] { StartOnce(ShowDailyFree()); };
        case Type::Notification:
            return TargetPopup(CairnConfig::POPUP_NOTIFICATION_SETTING);
        case Type::Tessera:
            return [this] { Start(ShowPopupTessera()); };
        case Type::BeginnerSaleP2P:
        case Type::BeginnerSaleSw:
            return TargetPage(info.explainText);
        case Type::BookshelfNew:
            return [this] { ShowBookshelf(); };
        default:
            return nullptr;
    }
}

// A `charaId` of 0 means that the challenge is about the title as a whole. Only the record that
// the question names is looked up: the character's or the title's.
Task<> ChallengePopup::ShowTitleScene(int titleId, int charaId) {
    std::string question = CairnConfig::LABEL_COLOR_PINK;
    const auto chara = charaId != 0 ? MasterDao::MCharaDao()->GetDto(charaId) : nullptr;
    const auto title = charaId == 0 ? MasterDao::MTitleDao()->GetDto(titleId) : nullptr;
    if (chara) question += chara->name + Message::ShowCharaSceneMessage;
    if (title) question += title->name + Message::ShowTitleSceneMessage;
    const bool isWanted = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No);
    if (!isWanted) co_return;
    // With a character, the page opens on the main stories tab and gets the character's ID;
    // otherwise it opens on tab 0 with the ID 0.
    Titles::OpenPage(titleId, {charaId != 0 ? Titles::kMainStoriesTab : 0, charaId});
}

// The server reports a cleared challenge only once. If that reply was lost, check whether the challenge is
// missing from the open ones.
Task<bool> ChallengePopup::IsCleared(int challengeId) const {
    if (std::ranges::count(ChallengeClearDao::DtoList(), challengeId, &ChallengeClearDto::challengeId) > 0)
        co_return true;
    // The tapped row belongs to the open tab, so only that tab's kind of list has to be loaded
    // again.
    const bool isLimited = nowTab_ == TAB::LIMITED_CHALLENGE;
    const bool isThere =
        co_await ChallengeListDao::Using(isLimited ? ChallengeKind::Limited : ChallengeKind::Normal);
    // Bound after the wait, so that it refers to the list as it is after loading.
    const auto& open = isLimited ? challenges->limitedChallengeList : challenges->normalChallengeList;
    // A missing entry proves something only if the list was loaded. If challenge 7 is no longer in
    // a freshly loaded list, it counts as cleared; if the call failed, it doesn't.
    co_return isThere&& std::ranges::count(open, challengeId, &ChallengeListDto::challengeId) == 0;
}

// Takes the question by value, because the coroutine goes on after the call that started it has
// returned, when a reference might no longer be valid.
Task<> ChallengePopup::ShowTapChallenge(std::string question, int challengeId) {
    const Choice<bool> answer;
    CommonPopupManager::ShowSmallPopupMessage(question, answer.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
                                              {Message::Yes, answer.AnswerAction(true)}, true);
    const bool isYes = co_await answer.Wait();
    if (!isYes) co_return;
    // The server has to check first, since IsCleared looks at the result of that check. A failed
    // call ends here, without thanks; a challenge that is still open only leads to a refresh.
    if (!co_await CheckChallenge(challengeId)) co_return;
    if (!co_await IsCleared(challengeId)) co_return Challenges::Refresh();
    // Has to follow IsCleared, which searches this DAO's list for the challenge.
    ChallengeClearDao::Reset();
    CommonPopupManager::ShowPopup("Prefabs/Popup/ChallengeThanksPopup", Challenges::Refresh);
    Campaigns::CheckCampaignBatch();  // there is a new present
}

// Shows a page about the passport account, then asks whether the reader wants to link their account to one.
Task<> ChallengePopup::ShowPopupTessera() {
    // Waits until the reader has left the page, so the question doesn't appear while they are
    // still reading.
    co_await WebPages::OpenAndWait(CairnConfig::WEBVIEW_TESSERA_CAUTION);
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ExternalBrowserMessage, Message::Yes, Message::No);
    if (!isWanted) co_return;
    Account::LinkToPassport();
    // Reached only after a Yes; if the reader declines, the flag keeps its value.
    SessionData::Set(TESSERA_CHALLENGE_OPEN_FLAG, true);
}

void ChallengePopup::ShowBookshelf() { Bookshelf::Open(Bookshelf::TAB::New); }

// The tutorial shows the beginners' challenge in a separate row above the others. A tap opens its page.
Task<> ChallengePopup::StartTutorial(std::string page) {
    // MakeOpenRows can start this once per matching row, and the waiting below can last long. The
    // flag makes a second call return at once instead of waiting on the same button.
    if (std::exchange(isTutorial_, true)) co_return;
    Object& tutorial = *Contents().Child("Tutorial");
    SetText(tutorial, "Balloon/Label", Message::ChallengeTutorial);
    SetText(tutorial, "Row/Name", Message::ChallengeTutorialName);
    SetText(tutorial, "Row/Details", Message::ChallengeTutorialDetail);
    SetText(tutorial, "Row/Progress", Message::ChallengeTutorialBar);
    tutorial.Child("Row/Bar/Fill")->Get<Sprite>()->SetFill(0);
    // Leaves the tap on the background as the way on, so the popup can't be closed with its own
    // button while this coroutine still waits and then uses its contents.
    SetShown(Contents(), "CloseButton", false);
    tutorial.SetShown(true);
    const CloseSignal closing;
    tutorial.Child("Background")->Get<Button>()->tap.Set(closing.AsCallback());
    co_await closing.Wait();
    tutorial.SetShown(false);
    SetShown(Contents(), "CloseButton", true);
    // The popup is back in its normal state before the page opens, and the tutorial could be
    // started again.
    isTutorial_ = false;
    WebPages::Open(page);
}

void ChallengePopup::OnOpenGiftButton() {
    // Closes this popup before the gifts open. Show is handed over as the callback that brings the
    // challenges back.
    OnCloseButton();
    CampaignPanel::ShowGifts(ChallengePopup::Show);
}
