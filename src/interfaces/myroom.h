// What other screens may open of the reader's room and album. What the server last said of the room is in
// MyRoom() (state/user/my_room_dao.h).
#pragma once

#include "shared/rewards/closet_item.h"
#include "shared/story/album_item.h"

class Object;

namespace Room {

// Of the closet; the room's settings count the kinds of things alike. DEFAULT: the tab that was open last.
enum class TAB { DEFAULT, DRESS_TAB, COMMENT_PACK_TAB, BACKGROUND_TAB, BACKGROUNDMUSIC_TAB };

// Over the current screen: who could live there, and what a character has for it.
void ShowCharaList();
void ShowCloset(int charaId, TAB tab = TAB::DEFAULT);

// Something for the room, for points or with its bundle. `closed` runs when the reader is back, whatever they
// have bought.
void ShowExchangeOffer(const ClosetItemDto& item, TAB tab, std::function<void()> closed);

// Plays of an event that come with a monthly plan.
void ShowBonusChance(int gachaSeriesId);

}  // namespace Room

// A thing for the room in a grid: the layout "Parts/ClosetCell".
namespace ClosetCell {

// `bgm`: the screen's own music, which begins again when another piece has been heard.
void Fill(Object& cell, const ClosetItemDto& item, Room::TAB tab, const std::string& bgm = "");

// All about it. DIRECTORY_TYPE can be heard before it is bought.
void ShowInfo(const ClosetItemDto& item, Room::TAB tab, const std::string& bgm = "");

}  // namespace ClosetCell

// Pictures to be looked at and saved, voices, music.
namespace Album {

// In a copy of the layout "Popup/Album/Picture": what it shows, or a lock.
void FillItem(const Object& cell, const AlbumItemDto& item);

// A film leads back to the present screen, and there to the story's popup.
void PlayFilm(const AlbumItemDto& film, int titleId, int gstoryId);
// Over the current screen, by its address.
void ShowPicture(const std::string& url, bool canSave);
void ShowTouchVoices(const std::string& url, const std::vector<TouchVoiceInfoDto>& voices);

// Until the reader closes it, by its path on the content server. Then it is silent, unless `closed` begins
// other music.
enum class DIRECTORY_TYPE { DEFAULT, MYROOM };
void PlayMusic(const std::string& path, DIRECTORY_TYPE kind, std::function<void()> closed = {});

}  // namespace Album
