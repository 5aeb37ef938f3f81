// What follows a chapter: the next chapter or another story, with the prices.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "shell/calls/fields.h"

struct StoryEndNextDetailDto : Json::Record {
    std::string titleName = Optional("title_name");
    std::string gstoryName = Optional("gstory_name");
    int titleId = Optional("title_id");
    int gstoryId = Optional("gstory_id");
    std::string caption = Optional("caption");  // the chapter that was read, or a line about the story
    // Such as "第1話を読み終えました" ("read chapter 1"). Empty without a caption.
    std::string FinishedText() const;
    std::string thumnailFileName = Optional("thumnail_file_name");

    // Buying the whole story. Prices are in points; 0 if there is none.
    int storyExchangeFlag = Optional("story_exchange_flag");  // 0: not sold as a whole
    int point = Optional("point");
    int beforePoint = Optional("before_point");  // price before a sale
    int nextStoryPoint = Optional("next_gstory_exchange_point_number");
    int exchangeItemId = Optional("exchange_item_id");  // not used by the app

    // The next chapter
    int chapterExchangeFlag = Optional("chapter_exchange_flag");  // 0: the chapter can't be bought by itself
    int chapterPoint = Optional("chapter_point");
    int chapterExchangeItemId = Optional("chapter_exchange_item_id");
    int releaseFlag = Optional("release_flag");              // not used by the app
    std::string chapterNo = Optional("chapter_no", AsText);  // such as "第2話" (chapter 2)
    // "続き" means the rest.
    std::string ChapterText() const { return chapterNo.empty() ? "続き" : chapterNo; }
    std::int64_t scriptId = Optional("script_id");  // not used by the app
    int scenarioId = Optional("scenario_id");

    int memberFreeFlag = Optional("member_free_flag");  // 1: the member's plan includes the story
    int noSubscriptionExchangeFlag = Optional("no_subscription_exchange_flag");  // 1: plans exclude the story
    int rewardFlag = Optional("reward_flag");                            // 1: a video unlocks the story
    int chapterRewardFlag = Optional("chapter_reward_flag");             // 1: a video unlocks the chapter
    int firstExchangeStoryFlag = Optional("first_exchange_story_flag");  // not used by the app
    int beginnerItemSaleFlag = Optional("beginner_item_sale_flag");  // 1: a set for new readers is for sale

    // A time sale
    bool timeSaleFlag = Optional("time_sale_flag", AsFlag);
    std::string timeSaleLimit = Optional("sale_time_limit");         // end of the sale
    std::string timeSaleLimitNow = Optional("sale_time_limit_now");  // when the server replied
    int saleBeforePoint = Optional("sale_before_point");             // price before the time sale

    std::vector<CouponCheckDto> couponInfoList = Optional("story_coupon_list", ObjectAsList | IfFits);

    // The next story: whether its character can become a favourite, whether they are one already, and whether
    // the reader has bookmarked the story.
    bool charaFavoriteEnableFlag = Optional("chara_favorite_enable_flag", AsFlag);
    bool charaFavoriteFlag = Optional("chara_favorite_flag", AsFlag);
    bool storyBookmarkFlag = Optional("story_bookmark_flag", AsFlag);
};

namespace StoryEndNextDetailDao {

// Returns nothing if the request fails.
Task<std::optional<StoryEndNextDetailDto>> Using(Fields fields);
// Loads what follows the chapter that was just read.
Task<std::optional<StoryEndNextDetailDto>> OfNextChapter(int gstoryId);

}  // namespace StoryEndNextDetailDao
