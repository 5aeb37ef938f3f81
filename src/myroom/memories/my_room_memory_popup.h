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
    Task<> Load();
    void Choose(TAB tab, FILTER filter);
    void ShowChoice(float seconds);  // `seconds`: how long the tab's marker moves
    void ShowList();
    void ShowCount(MyRoomMemoryDao::Count count);
    std::string EmptyListText() const;

    TAB nowSelectTab_ = REWARD;
    FILTER nowFilterButton_ = ALL;
};
