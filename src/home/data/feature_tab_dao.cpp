/*
 * Holds the Feature tab's lists in one object per reader state, and fills it from a reply. Both
 * accessors return that same object.
 */
#include "home/data/feature_tab_dao.h"

#include "platform/log.h"
#include "shared/home/home_dao.h"
#include "state/user/reader_state.h"

namespace {
ReaderState<FeatureTabDao> feature;
}

const FeatureTabDao& FeatureTabData() { return *feature; }
FeatureTabDao& EditFeatureTabData() { return *feature; }

void FeatureTabDao::homeFeatureDataDao(const Json::Value& from) {
    HomeDataReader reader(from, "feature");
    Read(reader);
    EditHomeData().Merge(*this);
    // Errors collect in the reader and are only logged, after the merge, so they don't stop it.
    if (!reader.Ok()) Log::Error("ホーム画面データ取得失敗（インターフェースが異なる）: {}", reader.Error());
}

void FeatureTabDao::Read(HomeDataReader& reader) {
    HomeLists::Read(reader, "m_announce_banner_feature_list");
    ReadStoryCaptions(reader, "home_caption_list");
    ReadRecords(reader, "m_scenario_choice_story_list", mHomeScenarioChoiceBannerDao);
    reader.Nullable("select_recommend").Into(selectRecommend);
}
