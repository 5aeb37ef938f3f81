/*
 * Sends the story's id and current mark to the server, takes over the mark that comes back and
 * calls ShowBookmark.
 */
#include "core/net/cairn_config.h"
#include "shared/story/favorite_update_dao.h"
#include "storydetail/popup/story_popup.h"

void StoryPopup::OnFavoriteEvent() { StartOnce(FavoriteTask()); }

Task<> StoryPopup::FavoriteTask() {
    // Kept for the comparison below, since gstoryId can change while the request runs.
    const int story = gstoryId;
    const int mark = co_await FavoriteUpdateDao::Using(CairnConfig::API_STORY_FAVORITE, story, favorite);
    if (story != gstoryId) co_return;  // the popup shows another story now
    favorite = mark;
    ShowBookmark();
}
