// What other screens may open or ask of the reader's room. What the server last said of it is in MyRoom()
// (state/user/my_room_dao.h).
#pragma once

#include "shared/rewards/closet_item.h"

namespace Room {

// Of the closet; the room's settings count the kinds of things alike. DEFAULT: the tab that was open last.
enum class TAB { DEFAULT, DRESS_TAB, COMMENT_PACK_TAB, BACKGROUND_TAB, BACKGROUNDMUSIC_TAB };

// Over the current screen: who could live there, and what a character has for it. 0: whose closet was open
// last.
void ShowCharaList();
void ShowCloset(int charaId, TAB tab = TAB::DEFAULT);

// Something for the room, for points or with its bundle. `closed` runs when the reader is back, whatever they
// have bought.
void ShowExchangeOffer(const ClosetItemDto& item, TAB tab, std::function<void()> closed);

// Plays of an event that come with a monthly plan.
void ShowBonusChance(int gachaSeriesId);

}  // namespace Room
