/*
 * Sends a rating in one of two ways with the same fields: Using waits for the server's status,
 * while Send drops the result.
 */
#include "storyflow/data/story_rating_regist_dao.h"

#include "core/json/record.h"
#include "shell/calls/spend.h"
#include "shell/resident/non_cancellable.h"

namespace {

Fields Rating(int gstoryId, int ratingNumber) {
    return {{"gstory_id", gstoryId}, {"rating_number", ratingNumber}};
}

}  // namespace

Task<> StoryRatingRegistDao::Send(int gstoryId, int ratingNumber) {
    // Keeps the request running when the task of the screen being left is cancelled.
    co_await NonCancellable(CommonWebRequest::AsynchronousAPI(CairnConfig::API_STORY_RATING_REGIST,
                                                              Rating(gstoryId, ratingNumber)));
}

Task<std::optional<int>> StoryRatingRegistDao::Using(int gstoryId, int ratingNumber) {
    const Payment given = co_await CommonWebRequest::Spend(CairnConfig::API_STORY_RATING_REGIST,
                                                           Rating(gstoryId, ratingNumber));
    if (!given.data) co_return std::nullopt;
    // Stays 0 if the reply has no status, so callers can tell that from a failed request.
    int status = 0;
    Json::Reader(*given.data, "story_rating_regist").Optional("rating_status").Into(status);
    co_return status;
}
