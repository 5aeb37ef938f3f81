// Panels and popups of the home that offer stories to read. They open when all others are closed.
#pragma once

#include "platform/scene/task.h"

class Component;

namespace WelcomeStories {

void OpenFavoriteTitlePopup(Component& home);  // favourite titles, once in a run; then the panels
void OpenPanels(Component& home);
void CloseStoryPanel();                     // for pages that need its space
void ShowReleasedChapter(Component& home);  // a chapter for which the reader waited
Task<> OpenNewStoriesWhenDue();             // of titles on the bookshelf; waits until no popup is open

}  // namespace WelcomeStories
