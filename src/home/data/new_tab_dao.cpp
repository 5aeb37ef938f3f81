/*
 * Keeps the data behind the New tab and fills them from the "new" object of the home's reply.
 * homeNewDataDao has Read fill the tab's own fields and lists, merges the lists into HomeData(),
 * then logs any error, which therefore doesn't stop the merge.
 */
#include "home/data/new_tab_dao.h"

#include "platform/log.h"
#include "shared/home/home_dao.h"
#include "state/user/reader_state.h"

using Json::Rule;

namespace {

ReaderState<NewTabDao> newTab;

constexpr std::string_view kMonths[] = {"January",   "February", "March",    "April",
                                        "May",       "June",     "July",     "August",
                                        "September", "October",  "November", "December"};

}  // namespace

const NewTabDao& NewTabData() { return *newTab; }
NewTabDao& EditNewTabData() { return *newTab; }

std::string_view PastReleaseStoryInfoDto::ReleaseMonthName() const {
    // The array counts from 0 and months from 1: 3 gives kMonths[2], "March", while 0 or 13 gives
    // an empty name.
    const bool isMonth = releaseMonth >= 1 && releaseMonth <= static_cast<int>(std::size(kMonths));
    return isMonth ? kMonths[releaseMonth - 1] : "";
}

std::string HighlyRecommendInfoDto::CharaImageUrl() const {
    return MasterDao::SRC_DOMAIN() + charaImageFileName;
}

void NewTabDao::homeNewDataDao(const Json::Value& from) {
    HomeDataReader reader(from, "new");
    Read(reader);
    EditHomeData().Merge(*this);
    if (!reader.Ok())
        Log::Error("ホームNEW画面データ取得失敗（インターフェースが異なる）: {}", reader.Error());
}

void NewTabDao::Read(HomeDataReader& reader) {
    HomeLists::Read(reader, "m_announce_banner_free_list");
    ReadStoryCaptions(reader, "home_caption_list");
    ReadRecords(reader, "m_scenario_choice_story_list", mHomeScenarioChoiceBannerDao);
    reader.Nullable("highly_recommend_info", Rule::OrBlank).Into(highlyRecommendInfo);
    reader.Nullable("latest_release_story_list", Rule::OrBlank).Into(latestReleaseStoryList);
    reader.Nullable("past_release_story_info", Rule::OrBlank).Into(pastReleaseStoryInfoList);
    reader.Nullable("new_title_list").Into(newTitleList);
    const auto comments = reader.Nullable("highly_recommend_info_list", Rule::OrBlank);
    // Leaves the dictionary of an earlier reply as it is. Reads added below this line would be
    // skipped as well, so put them above.
    if (!comments) return;
    std::vector<HighlyRecommendInfoDto> list;
    comments.Into(list);
    highlyRecommendInfoDic.clear();
    // If a story id occurs twice, the later entry replaces the earlier one.
    for (HighlyRecommendInfoDto& story : list)
        highlyRecommendInfoDic.insert_or_assign(story.gstoryId, std::move(story));
}
