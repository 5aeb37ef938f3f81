// The kinds of blocks that the home knows.
#pragma once

#include "platform/enum_names.h"

// Only the first value is set and the others count up from it: bundleLayoutType is 8, jacketSw is
// 24. A value inserted in the middle would renumber those after it. Zero has no name.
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
    newLayoutType,
    allFreeStory,
    scenarioChoiceStory,
    pastReleaseLayoutType,
    homeRecommend,
    jacket,
    image,
    jacketSwPickUp,
    jacketSw,
};
