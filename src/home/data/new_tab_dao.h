// The data of the New tab: stories by release date. Main thread only.
#pragma once

#include "shared/home/home_lists.h"

struct StoryInfoDto : Json::Record {
    int gstoryId = Optional("gsid");
    std::string storyReleaseDate = Optional("rd");
};

struct PastReleaseStoryInfoDto : Json::Record {
    int releaseMonth = Optional("release_month");  // 1 to 12
    std::vector<StoryInfoDto> gstoryList = Nullable("story_list", OrBlank);

    std::string_view ReleaseMonthName() const;  // English name; empty if the number isn't a month
};

// A new story that one of its characters recommends.
struct HighlyRecommendInfoDto : Json::Record {
    int gstoryId = Optional("gsid");
    std::string storyReleaseDate = Optional("rd");
    std::string charaImageFileName = Optional("chara_image_file_name");
    std::string comment = Optional("chara_comment");

    std::string CharaImageUrl() const;
};

struct NewTabDao : HomeTabLists {
    // Reads the "new" object of a reply, and adds its lists to HomeData().
    void homeNewDataDao(const Json::Value& from);

    std::optional<HighlyRecommendInfoDto> highlyRecommendInfo;  // the recommended story at the top of the tab
    std::map<int, HighlyRecommendInfoDto> highlyRecommendInfoDic;  // all recommended stories, by story id
    std::vector<StoryInfoDto> latestReleaseStoryList;
    std::vector<PastReleaseStoryInfoDto> pastReleaseStoryInfoList;  // older stories, by month
    std::vector<int> newTitleList;                                  // ids of titles for the tab's filter

private:
    void Read(HomeDataReader& reader);
};

const NewTabDao& NewTabData();  // empty until the home's data are loaded
NewTabDao& EditNewTabData();
