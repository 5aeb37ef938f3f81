#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "storydetail/popup/story_detail_popup.h"

void StoryDetailPopup::OnFavoriteEvent() { Start(FavoriteTask()); }

// The server turns the mark that the reader saw around, and says what it is now.
Task<> StoryDetailPopup::FavoriteTask() {
    const int story = gstoryId;
    const Json::Tree data = co_await CommonWebRequest::AsynchronousAPI(
        CairnConfig::API_STORY_FAVORITE,
        {{"favorite_flag", std::to_string(favorite)}, {"gstory_id", std::to_string(story)}});
    if (!data || story != gstoryId) co_return;
    Json::Reader reply(*data, "favourite");
    reply.Optional("favorite_flag").Into(favorite);
    changeFavoriteDic[story] = favorite;
    if (favorite != 0) homeNotices->BookshelfNewFlag = true;
    SetFavorite();
}
