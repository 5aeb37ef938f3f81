/*
 * Builds the grid of a story's album and opens the items in it. SetAlbumTab replaces all cells at
 * each call, and released items get a tap that leads to OpenAlbumItem.
 */
#include "interfaces/myroom.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/widgets/fill.h"
#include "storydetail/popup/story_detail_popup.h"

// Items that the reader doesn't have yet can't be opened.
void StoryDetailPopup::SetAlbumTab() {
    Object& tab = Section("AlbumTab");
    Object& grid = *tab.Child("AlbumButtons");
    grid.DestroyChildren();
    const auto& items = Detail().albumInfoList;
    tab.SetShown(!items.empty());
    for (const AlbumInfoDto& item : items) {
        Object& cell = *tab.Child("AlbumButtonBase")->Get<Template>()->Make(&grid);
        // Padded so that names sort like numbers: 2 becomes "02", which comes before "10".
        cell.SetName(fmt::format("{:0>2}", item.sortNo));
        SetShown(cell, "GradationSprite", false);
        Album::FillItem(cell, item);
        // The item is copied, because the tap comes long after this loop.
        if (item.releaseFlag) cell.Get<Button>()->tap.Set([this, item] { OpenAlbumItem(item); });
    }
    grid.Get<Grid>()->Reposition();
    tab.Get<Table>()->Reposition();
}

void StoryDetailPopup::OpenAlbumItem(const AlbumInfoDto& item) {
    if (item.IsFilm()) {
        Album::PlayFilm(item, Detail().gstoryInfo->titleId, gstoryId);
    } else if (item.touchVoiceInfoList.empty()) {
        // Reached only by items that aren't films. Without touch voices the picture is shown
        // alone.
        Album::ShowPicture(item.DownloadFileName(), true);
    } else {
        Album::ShowTouchVoices(item.DownloadFileName(), item.touchVoiceInfoList);
    }
}
