/*
 * Opens the story popup through the popup manager; both other entry points lead to Show.
 */
#include "storydetail/storydetail.h"

#include "shell/popups/common_popup_manager.h"

void StoryDetail::Show(int) { CommonPopupManager::ShowPopup(CairnConfig::POPUP_STORY_DETAIL); }
void StoryDetail::ShowFromBookshelf(int gstoryId) { Show(gstoryId); }
void StoryDetail::ShowFromCampaign(int gstoryId) { Show(gstoryId); }
