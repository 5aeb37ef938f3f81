// Opens the events in which readers pay hearts for random items.
#pragma once

namespace Gacha {

void OpenEvent(int eventId);
void OpenList();  // the list of current events

// Shows an item's details over the current screen. `isPreview`: the item is music that the reader doesn't own
// but may listen to. `bgm`: the screen's music, which starts again afterwards.
void ShowItem(int itemId, bool isOwned, bool isPreview = false, std::string bgm = "");
// Shows a prize wheel over the current screen. The reader can turn it after watching a video.
void ShowRoulette(std::function<void()> closed = {});

}  // namespace Gacha
