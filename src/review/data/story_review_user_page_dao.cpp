/*
 * Fills a reader's page from one server reply and converts its entries for display. Using copies
 * the reply without its nulls, then reads the plain fields and the three lists straight into the
 * object. ToListEntry turns a comment or a best story into the common StoryReviewListDto.
 * ImageFileName and GetBestStoryDto work on whatever the last load left in the fields.
 */
#include "review/data/story_review_user_page_dao.h"

#include "core/json/lenient_reader.h"
#include "core/net/api_paths.h"
#include "shell/calls/common_web_request.h"
#include "state/master/config.h"

// The story's ID and privateFlag aren't carried over, so a caller that needs them must keep this
// object too.
StoryReviewListDto StoryReviewUserPageReviewDto::ToListEntry() const {
    StoryReviewListDto review;
    review.reviewId = uStoryReviewId;
    review.nickname = nickname;
    review.likeFlag = likeFlag;
    review.likeCount = likeCount;
    review.spoilFlag = spoilFlag;
    review.reportStatus = reportStatus;
    review.ratingNumber = ratingNumber;
    review.editDate = editDate;
    review.reviewTitle = reviewTitle;
    review.comment = comment;
    return review;
}

// A best story has no comment ID, writer or like data, so those fields of the entry keep their
// defaults.
StoryReviewListDto StoryReviewUserPageBestStoryDto::ToListEntry() const {
    StoryReviewListDto review;
    review.spoilFlag = spoilFlag;
    review.reportStatus = reportStatus;
    review.reviewTitle = reviewTitle;
    review.comment = comment;
    return review;
}

// The fields are written after the wait for the server, so this object must outlive the call.
Task<bool> StoryReviewUserPageDao::Using(Json::Object fields) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_REVIEW_USER_PAGE, std::move(fields));
    if (!data) co_return false;
    Json::Object told;  // the reply without null values, which are treated as missing
    if (const Json::Object* members = data->if_object())
        for (const auto& [key, value] : *members)
            if (!value.is_null()) told[key] = value;

    const Json::Value page(std::move(told));
    Json::LenientReader reply(page, "review_user_page");
    reply.Optional("page_type").Into(pageType);
    reply.Optional("m_profile_image_id").Into(mProfileImageId);
    reply.Optional("image_file_name").Into(imageFileName);
    reply.Optional("nickname").Into(nickname);
    reply.Optional("private_flag").Into(privateFlag);
    reply.Optional("total_like_count").Into(totalLikeCount);
    reply.Optional("review_count").Into(reviewCount);
    reply.Optional("read_story_count").Into(readStoryCount);
    reply.Optional("read_title_count").Into(readTitleCount);
    reply.Optional("introduction").Into(introduction);
    reply.Optional("name").Into(name);
    reply.Optional("birthday").Into(birthday);
    reply.Optional("review_list_max_page").Into(reviewListMaxPage);
    reply.Optional("like_list_max_page").Into(likeListMaxPage);
    // An error in the fields above is only logged: the lists are still read, and the result is
    // still true.
    if (!reply.Ok()) Log::Info("{}", reply.Error());
    reply.Read("review_list", reviewList);
    reply.Read("best_story_list", bestStoryList);
    reply.Read("like_list", likeList);
    co_return true;
}

std::string StoryReviewUserPageDao::ImageFileName() const {
    // Unlike other pictures, the file name already contains the folder.
    return MasterDao::SetPathUrl(MasterDao::SetCacheType(MasterDao::KEY::m_profile_image,
                                                         MasterDao::SUB_KEY::image_file_name, imageFileName));
}

// If two entries share a rank, the first one wins. The pointer leads into bestStoryList, so don't
// keep it across another load.
const StoryReviewUserPageBestStoryDto* StoryReviewUserPageDao::GetBestStoryDto(int rank) const {
    const auto found = std::ranges::find(bestStoryList, rank, &StoryReviewUserPageBestStoryDto::rank);
    return found == bestStoryList.end() ? nullptr : &*found;
}
