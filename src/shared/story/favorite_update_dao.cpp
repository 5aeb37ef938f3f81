/*
 * Sends the reader's tap on a favourite to the server and passes the reply's new state on to the
 * reader's data and to the screens that show it. Using wraps Turn in NonCancellable, and Turn
 * picks the id's field from the path, makes the call and applies the reply.
 */
#include "shared/story/favorite_update_dao.h"

#include "core/json/record.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reply_processor.h"
#include "shell/header/home_notices.h"
#include "shell/resident/non_cancellable.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"

namespace {

// A path that is neither the title nor the character call is sent with "gstory_id".
const char* IdField(std::string_view path) {
    if (path == CairnConfig::API_TITLE_FAVORITE) return "title_id";
    return path == CairnConfig::API_CHARA_FAVORITE ? "chara_id" : "gstory_id";
}

Task<int> Turn(std::string path, int id, int mark) {
    const Json::Object fields{{"favorite_flag", std::to_string(mark)}, {IdField(path), std::to_string(id)}};
    // Created before the first call, so that the second one is skipped if the account changes in
    // between.
    const AccountSnapshot account;
    Json::Tree data = co_await CommonWebRequest::AsynchronousAPI(path, fields);
    // Sends the call once more. `fields` contain the old mark, so the server knows if the first call has
    // changed it.
    if (!data && !account.HasChanged()) data = co_await CommonWebRequest::AsynchronousAPI(path, fields);
    if (!data) co_return mark;
    Json::Reader reply(*data, "favorite");
    int now = mark;
    reply.Needed("favorite_flag").Into(now);
    if (path == CairnConfig::API_TITLE_FAVORITE) EditUser().titleFavoriteList[std::to_string(id)] = now;
    // Only a story with a readable reply gets further, to the bookshelf's mark and the bookmark
    // event.
    if (!reply.Ok() || path != CairnConfig::API_STORY_FAVORITE) co_return now;
    if (now != 0) homeNotices->BookshelfNewFlag = true;
    readerEvents->bookmarkChanged.Fire(id, now);
    co_return now;
}

}  // namespace

Task<int> FavoriteUpdateDao::Using(std::string path, int id, int mark) {
    return NonCancellable(Turn(std::move(path), id, mark));
}
