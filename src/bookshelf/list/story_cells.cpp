#include "bookshelf/list/story_cells.h"

#include "bookshelf/screen/bookshelf_scene_controller.h"
#include "shared/story/story_row.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"

namespace Bookshelf {
namespace {

// Returns the stored data of a bought story in the form of a catalogue entry, without marks and ratings.
MGstoryDto Stored(const ShelfStory& story) {
    MGstoryDto dto;
    dto.gstoryId = story.gstoryId;
    dto.name = story.name;
    dto.detail = story.detail;
    dto.storyType = MGstoryDao::TYPE_CAPITALIZATION;
    return dto;
}

// Returns the buttons in a story's row. Bought stories have a button to read them, except for types of
// stories that open only from their popup.
RowButtons ButtonsOf(const MGstoryDto* known, TAB tab) {
    if (tab != TAB::Purchased) return known ? RowButtonsInMixedList(*known, User()) : RowButtons{};
    if (known && (!HasRowButtons(*known) || known->storyType == MGstoryDao::TYPE_WEB)) return {};
    return {.readButton = RowButton{.label = Message::Read, .action = StoryTap::Continue{}}};
}

void OpenOnTap(const Object& cell, int gstoryId) {
    cell.Get<Button>()->tap.Add([gstoryId] { BookshelfSceneController::Singleton()->OnTapStory(gstoryId); });
}

std::string PictureOf(const ShelfStory& story) {
    const auto known = MasterDao::MGstoryDao()->GetDto(story.gstoryId);
    return known ? known->ImgUrl() : story.imageUrl;
}

}  // namespace

void FillRow(Object& row, const ShelfStory& story, TAB tab) {
    const auto known = MasterDao::MGstoryDao()->GetDto(story.gstoryId);
    const MGstoryDto dto = known && tab != TAB::Purchased ? *known : Stored(story);
    FillTexts(row, dto);
    SetText(row, "CaptionLabel", story.caption);
    RowButtons buttons = ButtonsOf(known.get(), tab);
    if (dto.HasChoiceSale()) buttons.waitOrSaleText = Message::SwoonpickSaleText;
    FillButtons(row, buttons, [id = story.gstoryId](const StoryAction& action) {
        auto& shelf = *BookshelfSceneController::Singleton();
        shelf.Start(shelf.RunAction(action, id));
    });
    ShowNamedJacket(*row.Child("Jacket"), PictureOf(story), story.title->name, *story.title);
    OpenOnTap(row, story.gstoryId);
}

void FillTile(Object& tile, const ShelfStory& story) {
    SetText(tile, "Text", story.name);
    ShowJacket(*tile.Child("Jacket"), PictureOf(story), story.title->ImgUrl(), story.title->bgColor1);
    OpenOnTap(tile, story.gstoryId);
}

}  // namespace Bookshelf
