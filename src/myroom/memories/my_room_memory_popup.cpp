/*
 * Shows one list of memories at a time, chosen by a tab and a filter. Load() waits for the server
 * once, and from then on each choice is served from roomMemories without another call. The button
 * handlers go through Choose(), which stores the choice in two fields; ShowChoice() then marks the
 * buttons, and ShowList() rebuilds the list, the count and the text for an empty list.
 */
#include "myroom/memories/my_room_memory_popup.h"

#include "myroom/memories/memory_rows.h"
#include "myroom/scene/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/tab_look.h"
#include "state/master/master_dao.h"

namespace {

constexpr float kSlide = 0.2f, kFadeIn = 0.2f;  // seconds; for the tab's marker, and for the list
// Indexed by TAB, so the order must be that of the enum: ALBUM is 2, and kTabs[2] is AlbumTab.
constexpr const char* kTabs[] = {"RewardStoryTab", "EventStoryTab", "AlbumTab", "MessageTab"};

}  // namespace

Task<> MyRoomMemoryPopup::Show() {
    const CloseSignal closing;
    CommonPopupManager::ShowPopup("Prefabs/Popup/MyRoom/MyRoomMemoryPopup", closing.AsCallback());
    co_await closing.Wait();
}

Task<> MyRoomMemoryPopup::Load() {
    co_await MyRoomMemoryDao::Using();
    // This part also runs after a failed call and shows whatever roomMemories holds then.
    const auto character = MasterDao::MCharaDao()->GetDto(roomMemories->charaId);
    if (character) FadeInPicture(*Host().Child("CharaInfo/CharaIcon"), character->ImgUrl());
    SetText(Host(), "CharaInfo/CharaName", roomMemories->charaName);
    SetShown(Host(), "TabPanel/MessageTab/NewIcon", roomMemories->unplayedMessageFlag == 1);
    SetShown(Host(), "TabPanel", true);
    // With 0 seconds the marker starts at its tab instead of sliding there while the popup opens.
    ShowChoice(0);
    ShowList();
}

void MyRoomMemoryPopup::Choose(TAB tab, FILTER filter) {
    // Without this check, a tap on the current tab would rebuild the same list, scroll it back and
    // repeat the fade.
    if (tab == nowSelectTab_ && filter == nowFilterButton_) return;
    nowSelectTab_ = tab;
    nowFilterButton_ = filter;
    ShowChoice(kSlide);
    ShowList();
}

void MyRoomMemoryPopup::ShowChoice(float seconds) {
    const Object& tabs = *Host().Child("TabPanel");
    // Compares pointers, not text. That works because both sides come from kTabs.
    for (const char* name : kTabs) SetTabActive(*tabs.Child(name), name == kTabs[nowSelectTab_]);
    Object& bar = *tabs.Child("TabBar");
    const Vec3 place(tabs.Child(kTabs[nowSelectTab_])->Position().x, bar.Position().y, 0);
    TweenPosition::Begin(bar, place, {.duration = seconds, .curve = Curve::EaseOut});
    // Messages have no filter. The chosen one stays in nowFilterButton_ and applies again on the
    // next tab.
    SetShown(Host(), "FilterButtonPanel", nowSelectTab_ != MESSAGE);
    SetTabActive(*Host().Child("FilterButtonPanel/AllButton"), nowFilterButton_ == ALL);
    SetTabActive(*Host().Child("FilterButtonPanel/OwnButton"), nowFilterButton_ == OWN);
}

void MyRoomMemoryPopup::ShowList() {
    const MyRoomMemoryDao& memories = roomMemories;
    Object& panel = *Host().Child("ScrollPanel");
    const MemoryRows rows(panel, nowFilterButton_ == OWN);
    switch (nowSelectTab_) {
        case REWARD:
            rows.ShowRewardStories(memories.rewardStoryList);
            ShowCount(memories.rewardStoryCount);
            break;
        case SECRET:
            // The server's count covers the whole list, but only event stories are shown, so the
            // others are subtracted. If the server says 3 of 5 and ShowEventStories() returns {1,
            // 2}, the popup shows 2/3. The same call fills the list.
            ShowCount(memories.eventStoryCount - rows.ShowEventStories(memories.eventStoryList));
            break;
        case ALBUM:
            rows.ShowAlbum(memories.albumList);
            ShowCount(memories.albumCount);
            break;
        case MESSAGE:
            rows.ShowMessages(memories.messageList);
            ShowCount({});
    }
    // IsEmpty() counts the entries, so it must be asked after the list has been filled.
    SetText(Host(), "EmptyLabel", rows.IsEmpty() ? EmptyListText() : "");
    panel.Get<ScrollView>()->ResetPosition();
    TweenAlpha::Begin(panel, 0, 1, {.duration = kFadeIn});
}

// The filter is checked before the tab: with OWN, the three tabs other than the messages share one
// text. With ALL, only the reward stories have a text.
std::string MyRoomMemoryPopup::EmptyListText() const {
    if (nowSelectTab_ == MESSAGE) return "";
    if (nowFilterButton_ == OWN) return Message::MyRoomCharaNoneItem;
    return nowSelectTab_ == REWARD ? Message::MyRoomCharaStoryAddLater : "";
}

void MyRoomMemoryPopup::ShowCount(MyRoomMemoryDao::Count count) {
    SetText(Host(), "PossessionNumber",
            nowSelectTab_ == MESSAGE ? "" : fmt::format("{}/{}", count.released, count.all));
}

static const auto type = ComponentType<MyRoomMemoryPopup>("MyRoomMemoryPopup")
                             .Method("OnRewardStoryTab", &MyRoomMemoryPopup::OnRewardStoryTab)
                             .Method("OnEventStoryTab", &MyRoomMemoryPopup::OnEventStoryTab)
                             .Method("OnAlbumTab", &MyRoomMemoryPopup::OnAlbumTab)
                             .Method("OnMessageTab", &MyRoomMemoryPopup::OnMessageTab)
                             .Method("OnAllButton", &MyRoomMemoryPopup::OnAllButton)
                             .Method("OnOwnButton", &MyRoomMemoryPopup::OnOwnButton);
