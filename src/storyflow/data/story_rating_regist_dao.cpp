#include "storyflow/data/story_rating_regist_dao.h"

#include "core/json/record.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<int>> StoryRatingRegistDao::Using(int gstoryId, int ratingNumber) {
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_STORY_RATING_REGIST, {{"gstory_id", gstoryId}, {"rating_number", ratingNumber}});
    if (!data) co_return std::nullopt;
    int status = 0;
    Json::Reader(*data, "story_rating_regist").Optional("rating_status").Into(status);
    co_return status;
}
