// Opens the popups of the reader's room, and pictures, films and music of their album. The room's data is in
// MyRoom() (state/user/my_room_dao.h).
#pragma once

#include "shared/rewards/closet_item.h"
#include "shared/story/album_item.h"

class Object;

namespace Room {

// Tabs of the closet. The room's settings use the same numbers for the types of items. DEFAULT: the tab that
// was open last. COMMENT_PACK_TAB: sets of lines that a character says.
enum class TAB { DEFAULT, DRESS_TAB, COMMENT_PACK_TAB, BACKGROUND_TAB, BACKGROUNDMUSIC_TAB };

void ShowCharaList();
// Whether the reader has unlocked the character. False if ShowCharaList hasn't loaded the list yet.
bool IsUnlocked(int charaId);
void ShowCloset(int charaId, TAB tab = TAB::DEFAULT);

// Offers an item for the room, for points or as part of its bundle. If the reader chooses points, `closed` is
// called when they return, whether or not they bought the item.
void ShowExchangeOffer(const ClosetItemDto& item, TAB tab, std::function<void()> closed);

void OfferPlanForMorePlays(int gachaSeriesId);

}  // namespace Room

// A cell that shows an item for the room, in the layout "Parts/ClosetCell".
namespace ClosetCell {

// `bgm`: the screen's own music, which starts again after the reader has listened to the item's.
void Fill(Object& cell, const ClosetItemDto& item, Room::TAB tab, const std::string& bgm = "");

// Shows the item's details. The reader can listen to music before they buy it.
void ShowInfo(const ClosetItemDto& item, Room::TAB tab, const std::string& bgm = "");

}  // namespace ClosetCell

// Pictures to look at and save, films, voices and music.
namespace Album {

// Shows an item in `cell`, which has the layout "Popup/Album/Picture". If the reader doesn't have the item,
// the cell shows a lock.
void FillItem(const Object& cell, const AlbumItemDto& item);

// After the film, the current screen opens again, with the story's popup.
void PlayFilm(const AlbumItemDto& film, int titleId, int gstoryId);
void ShowPicture(const std::string& url, bool canSave);
// Shows a picture that speaks when the reader touches it.
void ShowTouchVoices(const std::string& url, const std::vector<TouchVoiceInfoDto>& voices);

// The cache folder in which a music file is kept.
enum class DIRECTORY_TYPE { DEFAULT, MYROOM };
// Plays music until the reader closes the popup. Then there is silence, unless `closed` starts other music.
// `path` is the file on the content server.
void PlayMusic(const std::string& path, DIRECTORY_TYPE kind, std::function<void()> closed = {});

}  // namespace Album
