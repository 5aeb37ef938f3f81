// What other screens may ask of the home. What the server last said of it is in HomeData()
// (shared/home/home_dao.h), which HomeCommonDao fetches.
#pragma once

namespace Home {

// Nothing happens while another screen is open.
void RemakeHomeFreeLayout();  // the free stories have changed
void SetIconButton();         // so have the offers that have a round button
void ShowReleasedChapter();   // one that the reader has waited for: the home's reply names it once
void ShowMarks();             // what the marks at the tabs tell of has been looked at

}  // namespace Home
