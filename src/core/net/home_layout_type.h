// The types of the blocks on the home screen.
#pragma once

enum class E_HomeLayoutType {
    titleLayoutType = 1,
    storyLayoutType,   // a row of up to six stories
    bannerLayoutType,  // large banners
    storyWithBackgroundLayoutType,
    titleWithCaptionLayoutType,
    featureStoryLayoutType,  // tiles that open lists of stories or pages
    smallBannerLayoutType,
    bundleLayoutType,
    rankingLayoutType,
    dailyFreeLayoutType,    // characters of the day
    imageAppealLayoutType,  // banners below one another
    miniScrollBannerLayoutType,
    story2baseLayoutType,  // stories in two columns
    story2baseWithCaptionLayoutType,
    storyListLayoutType,  // stories with a description, the rating and buttons
    newLayoutType,        // a new story that one of its characters recommends, and the latest releases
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
