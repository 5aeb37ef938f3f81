// The closet of a character: their clothes and comments, and the room's background and music.
// Room::ShowCloset opens it.
#pragma once

#include "core/storage/session_data_key.h"
#include "myroom/closet/closet_choice.h"
#include "platform/ui/ui.h"

class MyRoomClosetPopup : public Component {
public:
    void ShowClosetPopup(int charaId, Room::TAB tab);

    void OnTab(int tab) { ChangeTab(static_cast<Room::TAB>(tab)); }
    void OnAllButton() { OnFilterTabContents(FILTER::ALL); }
    void OnOwnButton() { OnFilterTabContents(FILTER::OWN); }
    void onComfirmPopup() { Start(ConfirmAndSave()); }
    void OnCloseButton();

protected:
    void OnUpdate() override;

private:
    enum class FILTER { ALL, OWN };

    Task<> StartTask(Room::TAB tab);
    void ChangeTab(Room::TAB tab);
    void Rebuild(Room::TAB tab);  // removes all choices, and creates the items again
    void OnFilterTabContents(FILTER filter);
    void ShowFilter() const;
    Object& Page(Room::TAB tab) const;
    void CreateClosetTabContainer(Room::TAB tab);
    void CreateClosetItem(std::size_t index);
    void OnSelectItem(const ClosetItemDto& item);
    void ShowPicks();
    void OpenExchangePopup(const ClosetItemDto& item);
    Task<> ConfirmAndSave();

    int closetCharaId_ = 0;
    int points_ = 0;  // the reader's points when the closet was loaded
    MyRoomClosetDao closet_;
    ClosetChoice choice_;
    Room::TAB nowSelectTab_ = Room::TAB::DEFAULT;  // DEFAULT: no tab is open yet
    FILTER nowFilterButton_ = FILTER::ALL;
};

namespace SessionDataKey {
inline constexpr SessionKey<Room::TAB> MYROOM_CLOSET_SELECT_TAB;  // tab with which the closet opens next time
}  // namespace SessionDataKey
