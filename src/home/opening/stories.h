// What the home offers to read when everything else is closed: one story at most, then the points of the last
// one.
#pragma once

#include "platform/scene/task.h"

class Component;

namespace WelcomeStories {

void OpenFavoriteTitlePopup(Component& home);  // the reader's titles, once in a run; the panels follow
void OpenPanels(Component& home);
void CloseStoryPanel();                     // another page needs its room
void ShowReleasedChapter(Component& home);  // one that the reader has waited for
Task<> OpenNewStoriesWhenDue();             // of the titles on the bookshelf, once nothing else is open

}  // namespace WelcomeStories
