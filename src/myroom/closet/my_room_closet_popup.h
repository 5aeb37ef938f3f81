// The closet of a character: their clothes and comments, and the room's background and music.
// Room::ShowCloset opens it.
#pragma once

#include "core/storage/session_data_key.h"
#include "myroom/closet/closet_choice.h"
#include "platform/ui/ui.h"

class MyRoomClosetPopup : public Component {
public:
    void ShowClosetPopup(int charaId, Room::TAB tab);  // loads the character's items and opens the tab

    void OnTab(int tab) { ChangeTab(static_cast<Room::TAB>(tab)); }
    void OnAllButton() { OnFilterTabContents(FILTER::ALL); }
    void OnOwnButton() { OnFilterTabContents(FILTER::OWN); }
    void onComfirmPopup() { Start(ConfirmAndSave()); }  // asks, then saves the choices
    void OnCloseButton();

protected:
    void OnUpdate() override;

private:
    enum class FILTER { ALL, OWN };  // OWN: only the reader's items

    Task<> StartTask(Room::TAB tab);                    // loads the closet, then opens this tab
    void ChangeTab(Room::TAB tab);                      // opens the tab, unless it is open already
    void Rebuild(Room::TAB tab);                        // removes all choices, and creates the items again
    void OnFilterTabContents(FILTER filter);            // shows all items, or only the reader's
    void ShowFilter() const;                            // shows which filter is chosen
    Object& Page(Room::TAB tab) const;                  // parent of the tab's items
    void CreateClosetTabContainer(Room::TAB tab);       // creates the tab's items, unless they exist
    void CreateClosetItem(std::size_t index);           // `index`: the item's place in the tab's list
    void OnSelectItem(const ClosetItemDto& item);       // chooses the item, or removes it from the choice
    void ShowPicks();                                   // marks the chosen items
    void OpenExchangePopup(const ClosetItemDto& item);  // offers the item for points
    Task<> ConfirmAndSave();

    int closetCharaId_ = 0;
    int points_ = 0;  // the reader's points when the closet was loaded
    MyRoomClosetDao closet_;
    ClosetChoice choice_;
    Room::TAB nowSelectTab_ = Room::TAB::DEFAULT;  // DEFAULT: no tab is open yet
    FILTER nowFilterButton_ = FILTER::ALL;         // the chosen filter
};

namespace SessionDataKey {
inline constexpr SessionKey<Room::TAB> MYROOM_CLOSET_SELECT_TAB;  // tab with which the closet opens next time
}  // namespace SessionDataKey
