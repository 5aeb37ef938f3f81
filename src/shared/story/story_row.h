// A story's row in a list, from the layout "Parts/StoryRow": the home, a title's page and the popup of a
// story have them.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/row_buttons.h"
#include "state/master/master_dao.h"

// A story of the catalogue with its title. False where either is missing: it isn't shown then.
struct ListedStory {
    explicit ListedStory(int gstoryId);
    static ListedStory Any(int gstoryId);  // also one that no list shows until it is bought
    explicit operator bool() const { return story && title; }

    Json::Shared<MGstoryDto> story;
    Json::Shared<MTitleDto> title;

private:
    explicit ListedStory(Json::Shared<MGstoryDto> known);
};

void FillTexts(const Object& row, const MGstoryDto& story);
void ShowRowNote(const Object& row,
                 const std::string& text);  // above the name, where the story describes itself
void ShowRating(const Object& row, const MGstoryDto& story);  // the stars and their number; some have none
// The jacket of a row: the story's picture fades in, and the title's lettering comes on it.
void LoadJacket(const Object& row, const ListedStory& story);

using OnRowTap = std::function<void(const StoryAction&)>;
void FillButtons(Object& row, const RowButtons& buttons, const OnRowTap& onTap);
