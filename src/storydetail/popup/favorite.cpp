#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "storydetail/popup/story_popup.h"

void StoryPopup::OnFavoriteEvent() {
    if (!std::exchange(isChangingFavorite_, true)) Start(FavoriteTask());
}

// The server turns the mark that the reader saw around, and says what it is now.
Task<> StoryPopup::FavoriteTask() {
    const int story = gstoryId;
    const Json::Tree data = co_await CommonWebRequest::AsynchronousAPI(
        CairnConfig::API_STORY_FAVORITE,
        {{"favorite_flag", std::to_string(favorite)}, {"gstory_id", std::to_string(story)}});
    isChangingFavorite_ = false;
    if (!data) co_return;
    Json::Reader reply(*data, "favourite");
    int mark = 0;
    reply.Needed("favorite_flag").Into(mark);
    if (!reply.Ok()) co_return;
    changeFavoriteDic[story] = mark;
    if (mark != 0) homeNotices->BookshelfNewFlag = true;
    if (story != gstoryId) co_return;  // the popup shows another one by now
    favorite = mark;
    SetFavorite();
}
