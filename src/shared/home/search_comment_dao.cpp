/*
 * Keeps two lists of reviews per reader and fills both from one server reply. Using returns at
 * once while isDone is set. The getters return references to the stored lists, so callers await
 * Using first and then read them.
 */
#include "shared/home/search_comment_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"
#include "state/user/reader_state.h"

namespace {

struct Reviews {
    bool isDone = false;
    std::vector<LatestReviewListDto> latest;
    std::vector<RecommendReviewListDto> recommended;
};
ReaderState<Reviews> reviews;

}  // namespace

Task<> SearchCommentDao::Using() {
    if (reviews->isDone) co_return;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_REVIEW_SEARCH);
    // Without a reply isDone stays false and the old lists remain, so the next Using asks again.
    if (!data) co_return;
    reviews->latest = Json::ValidRecords<LatestReviewListDto>(*data, "latest_review_list");
    reviews->recommended = Json::ValidRecords<RecommendReviewListDto>(*data, "recommend_review_list");
    reviews->isDone = true;
}

// Leaves the lists in place; they can still be read until the next reply replaces them.
void SearchCommentDao::Reset() { reviews->isDone = false; }

const std::vector<LatestReviewListDto>& SearchCommentDao::LatestReviewList() { return reviews->latest; }
const std::vector<RecommendReviewListDto>& SearchCommentDao::RecommendReviewList() {
    return reviews->recommended;
}

Task<> SearchCommentDao::AddHistory(int gstoryId, int storyReviewId, int reviewGetType) {
    co_await CommonWebRequest::Api(CairnConfig::API_REVIEW_HISTORY, {{"m_gstory_id", gstoryId},
                                                                     {"u_story_review_id", storyReviewId},
                                                                     {"review_get_type", reviewGetType}});
}
