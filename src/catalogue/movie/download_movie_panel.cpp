// Downloads a film and opens the scene that plays it. Titles::PlayMovie shows this panel.
//
// Only the folder of the last film is kept.

#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "platform/files/files.h"
#include "platform/scene/component_types.h"
#include "shell/calls/downloads.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/loading_panel.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"

namespace {

namespace fs = std::filesystem;

constexpr float kPause = 0.5f;  // seconds between the download and the film

// The film's path in the cache. Returns nothing if the name leads out of the films' folder.
std::optional<fs::path> FileOf(std::string_view url, std::string_view folderKey) {
    const auto folder =
        Files::ResolveInside(FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::movie), folderKey);
    url = url.substr(0, url.find_first_of("?#"));
    return folder ? Files::ResolveInside(*folder, url.substr(url.rfind('/') + 1)) : std::nullopt;
}

void DeleteOtherFolders(const fs::path& kept) {
    std::error_code error;
    std::vector<fs::path> folders;
    for (fs::directory_iterator entry(kept.parent_path(), error), end; !error && entry != end;
         entry.increment(error))
        if (entry->is_directory() && entry->path() != kept) folders.push_back(entry->path());
    for (const fs::path& folder : folders) FileUtility::DeleteDirectory(folder);
}

class DownloadMoviePanel : public Component {
public:
    void LocalMoviePlay(const std::string& movieUrl, const std::string& folderKey) {
        const auto file = FileOf(movieUrl, folderKey);
        if (!file) {
            CommonPopupManager::ClosePopup();
            CommonPopupManager::ShowSmallPopupMessage(Message::MovieFailedMessage);
            return;
        }
        Start(BringMovie(movieUrl, *file));
    }

    SceneName returnScene = SceneName::HomeScene;
    Titles::PopupsAfterMovie behind;

private:
    // Downloads the film and opens its scene. The panel is hidden while the reader is asked whether to try
    // again.
    Task<> BringMovie(std::string movieUrl, fs::path file) {
        if (co_await CommonWebRequest::HasFile(file)) co_return OpenScene(file);
        DeleteOtherFolders(file.parent_path());
        Host().Child("Loading")->Get<LoadingPanel>()->Visible();
        if (!co_await CommonWebRequest::FetchFile(movieUrl, file, true)) {
            CommonPopupManager::ClosePopup();
            co_return;
        }
        co_await Seconds{kPause};
        OpenScene(file);
    }

    // The session's data are set only here, so that a cancelled download changes nothing.
    void OpenScene(const fs::path& file) {
        using namespace SessionDataKey;
        SessionData::Set(MOVIE_URL, file.string());
        SessionData::Set(MOVIE_RETURN_SCENE, returnScene);
        SessionData::Set(MOVIE_GSTORY_ID, behind.storyId);
        WebPages::SetPageToReopen(behind.pageUrl);
        CommonSceneManager::Go(SceneName::MovieScene);
    }
};

const auto type = ComponentType<DownloadMoviePanel>("DownloadMoviePanel");

}  // namespace

void Titles::PlayMovie(const std::string& url, const std::string& folder, SceneName returnScene,
                       PopupsAfterMovie behind) {
    auto* panel = CommonPopupManager::ShowPopup<DownloadMoviePanel>("Prefabs/Panel/DownloadMoviePanel");
    panel->returnScene = returnScene;
    panel->behind = behind;
    panel->LocalMoviePlay(url, folder);
}
