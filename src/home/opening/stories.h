// Panels and popups that appear when the home opens: stories to read, released chapters, favourite titles and
// points.
#pragma once

#include "platform/scene/task.h"

class Component;

namespace HomeOpeningStories {

// Shows the reader's favourite titles, once in a run of the app. Then calls OpenPanels.
void OpenFavoriteTitlePopup(Component& home);
// Offers a story, then shows the points that the reader got for their last story.
void OpenPanels(Component& home);
void CloseContinueStoryPanel();             // call it on pages that need the panel's space
void ShowReleasedChapter(Component& home);  // announces a chapter for which the reader waited
// Tells the reader about new stories of titles on the bookshelf, as soon as no other popup is open.
Task<> OpenNewStoriesWhenDue();

}  // namespace HomeOpeningStories
