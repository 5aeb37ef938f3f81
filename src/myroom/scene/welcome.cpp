// The start of a visit to the room: a first story, tutorials, and popups about news.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "myroom/levels/affection.h"
#include "myroom/scene/my_room_scene_controller.h"
#include "myroom/scene/texts.h"
#include "myroom/stories.h"
#include "myroom/tutorials/room_tutorials.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/my_room_dao.h"
#include "state/user/reader_state.h"

using Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck;
using Tacet::TcPermanentData::SetData;

namespace {
ReaderState<int> welcomeStory;  // the story that the last visit has started
}

// Starts the story that introduces the character, after which the reader returns to the room. If they return
// without having read it, the room opens anyway: perhaps the story can't be loaded, or they don't want to
// enter a name for it.
bool MyRoomSceneController::OnStartWelcomeStory() {
    // The exchange resets the memory, so an unread story is skipped for one visit only. With
    // firstFlag 1 and story 70, the first visit stores 70 and starts the story, the next finds 70
    // and opens the room, and the one after finds 0 and starts it again.
    const int last = std::exchange(*welcomeStory, 0);
    if (MyRoom().firstFlag != 1 || last == MyRoom().gstoryId) return false;
    welcomeStory = MyRoom().gstoryId;
    // The two flags carry news across the story to OpenFirstLevelUpPopup, which reads them when
    // the reader is back. At level 1 there is no level to announce, so the first flag isn't set.
    if (MyRoom().level > 1) SetData(PrefsDataKey::MYROOM_FIRST_FLAG, "1");
    if (MyRoom().memoryNewFlag == 1) SessionData::Set(SessionDataKey::MYROOM_FIRST_LEVEL_UP_FLAG, true);
    RoomStories::OnStartStory(MyRoom().gstoryId, EventLogConfig::ROUTE_MY_ROOM_SCENE_CONTROLLER);
    return true;
}

Task<> MyRoomSceneController::ShowOpeningPopups() {
    auto* tutorials = Get<RoomTutorials>();
    auto* affection = Host().First<Affection>();
    // Both values are read once, before any popup. ShowTutorialIntroPanel can end the first-time
    // state, and the checks further down must still treat this visit as a new reader's.
    const bool isNew = RoomTutorials::IsMyRoomTutorial(), hasNewLevel = Affection::HasNewLevel();
    if (isNew && hasNewLevel) {
        co_await affection->AnnounceLevel();  // also starts the tutorial about the level's story
    } else if (isNew) {
        // The order matters: the introduction does nothing while the touch tutorial is pending,
        // and ShowTouchTutorial may have just marked that one as seen.
        co_await tutorials->ShowTouchTutorial();
        co_await tutorials->ShowTutorialIntroPanel();
    } else {
        co_await tutorials->ShowFavoriteTutorial();
        // Read before the popup opens, so that a change of the stored flag during the popup can't
        // alter the choice below.
        const bool isFirst = HasKeyAndNullOrEmptyCheck(PrefsDataKey::MYROOM_FIRST_FLAG);
        co_await OpenFirstLevelUpPopup();
        if (!isFirst) co_await OpenAddStoryPopup();
    }
    if (!isNew && hasNewLevel) co_await affection->AnnounceLevel();
    MarkMessagesSeen();
    if (isNew || !MyRoom().compelMessageFlag) co_return;
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COMPEL_MESSAGE,
                                  [this] { ShowMark("HistoryBotton/PlayIcon"); });
}

Task<> MyRoomSceneController::OpenFirstLevelUpPopup() {
    const bool isFirst = Tacet::TcPermanentData::GetData(PrefsDataKey::MYROOM_FIRST_FLAG) == "1";
    if (!isFirst || MyRoom().level <= 1) co_return;
    co_await Host().First<Affection>()->AnnounceLevel();
    // Without this flag the level is announced but the button gets no mark. Clearing the flag
    // keeps the mark from returning at the next announcement.
    if (!SessionData::Get<bool>(SessionDataKey::MYROOM_FIRST_LEVEL_UP_FLAG)) co_return;
    SessionData::Set(SessionDataKey::MYROOM_FIRST_LEVEL_UP_FLAG, false);
    ShowMark("HistoryBotton/NewIcon");
}

Task<> MyRoomSceneController::OpenAddStoryPopup() {
    const auto character = MasterDao::MCharaDao()->GetDto(MyRoom().charaId);
    // The message needs the character's name, so nothing is shown if the master data has no such
    // character. While the welcome story is unread, new stories aren't announced either.
    if (!character || MyRoom().firstFlag == 1 || MyRoom().storyNewFlag != 1) co_return;
    co_await CommonPopupManager::Tell(fmt::format(Message::MyRoomCharaStoryAddMessage, character->name));
    ShowMark("HistoryBotton/NewIcon");
}

void MyRoomSceneController::MarkMessagesSeen() {
    using namespace SessionDataKey;
    SetData(PrefsDataKey::MYROOM_YOUR_BIRTHDAY_ID, std::to_string(HomeData().yourBirthdayId));
    SetData(PrefsDataKey::MYROOM_HIS_BIRTHDAY_ID, std::to_string(HomeData().hisBirthdayId));
    SetData(PrefsDataKey::MYROOM_COMPEL_MESSAGE_ID, std::to_string(HomeData().normalMessageId));
    SessionData::Set(FOOTER_YOUR_BIRTHDAY_MESSAGE_FLAG, false);
    SessionData::Set(FOOTER_HIS_BIRTHDAY_MESSAGE_FLAG, false);
    // This mark follows the flag in both directions, whereas ShowMark below can only turn a mark
    // on.
    SetShown(Host(), "CharaChangeBotton/PlayIcon", MyRoom().othersCompelMessageFlag == 1);
    if (SessionData::Take(MYROOM_COMPEL_MESSAGE_CHECK_FLAG) == 1) ShowMark("HistoryBotton/PlayIcon");
}
