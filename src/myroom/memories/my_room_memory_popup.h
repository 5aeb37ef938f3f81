// A popup with the memories that the reader shares with the character of the room: stories, pictures and
// messages.
#pragma once

#include "myroom/memories/my_room_memory_dao.h"
#include "platform/ui/ui.h"

class MyRoomMemoryPopup : public Component {
public:
    // REWARD: stories that affection unlocks. SECRET: stories from events.
    enum TAB { REWARD, SECRET, ALBUM, MESSAGE };
    enum FILTER { ALL, OWN };  // OWN: without locked entries

    static Task<> Show();  // opens the popup; ends when the reader has closed it

    void OnRewardStoryTab() { Choose(REWARD, nowFilterButton_); }
    void OnEventStoryTab() { Choose(SECRET, nowFilterButton_); }
    void OnAlbumTab() { Choose(ALBUM, nowFilterButton_); }
    void OnMessageTab() { Choose(MESSAGE, nowFilterButton_); }
    void OnAllButton() { Choose(nowSelectTab_, ALL); }
    void OnOwnButton() { Choose(nowSelectTab_, OWN); }

protected:
    void OnCreate() override { Start(Load()); }

private:
    Task<> Load();                        // loads and shows the memories
    void Choose(TAB tab, FILTER filter);  // opens a tab with this filter
    void ShowChoice(float seconds);       // marks the chosen tab; `seconds`: how long the marker moves
    void ShowList();                      // shows the entries of the chosen tab
    void ShowCount(MyRoomMemoryDao::Count count);  // shows how many entries the reader has
    std::string EmptyListText() const;             // the reason that is shown for an empty list, if any

    TAB nowSelectTab_ = REWARD;
    FILTER nowFilterButton_ = ALL;  // the chosen filter
};
