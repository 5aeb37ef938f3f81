/*
 * Finds the film that is due, downloads it, shows it and then opens a popup about its story. Play
 * runs these steps in order and leaves early if one has no result. The mark that stops a second
 * showing is set by the popup's StartTask, so a visit that ends earlier leaves the film due. Log
 * calls and the bookmark run as tasks of the home, and nothing here waits for them.
 */
#include "home/opening/appeal_movie.h"

#include "core/device/tc_plugin.h"
#include "core/storage/file_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/storyflow.h"
#include "platform/files/files.h"
#include "platform/movie/film_screen.h"
#include "platform/scene/component_types.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/calls/downloads.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/prefab_paths.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "story/engine/site/play_setting.h"

using namespace SessionDataKey;
using ScriptEngine::PlaySetting;

namespace {

constexpr float kPause = 0.5f;  // seconds between the download and the film

std::string KeyOf(const AppealMovieDto& movie) {
    return fmt::format(PrefsDataKey::APPEAL_MOVIE_FLAG, movie.movieFileName);
}

bool IsPlayed(const AppealMovieDto& movie) {
    // The key contains the file name, so a film under a new name counts as not yet played. An
    // empty mark and "0" both mean not played.
    const std::string mark = Tacet::TcPermanentData::GetData(KeyOf(movie));
    return !mark.empty() && mark != "0";
}

// The film to show; null for none. Only the catalogue's first film is shown. New readers see it after the
// tutorial has asked them to choose their first story.
Json::Shared<AppealMovieDto> FindMovie() {
    if (!FunctionDao::Singleton().isEnableAppealMovie()) return nullptr;
    const bool isNew = User().GetDtoTutorialDisplay(TutorialType::FirstLaunchApp, 0);
    if (isNew && !SessionData::Get<bool>(PROLOGUE_TUTORIAL_FLAG)) return nullptr;
    const auto& movies = MasterDao::AppealMovieDao();
    const auto movie = movies ? movies->GetDtoFirst() : nullptr;
    // Once this film has been played, the result is null; the search doesn't go on to the
    // catalogue's next one.
    return movie && !IsPlayed(*movie) ? movie : nullptr;
}

// Downloads the film, unless it has been downloaded already. Deletes older films first.
Task<bool> Fetch(std::string name, std::filesystem::path file) {
    if (co_await CommonWebRequest::HasFile(file)) co_return true;
    // The folder is only cleared when the file is missing. A file that exists although HasFile
    // refused it is left for FetchFile.
    if (!FileUtility::IsFile(file)) FileUtility::DeleteDirectory(file.parent_path());
    const std::string url = MasterDao::SRC_DOMAIN() + "common/movie/" + name;
    const bool isFetched = co_await CommonWebRequest::FetchFile(url, file, true);
    if (isFetched) co_await Seconds{kPause};
    co_return isFetched;
}

Task<> Report(std::string action, std::string about) {
    return EventLogDao::DoEventLogAPI(std::move(action), EventLogDao::CurrentScreenName(), "", "",
                                      std::move(about));
}

Task<> Keep(int gstoryId) { co_await FavoriteUpdateDao::Using(CairnConfig::API_STORY_FAVORITE, gstoryId, 0); }

}  // namespace

Task<> AppealMovie::Play(Component& home) {
    const auto movie = FindMovie();
    if (!movie) co_return;
    const auto folder = std::filesystem::path(Tacet::TcPlugin::GetPersistentDataPath()) / "appealMovie";
    const auto file = Files::ResolveInside(folder, movie->movieFileName);
    if (!file) co_return;
    if (!co_await Fetch(movie->movieFileName, *file)) co_return;
    const Film::End end = co_await FilmScreen::Show(*file, PlaySetting::Load()->BgmVolume);
    if (!Film::WasIntact(end)) FileUtility::DeleteFile(*file);  // the next visit downloads it again
    // Leaves before StartTask can mark the film as played, so it is due again on the next visit.
    if (end == Film::End::Unplayable) co_return;
    home.Start(Report(EventLogConfig::ACTION_APPEAL_MOVIE_START, movie->movieFileName));
    // Has to exist before the popup gets its callback, and stays alive in this coroutine until
    // Wait ends.
    const CloseSignal closing;
    CommonPopupManager::ShowPopup<AppealMoviePopup>(CairnConfig::POPUP_APPEAL_MOVIE, closing.AsCallback())
        ->StartTask(home, *movie);
    co_await closing.Wait();
}

void AppealMoviePopup::StartTask(Component& home, const AppealMovieDto& movie) {
    home_ = &home;
    gstoryId_ = movie.mGstoryId;
    scenarioId_ = movie.mScenarioId;
    // Set as soon as the popup opens, so closing it without a choice counts as played too.
    Tacet::TcPermanentData::SetData(KeyOf(movie), "1");
    home.Start(Report(EventLogConfig::ACTION_APPEAL_MOVIE_END, movie.movieFileName));
    SetText(Host(), "Message", movie.message);
    // A title that the catalogue lacks only costs the popup its colour and logo; the picture below
    // is still requested.
    if (const auto title = MasterDao::MTitleDao()->GetDto(movie.mTitleId)) {
        Host().Child("Shadow")->Get<Widget>()->SetColor(title->bgColor1);
        FadeInPicture(*Host().Child("TitleLogo"), title->ImgUrl());
    }
    FadeInPicture(*Host().Child("TitleImage"), MasterDao::SRC_DOMAIN() + "common/home/" + movie.imgFileName);
}

void AppealMoviePopup::PlayStory() {
    StoryFlow::Begin({.gstoryId = gstoryId_,
                      .scenarioId = scenarioId_,
                      .sendsAllIds = true,
                      .route = EventLogConfig::ROUTE_APPEAL_MOVIE_POPUP});
}

void AppealMoviePopup::InsertStoryFavorite() {
    // Both tasks belong to the home, so they can go on after ClosePopup has closed this popup.
    home_->Start(Keep(gstoryId_));
    home_->Start(Report(EventLogConfig::ACTION_APPEAL_MOVIE_FAVORITE, fmt::format("story_id={}", gstoryId_)));
    CommonPopupManager::ClosePopup();
}

// Ties the class and its methods to names given as text, so renaming a method in C++ doesn't
// change them.
static const auto type = ComponentType<AppealMoviePopup>("AppealMoviePopup")
                             .Method("PlayStory", &AppealMoviePopup::PlayStory)
                             .Method("InsertStoryFavorite", &AppealMoviePopup::InsertStoryFavorite);
