// What the events ask of the reader's room and album. Each is bound there (platform/at_start.h); while nobody
// binds it, what leads to it is hidden.
#pragma once

#include "platform/run_state.h"

struct RoomScreens {
    std::function<std::string()> Music;  // of the room; empty: the reader wants none, nor that of events
    std::function<void(std::string url, bool canSave)> ShowPicture;
    std::function<void(std::string file, std::function<void()> closed)> PlayMusic;
    std::function<void(int charaId, int tab)> OpenCloset;  // MyRoomClosetPopup::TAB
    std::function<void()> OpenCharaList;
    std::function<void(int seriesId)> OfferBonusChance;

    bool WantsMusic() const { return !Music || !Music().empty(); }
};
inline RunState<RoomScreens> roomScreens;
