// What the Free tab shows: stories that cost nothing. Main thread only.
#pragma once

#include "shared/home/home_lists.h"

struct HomeFreeLayoutDao : HomeTabLists {
    // Takes the "free" object of a reply; its lists go to the home's own ones as well.
    void homeFreeDataDao(const Json::Value& free);

    // Stories of some types of blocks. Null until a reply has brought them.
    std::shared_ptr<MHomeLayoutBannerDao> mHomeFreeStoryBannerDao;  // free as a whole
    std::shared_ptr<MHomeLayoutBannerDao> mFreeSwPickUpDao, mFreeSwDao;

    // Addresses of help pages.
    std::string dailyFreeHelpUrl, scenarioChoiceHelpUrl, freeStoryHelpUrl;

    // Of the characters who give a free chapter each day; `isNew`: this one has changed.
    std::string GetDailyFreeMeetImage(bool isNew) const;

private:
    void Read(HomePart& reader);

    std::string dailyFreeImageOn_, dailyFreeImageOff_;
};

const HomeFreeLayoutDao& HomeFreeData();
HomeFreeLayoutDao& EditHomeFreeData();
