/*
 * Keeps the data behind the Free tab and fills them from the "free" object of the home's reply.
 * homeFreeDataDao reads the object into the one instance held here, merges the lists into
 * HomeData(), and only then logs what couldn't be read, so an error doesn't stop the merge.
 */
#include "home/data/home_free_layout_dao.h"

#include "platform/log.h"
#include "shared/home/home_dao.h"
#include "state/user/reader_state.h"

using Json::Rule;

namespace {

ReaderState<HomeFreeLayoutDao> homeFree;

}  // namespace

const HomeFreeLayoutDao& HomeFreeData() { return *homeFree; }
HomeFreeLayoutDao& EditHomeFreeData() { return *homeFree; }

void HomeFreeLayoutDao::homeFreeDataDao(const Json::Value& free) {
    HomeDataReader reader(free, "free");
    Read(reader);
    // Needs the lists that Read has just filled, so the two calls can't be swapped.
    EditHomeData().Merge(*this);
    if (!reader.Ok())
        Log::Error("ホームNEW画面データ取得失敗（インターフェースが異なる）: {}", reader.Error());
}

void HomeFreeLayoutDao::Read(HomeDataReader& reader) {
    HomeLists::Read(reader, "m_announce_banner_free_list", "m_home_layout_banner_free_list");
    ReadStoryCaptions(reader, "feature_caption_list");
    ReadRecords(reader, "m_all_free_story_list", mHomeFreeStoryBannerDao);
    ReadStoryCaptions(reader, "m_all_free_story_caption_list");
    ReadRecords(reader, "m_scenario_choice_story_list", mHomeScenarioChoiceBannerDao);
    ReadStoryCaptions(reader, "m_scenario_choice_story_caption_list");
    ReadRecords(reader, "sw_pick_up_list", mFreeSwPickUpDao);
    ReadRecords(reader, "sw_list", mFreeSwDao);
    Json::Reader pictures = reader.ReaderFor("m_home_daily_free", Rule::IfFits);
    pictures.Nullable("daily_free_image_on").Into(dailyFreeImageOn_);
    pictures.Nullable("daily_free_image_off").Into(dailyFreeImageOff_);
    reader.Nullable("daily_free_help_url").Into(dailyFreeHelpUrl);
    reader.Nullable("scenario_choice_help_url").Into(scenarioChoiceHelpUrl);
    reader.Nullable("free_story_help_url").Into(freeStoryHelpUrl);
}

// The domain is added on each call. Until a reply has brought a picture, the result is the domain
// alone.
std::string HomeFreeLayoutDao::GetDailyFreeMeetImage(bool isNew) const {
    return MasterDao::SRC_DOMAIN() + (isNew ? dailyFreeImageOn_ : dailyFreeImageOff_);
}
