// What other screens may ask of the home. What the server last said of it is in HomeData()
// (shared/home/home_dao.h), which HomeCommonDao fetches.
#pragma once

#include "platform/scene/task.h"

namespace Home {

// Nothing happens while another screen is open.
void OnSelectTab(int tabId);
void ResetHomeTab();          // a story was unlocked: the tab in view is built anew
void RemakeHomeFreeLayout();  // the free stories have changed
Task<> Reload();              // a story stands otherwise than the tab in view says: the server is asked again
void ShowReleasedChapter();   // one that the reader has waited for: the home's reply names it once
void SetIconButton();         // so have the offers that have a round button
void RepositionIconGroup();   // one of these buttons was hidden
void ShowMarks();             // what the marks at the tabs tell of has been looked at

// The reader wants to read the story later, or no more.
void TakeFavorite(int gstoryId, int mark);

}  // namespace Home
