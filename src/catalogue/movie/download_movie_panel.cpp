#include "catalogue/movie/download_movie_panel.h"

#include "catalogue/catalogue.h"
#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "platform/files/files.h"
#include "platform/scene/types.h"
#include "shell/calls/downloads.h"
#include "shell/loading/loading_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

namespace fs = std::filesystem;

namespace {

constexpr float kPause = 0.5f;  // seconds between the download and the film

// Nothing where a name would lead out of the films' folder.
std::optional<fs::path> FileOf(std::string_view url, std::string_view folderKey) {
    const auto folder =
        Files::Inside(FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::movie), folderKey);
    url = url.substr(0, url.find_first_of("?#"));
    return folder ? Files::Inside(*folder, url.substr(url.rfind('/') + 1)) : std::nullopt;
}

void DeleteOtherFolders(const fs::path& kept) {
    std::error_code error;
    std::vector<fs::path> folders;
    for (fs::directory_iterator entry(kept.parent_path(), error), end; !error && entry != end;
         entry.increment(error))
        if (entry->is_directory() && entry->path() != kept) folders.push_back(entry->path());
    for (const fs::path& folder : folders) FileUtility::DeleteDirectory(folder);
}

}  // namespace

void Titles::PlayMovie(const std::string& url, const std::string& folder, SceneName returnScene) {
    SessionData::Set(SessionDataKey::MOVIE_RETURN_SCENE, returnScene);
    Object* panel = CommonPopupManager::ShowPopup(CairnConfig::PANEL_DL_MOVIE);
    panel->Get<DownloadMoviePanel>()->LocalMoviePlay(url, folder);
}

void DownloadMoviePanel::LocalMoviePlay(const std::string& movieUrl, const std::string& folderKey) {
    const auto file = FileOf(movieUrl, folderKey);
    if (!file) {
        CommonPopupManager::ClosePopup();
        CommonPopupManager::ShowSmallPopupMessage(Message::MovieFailedMessage);
        return;
    }
    SessionData::Set(SessionDataKey::MOVIE_URL, file->string());
    if (FileUtility::IsFile(*file)) {
        Start(CommonSceneManager::LoadScene(SceneName::MovieScene));
        return;
    }
    DeleteOtherFolders(file->parent_path());
    Start(DownloadMovie(movieUrl, *file));
}

// The question whether to try again hides the panel with what it shows.
Task<> DownloadMoviePanel::DownloadMovie(std::string movieUrl, fs::path file) {
    Host().Child("Loading")->Get<LoadingPanel>()->Visible();
    const bool isThere = co_await CommonWebRequest::Download(movieUrl, file, true);
    if (!isThere) {
        CommonPopupManager::ClosePopup();
        co_return;
    }
    co_await Seconds{kPause};
    co_await CommonSceneManager::LoadScene(SceneName::MovieScene);
}

static const auto type = ComponentType<DownloadMoviePanel>("DownloadMoviePanel");
