// The titles, stories and characters with the most or the best ratings, by week and month:
//
//     co_await RankingTabDao::Using();
//     const auto characters = RankingTabDao::Rankings().GetDtoListTypeChara(RankingDao::RANGE_WEEK);
#pragma once

#include "platform/scene/task.h"
#include "shared/home/home_records.h"

// The story that is shown for a character.
struct RankingCharaStoryDto : Json::Record {
    int charaId = Needed("chid");
    int storyId = Needed("gsid");
};

struct RankingStoryCaptionDto : Json::Record {
    int storyId = Needed("gsid");
    std::string caption = Needed("cptn");
};

struct RankingDao {
    static constexpr int RANGE_WEEK = 1, RANGE_MONTH = 2;
    // Contents of the rankings.
    static constexpr int SUMMARY_TITLE = 1, SUMMARY_CHARA = 2, SUMMARY_STORY = 3;
    using List = std::vector<RankingDto>;

    List rankings;  // the entries of all rankings
    std::vector<RankingCharaStoryDto> charaStories;
    std::vector<RankingStoryCaptionDto> captions;

    // Returns the entries of a ranking, unsorted.
    List GetDtoList(int rangeType, int summaryType) const;
    List GetDtoListTypeTitle(int rangeType) const { return GetDtoList(rangeType, SUMMARY_TITLE); }
    List GetDtoListTypeChara(int rangeType) const { return GetDtoList(rangeType, SUMMARY_CHARA); }
    List GetDtoListTypeStory(int rangeType) const { return GetDtoList(rangeType, SUMMARY_STORY); }
    int GetCharaStory(int charaId) const;            // id of the story to open for a character; 0 for none
    std::string GetStoryCaption(int storyId) const;  // the text below the story's name; "" for none

    // Whether `a` ranks above `b`: by the number of ratings, or by their average.
    static bool CompareCount(const RankingDto& a, const RankingDto& b);
    static bool CompareAverage(const RankingDto& a, const RankingDto& b);
};

// Loads the rankings and keeps them for the home.
namespace RankingTabDao {

Task<> Using();
void Reset();                  // marks the rankings as outdated: the next Using replaces them
const RankingDao& Rankings();  // empty until they are loaded

}  // namespace RankingTabDao
