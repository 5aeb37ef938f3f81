// The way to the events: readers send hearts, and each heart brings something back.
//
//     Gacha::OpenEvent(seriesId);
#pragma once

namespace Gacha {

void OpenEvent(int seriesId);  // the page of one
void OpenList();               // all that run now

// Over the current screen: an item by its id, and the prize wheel behind a rewarded video. `isPreview`: of
// music that the reader may hear but doesn't have. `bgm`: begins again when a piece of music has been heard.
void ShowItem(int itemId, bool isOwned, bool isPreview = false, std::string bgm = "");
void ShowRoulette(std::function<void()> closed = {});

}  // namespace Gacha
