/*
 * Keeps one page of reviews in `loaded`, which Using fills from the server and the other functions
 * read. To change the page or the order, call Reset, await Using, then check IsDone.
 */
#include "shared/story/story_review_list_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"
#include "state/user/reader_state.h"

namespace {

struct Page {
    bool isDone = false;
    std::vector<StoryReviewListDto> reviewList;
    int maxPage = 0;
    OwnReviewDto ownReview;
};
ReaderState<Page> loaded;

}  // namespace

Task<> StoryReviewListDao::Using(int gstoryId, int sortType, int page) {
    using enum Json::Rule;
    if (loaded->isDone) co_return;
    *loaded = {};
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_REVIEW_LIST, {{"m_gstory_id", gstoryId}, {"sort_type", sortType}, {"page", page}});
    // A failed call leaves isDone false, so the next Using tries again without a Reset.
    if (!data) co_return;
    Json::Reader reply(*data, "reviews");
    reply.Nullable("review_list", IfFits | OrBlank).Into(loaded->reviewList);
    reply.Nullable("max_page").Into(loaded->maxPage);
    reply.Nullable("my_review", OrBlank).Into(loaded->ownReview);
    if (!reply.Ok()) Log::Info("{}", reply.Error());
    loaded->isDone = true;
}

// Only clears the flag. The old reviews can still be read until the next Using empties the page.
void StoryReviewListDao::Reset() { loaded->isDone = false; }
bool StoryReviewListDao::IsDone() { return loaded->isDone; }
// Refers to the stored page, so the next load replaces the reviews behind it.
const std::vector<StoryReviewListDto>& StoryReviewListDao::ReviewList() { return loaded->reviewList; }
int StoryReviewListDao::MaxPage() { return loaded->maxPage; }
const OwnReviewDto& StoryReviewListDao::OwnReviewDic() { return loaded->ownReview; }
