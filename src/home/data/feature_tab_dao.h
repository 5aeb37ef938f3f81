// What the Feature tab shows: what the editors put forward. Main thread only.
#pragma once

#include "shared/home/home_lists.h"

struct FeatureTabDao : HomeTabLists {
    // Takes the "feature" object of a reply; its lists go to the home's own ones as well.
    void homeFeatureDataDao(const Json::Value& feature);

    std::vector<int> selectRecommend;  // stories picked for this reader

private:
    void Read(HomePart& reader);
};

const FeatureTabDao& FeatureTabData();
FeatureTabDao& EditFeatureTabData();
