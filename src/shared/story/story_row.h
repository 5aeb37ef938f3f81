// A story's row in a list, from the layout "Parts/StoryRow". The home, title pages and story popups use it.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/row_buttons.h"
#include "state/master/master_dao.h"

// A story with its title, from the catalogue. Converts to false if either is missing: don't show the story
// then.
struct ListedStory {
    explicit ListedStory(int gstoryId);
    // Also finds hidden stories, which lists show only after the purchase.
    static ListedStory IncludingHidden(int gstoryId);
    explicit operator bool() const { return story && title; }

    Json::Shared<MGstoryDto> story;
    Json::Shared<MTitleDto> title;

private:
    explicit ListedStory(Json::Shared<MGstoryDto> known);
};

// Shows the story's name, its note and its rating.
void FillTexts(const Object& row, const MGstoryDto& story);
// Shows a short text above the story's name.
void ShowRowNote(const Object& row, const std::string& text);
// Shows the stars and the number of reviews, if this type of story can be rated.
void ShowRating(const Object& row, const MGstoryDto& story);
// Loads the story's picture and the title's logo, which is shown on top of it.
void LoadPictures(const Object& row, const ListedStory& story);

using OnRowTap = std::function<void(const StoryAction&)>;  // called with the action of the tapped button
void FillButtons(Object& row, const RowButtons& buttons, const OnRowTap& onTap);
