// Downloads all scripts of a story, so that the story can be read with a poor connection.

#include "core/json/field.h"
#include "core/storage/file_utility.h"
#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "interfaces/story_end.h"
#include "interfaces/story_scripts.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/downloads.h"
#include "shell/language/translations.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"

namespace {

constexpr float kLastLook = 0.5f;  // seconds for which the full bar is shown

Task<std::vector<std::int64_t>> ScriptsOf(int gstoryId) {
    constexpr bool kIsCovered = false;  // no overlay, as the reader can cancel the download
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_STORY_SCRIPT_LIST_API,
                                                           {{"gstory_id", gstoryId}}, kIsCovered);
    std::vector<std::int64_t> scripts;
    // A failed request gives an empty list without a message from here; the message below is for a
    // reply that lists no scripts.
    if (!data) co_return scripts;
    Json::Reader reply(*data, "scripts");
    reply.Nullable("script_list", Json::Rule::ObjectAsList | Json::Rule::IfFits).Into(scripts);
    if (scripts.empty()) co_await CommonPopupManager::Tell(Message::FileLoadError);
    co_return scripts;
}

// Deletes the scripts that chapters had before they were edited.
void DeleteOthers(int titleId, int gstoryId, const std::vector<std::int64_t>& scripts) {
    // Files are compared by path, so File and AllFiles must spell paths alike. With scripts 7 and
    // 9 and files for 5, 7 and 9, only the file for 5 is deleted.
    std::set<std::filesystem::path> files;
    for (const std::int64_t id : scripts)
        files.insert(StoryScripts::File(titleId, gstoryId, std::to_string(id)));
    for (const auto& file : FileUtility::AllFiles(StoryScripts::Folder(titleId, gstoryId)))
        if (!files.contains(file)) FileUtility::DeleteFile(file);
}

class BulkStoryDownloadPanel : public Component {
public:
    // The task belongs to this component, which is why closing the panel is enough to cancel it.
    void StartStoryDownload(int gstoryId, int titleId) { Start(Download(gstoryId, titleId)); }

    // Cancels the current download. Scripts that are complete stay.
    void OnTapCancel() { CommonPopupManager::Close(Host()); }

private:
    Task<> Download(int gstoryId, int titleId) {
        const auto scripts = co_await ScriptsOf(gstoryId);
        // Leaving here also keeps ShowProgress from dividing by zero.
        if (scripts.empty()) co_return OnTapCancel();
        SetShown(Host(), "Progress", true);
        for (std::size_t done = 0; done < scripts.size(); ++done) {
            // Shown before each download, so it counts finished files: four scripts show 0/4 to
            // 3/4 here, and 4/4 only after the loop.
            ShowProgress(done, scripts.size());
            const std::string id = std::to_string(scripts[done]);
            // Only the address depends on the translation. The local file is named by the script's
            // id, so DeleteOthers can find it again without asking for the address.
            const std::string url = co_await TranslationHelper::GetTranslatedPath(
                StoryScripts::Url(titleId, gstoryId, id), titleId, gstoryId);
            const auto file = StoryScripts::File(titleId, gstoryId, id);
            // The first failure ends everything: older scripts aren't deleted and the story isn't
            // recorded as downloaded.
            if (!co_await CommonWebRequest::Download(url, file, true)) co_return co_await ReturnToLastScene();
        }
        // Must come after the loop, so that a cancelled or failed download leaves the older files
        // in place.
        DeleteOthers(titleId, gstoryId, scripts);
        ShowProgress(scripts.size(), scripts.size());
        co_await Seconds{kLastLook};
        // Recorded only once all files are there and before the message, so closing the panel
        // during the message doesn't lose it.
        PrefsCustomData::Set(PrefsDataKey::BULK_DOWNLOAD_DATA, gstoryId);
        co_await CommonPopupManager::Tell(Message::BulkDownloadComp);
        OnTapCancel();
    }

    void ShowProgress(std::size_t done, std::size_t all) const {
        // `all` must not be 0. For 1 of 3 the bar is filled to 0.333 and the texts are "33%" and
        // "1/3".
        const float share = static_cast<float>(done) / static_cast<float>(all);
        Host().Child("Progress/Bar/Filled")->Get<Sprite>()->SetFill(share);
        SetText(Host(), "Progress/Percent", fmt::format("{:.0f}%", share * 100));
        SetText(Host(), "Progress/Count", fmt::format("{}/{}", done, all));
    }
};

const auto type = ComponentType<BulkStoryDownloadPanel>("BulkStoryDownloadPanel")
                      .Method("OnTapCancel", &BulkStoryDownloadPanel::OnTapCancel);

}  // namespace

void StoryScripts::FetchAll(int titleId, int gstoryId, std::function<void()> closed) {
    // The order of the ids changes here: FetchAll takes the title first, StartStoryDownload the
    // story first. Both are plain ints, so the compiler wouldn't notice a mix-up.
    CommonPopupManager::ShowPopup<BulkStoryDownloadPanel>("Prefabs/Panel/BulkStoryDownloadPanel",
                                                          std::move(closed))
        ->StartStoryDownload(gstoryId, titleId);
}
