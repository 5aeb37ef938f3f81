// Labels and actions of the buttons in a story's list row.
#pragma once

#include "shared/story/story_action.h"
#include "state/master/stories.h"
#include "state/user/user_dao.h"

struct RowButton {
    std::string label;
    StoryAction action;
    int priceBefore = 0;  // price before the sale; 0 if there is no sale
    int price = 0;
};

struct RowButtons {
    // exchangeButton buys the story, or opens its website.
    std::optional<RowButton> readButton, exchangeButton;
    std::string waitOrSaleText;  // time until the next chapter opens, or a note about a sale
};

// A button for a story that is read on a website.
RowButton WebStoryButton(const MGstoryDto& story);
const char* WebStoryLabel(const std::string& name);  // the button's label in the story's popup

// Decides which buttons this reader gets in the story's row.
RowButtons RowButtonsFor(const MGstoryDto& story, const UserDao& user);

// True if the story has buttons in a list with all types of stories. Some stories can only be opened from
// their popup.
bool HasRowButtons(const MGstoryDto& story);
// Returns the story's buttons in a list with all types of stories.
RowButtons RowButtonsInMixedList(const MGstoryDto& story, const UserDao& user);
