// What the New tab shows: stories by the day they came out. Main thread only.
#pragma once

#include "shared/home/home_lists.h"

struct StoryInfoDto : Json::Record {
    int gstoryId = Optional("gsid");
    std::string storyReleaseDate = Optional("rd");
};

struct PastReleaseStoryInfoDto : Json::Record {  // a month
    int releaseMonth = Optional("release_month");
    std::vector<StoryInfoDto> gstoryList = Nullable("story_list", OrBlank);

    std::string_view ReleaseMonthName() const;  // in English; empty for a number that isn't a month's
};

// A new story that a character of it speaks up for.
struct HighlyRecommendInfoDto : Json::Record {
    int gstoryId = Optional("gsid");
    std::string storyReleaseDate = Optional("rd");
    std::string charaImageFileName = Optional("chara_image_file_name");
    std::string comment = Optional("chara_comment");

    std::string CharaImageUrl() const;
};

struct NewTabDao : HomeTabLists {
    // Takes the "new" object of a reply; its lists go to the home's own ones as well.
    void homeNewDataDao(const Json::Value& from);

    std::optional<HighlyRecommendInfoDto> highlyRecommendInfo;
    std::map<int, HighlyRecommendInfoDto> highlyRecommendInfoDic;  // story id -> what is said of it
    std::vector<StoryInfoDto> latestReleaseStoryList;
    std::vector<PastReleaseStoryInfoDto> pastReleaseStoryInfoList;  // month by month
    std::vector<int> newTitleList;                                  // titles that the tab can be filtered by

private:
    void Read(HomePart& reader);
};

const NewTabDao& NewTabData();
NewTabDao& EditNewTabData();
