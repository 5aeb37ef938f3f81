// The data of the Feature tab: what the editors recommend. Main thread only.
#pragma once

#include "shared/home/home_lists.h"

struct FeatureTabDao : HomeTabLists {
    // Reads the "feature" object of a reply, and adds its lists to HomeData().
    void homeFeatureDataDao(const Json::Value& feature);

    std::vector<int> selectRecommend;  // stories picked for this reader

private:
    void Read(HomeDataReader& reader);
};

const FeatureTabDao& FeatureTabData();  // empty until the home's data are loaded
FeatureTabDao& EditFeatureTabData();
