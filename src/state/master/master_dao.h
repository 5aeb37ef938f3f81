// The catalogue: titles, stories, characters and their data. It is filled by the server's replies, and not
// stored on the device. Main thread only.
#pragma once

#include "platform/run_state.h"
#include "platform/scene/task.h"
#include "state/master/appeal_movies.h"
#include "state/master/bundles.h"
#include "state/master/charas.h"
#include "state/master/config.h"
#include "state/master/function_dao.h"
#include "state/master/genres.h"
#include "state/master/novels.h"
#include "state/master/pictures.h"
#include "state/master/stories.h"
#include "state/master/tags.h"
#include "state/master/title_pages.h"
#include "state/master/titles.h"

namespace MasterDao {

// The tables are empty until a reply contains them, but never null. A newer reply replaces a whole table. If
// a caller keeps a table or a record, it stays as it was.
Json::Shared<::MTitleDao> MTitleDao();
Json::Shared<::MTitleLayoutDao> MTitlePageDao();  // the buttons of title pages
Json::Shared<::MCharaDao> MCharaDao();
Json::Shared<::MTagDao> MTagDao();
Json::Shared<::MGenreDao> MGenreDao();
Json::Shared<::MBundleDao> MBundleDao();
Json::Shared<::MBundleGetItemDao> MBundleGetItemDao();  // the stories in bundles
Json::Shared<::RTitleTagDao> RTitleTagDao();
Json::Shared<::RGstoryTagDao> RGstoryTagDao();
Json::Shared<::MTopImageDao> MTopImageDao();                        // pictures of the title screen
Json::Shared<::MTitleAnnounceBannerDao> MTitleAnnounceBannerDao();  // carousels on titles' pages
Json::Shared<::MTitleIntroductionLabelDao> MTitleIntroductionLabelDao();
Json::Shared<::MNovelDao> MNovelDao();
Json::Shared<::MProfileImageDao> MProfileImageDao();
Json::Shared<::AppealMovieDao> AppealMovieDao();
// These two objects are never replaced. Replies change their content.
inline const ::MGstoryDao* MGstoryDao() { return &::MGstoryDao::Singleton(); }
inline const ::FunctionDao* FunctionDao() { return &::FunctionDao::Singleton(); }  // which features are on

const std::map<int, std::string>& TitleSchemeList();  // title id -> URL scheme of the title's own app
int getCustomLowPlanItemId();                         // item id of the cheaper custom plan
int getCustomHighPlanItemId();                        // item id of the more expensive custom plan

// Number of the small picture on the loading panel; 0: not chosen yet.
inline RunState<int> tibiIconNum;

// Reads the "common_master_data" of a reply. True if a part of it is invalid; the parts before it are still
// used.
bool CheckCommonMasterData(const Json::Value& data);

// Makes sure that the catalogue is loaded. Call it before you use the tables. `call` requests
// "/api/top_api.php" and returns the reply's data, or null if it fails. False if there is still no catalogue.
Task<bool> Using(Task<Json::Tree> call);
// Makes the next call of Using() load the catalogue again. Until then, the tables stay.
void Reset();
double RequestTime();  // when the tables were requested, by Clock::RealTime
// True if the tables are out of date: never loaded, or last updated or reset more than 15 minutes ago.
bool isTimeout();

// Whether the new home screen opens next, or the older home screen. For the home screen that is open now, use
// HomeScreen::IsRenewed().
bool IsNewHomeNext();

}  // namespace MasterDao
