// The catalogue of this run, as the server's replies have filled it: titles, stories, characters and what
// belongs to them. Nothing of it is kept on the device. Main thread only.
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

// The tables are empty until a reply brings them, and never null. A newer one replaces a table as a whole:
// callers that hold on to the old one, or to a record of it, keep it as it was.
Json::Shared<::MTitleDao> MTitleDao();
Json::Shared<::MTitleLayoutDao> MTitlePageDao();
Json::Shared<::MCharaDao> MCharaDao();
Json::Shared<::MTagDao> MTagDao();
Json::Shared<::MGenreDao> MGenreDao();
Json::Shared<::MBundleDao> MBundleDao();
Json::Shared<::MBundleGetItemDao> MBundleGetItemDao();
Json::Shared<::RTitleTagDao> RTitleTagDao();
Json::Shared<::RGstoryTagDao> RGstoryTagDao();
Json::Shared<::MTopImageDao> MTopImageDao();
Json::Shared<::MTitleAnnounceBannerDao> MTitleAnnounceBannerDao();
Json::Shared<::MTitleIntroductionLabelDao> MTitleIntroductionLabelDao();
Json::Shared<::MNovelDao> MNovelDao();
Json::Shared<::MProfileImageDao> MProfileImageDao();
Json::Shared<::AppealMovieDao> AppealMovieDao();
// These two are there once, and take in what comes.
inline const ::MGstoryDao* MGstoryDao() { return &::MGstoryDao::Singleton(); }
inline const ::FunctionDao* FunctionDao() { return &::FunctionDao::Singleton(); }

const std::map<int, std::string>& TitleSchemeList();  // title id -> the address scheme of its own app
int getCustomLowPlanItemId();  // the subscriptions that readers put together themselves
int getCustomHighPlanItemId();

// The small picture that the loading panel shows; 0: still to be chosen.
inline RunState<int> tibiIconNum;

// Takes the "common_master_data" of a reply. True when something in it can't be read: what came before it
// stays.
bool CheckCommonMasterData(const Json::Value& data);

// Loads the whole catalogue, unless that is done. `call` asks for "/api/top_api.php" and gives the reply's
// data, or null when it has failed. False: there is still no catalogue.
Task<bool> Using(Task<Json::Tree> call);
// The next Using loads it anew. The tables stay.
void Reset();
double AskedAt();  // when Using last asked for the tables that are there, as Clock::RealTime counts
bool isTimeout();  // older than 15 minutes

bool IsHomeRenewed();  // which home is loaded next. Which one is open: HomeScreen::IsRenewed

}  // namespace MasterDao
