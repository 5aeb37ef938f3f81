/*
 * Requests one story's details and reads the reply into a new object, which is handed out only
 * after reading has succeeded. Callers therefore get either a filled StoryDetailRef or an empty
 * one, and an object that is already in use isn't touched by a later load. The lookups search the
 * lists of that object.
 */
#include "storydetail/data/story_detail_dao.h"

#include "platform/log.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

// Returns the first record whose member kId equals the id, or null. The pointer leads into the
// vector, so it is valid only as long as the vector lives and isn't changed.
template <auto kId, class Dto>
const Dto* FindById(const std::vector<Dto>& records, int id) {
    const auto found = std::ranges::find(records, id, kId);
    return found == records.end() ? nullptr : &*found;
}

}  // namespace

Task<StoryDetailRef> StoryDetailDao::Using(int gstoryId) {
    const Json::Tree data = co_await CommonWebRequest::Api(
        CairnConfig::API_STORY_DETAIL, {{"gstory_id", gstoryId}, {"reward_chapter_appli_flag", 1}});
    // Without a reply the caller gets an empty ref, and the error scene below is left to replies
    // that arrived but couldn't be read.
    if (!data) co_return StoryDetailRef();
    const auto detail = std::make_shared<StoryDetailDao>();
    if (detail->Read(*data)) co_return StoryDetailRef(detail);
    co_await CommonSceneManager::ErrorScene();
    co_await Seconds{1};
    co_return StoryDetailRef();
}

bool StoryDetailDao::Read(const Json::Value& data) {
    using enum Json::Rule;
    // A reply that isn't an object counts as read, so Using returns a detail whose gstoryInfo is
    // unset; callers have to check for that as well as for an empty ref.
    if (!data.is_object()) return true;  // nothing to tell
    Json::Reader reply(data, "story detail");
    reply.Nullable("gstory_info", OrBlank).Into(gstoryInfo);
    reply.Nullable("image_file_list", AsText | NotNull).Into(gstoryImageList);
    reply.Nullable("story_chart_list", IfFits | OrBlank).Into(gstoryChartList);
    reply.Nullable("appeal_text").Into(appealText);
    reply.Nullable("sw_possession_status").Into(swPossessionStatus);
    reply.Nullable("special_item_info", OrBlank).Into(specialItemInfo);
    reply.Nullable("album_info", Members | IfFits).Into(albumInfoList);
    reply.Nullable("chapter_info", Members).Into(chapterInfoList);
    reply.Nullable("continue_info").Into(continueInfo);
    reply.Nullable("play_limit_info").Into(playLimitInfo);
    reply.Nullable("chapter_play_limit_info").Into(chapterPlayLimitInfo);
    reply.Nullable("choice_story_multi_end_flag").Into(choiceStoryMultiEndFlag);
    reply.Nullable("bundle_info").Into(storyBundleInfo);
    reply.Nullable("review_list", IfFits | OrBlank).Into(reviewList);
    reply.Nullable("review_total_number").Into(reviewTotalNumber);
    reply.Nullable("best_story_rank").Into(bestStoryRank);
    reply.Nullable("gift_info", IfFits).Into(giftInfo);
    reply.Nullable("story_coupon_list", Members | IfFits).Into(couponInfoList);
    reply.Nullable("sw_coupon_flag").Into(couponSwFlag);
    reply.Nullable("multiend_set_list", IfFits).Into(multiendInfoList);
    if (!reply.Ok()) Log::Error("{}", reply.Error());
    return reply.Ok();
}

const ChapterInfoDto* StoryDetailDao::GetChapterInfoDto(int chapterId) const {
    return FindById<&ChapterInfoDto::chapterId>(chapterInfoList, chapterId);
}

const CouponInfoDto* StoryDetailDao::GetCouponInfoDto(int itemId) const {
    return FindById<&CouponInfoDto::mGetItemId>(couponInfoList, itemId);
}

const TimeReleaseDto* StoryDetailDao::TimeRelease() const {
    // If the reply holds both kinds of waiting times, playLimitInfo wins.
    if (playLimitInfo) return &*playLimitInfo;
    return chapterPlayLimitInfo ? &*chapterPlayLimitInfo : nullptr;
}
