/*
 * Picks the message for an empty list from its tab and the reason, and lays out the panel again
 * after showing or hiding its parts. The recommended stories are created only when the list of
 * bought stories has no data, and then stay in the grid for later calls.
 */
#include "bookshelf/list/empty_list.h"

#include "bookshelf/screen/bookshelf_scene_controller.h"
#include "bookshelf/texts.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/search_tag_dao.h"
#include "shared/story/recommended_story.h"
#include "shell/widgets/fill.h"

namespace Bookshelf {
namespace {

struct Texts {
    const char *label, *hint;
};

Texts TextsOf(TAB tab) {
    switch (tab) {
        case TAB::Purchased:
            return {Message::NoDataPurchased, Message::NoDataPurchasedSmall};
        case TAB::Bookmark:
            return {Message::NoDataBookmark, Message::NoDataBookmarkSmall};
        case TAB::New:
            return {Message::NoDataNew, ""};
        default:
            return {Message::NoDataReading, ""};
    }
}

// Returns whether there is anything to recommend. A grid that already has banners is left as it
// is, so repeated calls add no duplicates.
bool FillRecommended(Object& grid) {
    if (grid.ChildCount() > 0) return true;
    // IDs for which no banner can be made are skipped; if none is left, the caller hides the
    // heading too.
    for (const int id : SearchTagDao::RecommendGstoryIdList())
        if (Object* banner = MakeRecommendedStory(grid, id))
            banner->Get<Button>()->tap.Add([id] { BookshelfSceneController::Singleton()->OnTapStory(id); });
    grid.Get<Grid>()->Reposition();
    return grid.ChildCount() > 0;
}

}  // namespace

void ShowEmptyList(Object& panel, TAB tab, EmptyReason reason) {
    panel.SetShown(reason != EmptyReason::None);
    if (reason == EmptyReason::None) return;
    const bool hasNothing = reason == EmptyReason::NoData;
    const Texts texts = hasNothing ? TextsOf(tab) : Texts{Message::NotFoundStory, ""};
    SetText(panel, "Message/Label", texts.label);
    SetText(panel, "Message/SmallLabel", texts.hint);
    // FillRecommended must stay last in this condition, because it creates banners as a side
    // effect.
    const bool isRecommending =
        tab == TAB::Purchased && hasNothing && FillRecommended(*panel.Child("RecommendGrid"));
    SetText(panel, "RecommendLabel/Label", Message::RecommendLabel);
    SetShown(panel, "RecommendLabel", isRecommending);
    SetShown(panel, "RecommendGrid", isRecommending);
    panel.Get<Table>()->Reposition();
}

}  // namespace Bookshelf
