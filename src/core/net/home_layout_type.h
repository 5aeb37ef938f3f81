// The types of the blocks on the home screen.
#pragma once

enum class E_HomeLayoutType {
    titleLayoutType = 1,
    storyLayoutType,
    bannerLayoutType,
    storyWithBackgroundLayoutType,
    titleWithCaptionLayoutType,
    featureStoryLayoutType,
    smallBannerLayoutType,
    bundleLayoutType,
    rankingLayoutType,
    dailyFreeLayoutType,
    imageAppealLayoutType,
    miniScrollBannerLayoutType,
    story2baseLayoutType,
    story2baseWithCaptionLayoutType,
    storyListLayoutType,
    newLayoutType,  // recommended stories
    allFreeStory,
    scenarioChoiceStory,
    pastReleaseLayoutType,
    homeRecommend,
    jacket,  // covers of stories
    image,
    jacketSwPickUp,  // covers of selected stories that are released over time
    jacketSw,        // covers of stories that are released over time

    // Only on the newer home screen. The first three are above its tabs.
    TOP_BANNER,
    FREE_BANNER,
    NEW_BANNER,
    SELECT_RECOMMEND,
    RANKING_WEEK_CHARA,
    NEW_RELEASE_STORY,
    CONTINUE,
    SALE,
};
