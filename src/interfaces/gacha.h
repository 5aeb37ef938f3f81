// Opens the events, in which readers send hearts and win an item for each:
//
//     Gacha::OpenEvent(seriesId);
#pragma once

namespace Gacha {

void OpenEvent(int seriesId);  // one event's page
void OpenList();               // all current events

// These two open over the current screen. `isPreview`: the item is music that the reader doesn't own but may
// listen to. `bgm`: the screen's music, which starts again afterwards. The roulette is a prize wheel that the
// reader can turn after watching a video.
void ShowItem(int itemId, bool isOwned, bool isPreview = false, std::string bgm = "");
void ShowRoulette(std::function<void()> closed = {});

}  // namespace Gacha
