// The types of the blocks on the home screen.
#pragma once

enum class E_HomeLayoutType {
    titleLayoutType = 1,            // series of stories
    storyLayoutType,                // a row of up to six stories
    bannerLayoutType,               // large banners
    storyWithBackgroundLayoutType,  // stories in front of a picture
    titleWithCaptionLayoutType,
    featureStoryLayoutType,  // tiles that open lists of stories or pages
    smallBannerLayoutType,
    bundleLayoutType,  // bundles of stories and items
    rankingLayoutType,
    dailyFreeLayoutType,              // characters of the day, whose stories are free
    imageAppealLayoutType,            // banners below one another
    miniScrollBannerLayoutType,       // small banners side by side, to scroll through
    story2baseLayoutType,             // stories in two columns
    story2baseWithCaptionLayoutType,  // stories in two columns, with captions and ratings
    storyListLayoutType,              // stories with a description, the rating and buttons
    newLayoutType,  // a new story that one of its characters recommends, and the latest releases
    allFreeStory,
    scenarioChoiceStory,    // stories whose chapters open over time
    pastReleaseLayoutType,  // the stories of past months
    homeRecommend,          // recommended reviews of stories
    jacket,                 // covers of stories
    image,                  // a picture with a text below it
    jacketSwPickUp,         // covers of selected stories whose chapters open over time
    jacketSw,               // covers of stories whose chapters open over time

    // Only on the new home screen.
    TOP_BANNER,          // banners above the tab with featured stories
    FREE_BANNER,         // banners above the tab with free stories
    NEW_BANNER,          // banners above the tab with new stories
    SELECT_RECOMMEND,    // stories picked for this reader
    RANKING_WEEK_CHARA,  // the characters with the most ratings this week
    NEW_RELEASE_STORY,
    CONTINUE,  // stories that the reader has begun
    SALE,
};
