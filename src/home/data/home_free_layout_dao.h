// The data of the Free tab: stories that cost nothing. Main thread only.
#pragma once

#include "shared/home/home_lists.h"

struct HomeFreeLayoutDao : HomeTabLists {
    // Reads the "free" object of a reply, and adds its lists to HomeData().
    void homeFreeDataDao(const Json::Value& free);

    // Stories for some types of blocks. Null until a reply contains them.
    std::shared_ptr<MHomeLayoutBannerDao> mHomeFreeStoryBannerDao;  // completely free stories
    // Stories whose chapters open over time. mFreeSwPickUpDao: a selection; mFreeSwDao: all of them.
    std::shared_ptr<MHomeLayoutBannerDao> mFreeSwPickUpDao, mFreeSwDao;

    std::string dailyFreeHelpUrl, scenarioChoiceHelpUrl, freeStoryHelpUrl;

    // The URL of the daily character's picture. `isNew`: the character has changed.
    std::string GetDailyFreeMeetImage(bool isNew) const;

private:
    void Read(HomeDataReader& reader);

    std::string dailyFreeImageOn_, dailyFreeImageOff_;
};

const HomeFreeLayoutDao& HomeFreeData();  // empty until the home's data are loaded
HomeFreeLayoutDao& EditHomeFreeData();
