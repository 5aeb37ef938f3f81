#include "interfaces/story_scripts.h"

#include "core/download/tc_download_utility.h"
#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "platform/scene/task_lock.h"
#include "shell/calls/downloads.h"
#include "shell/language/translations.h"
#include "shell/names/story_scenes.h"
#include "shell/resident/resident_object.h"
#include "state/master/master_dao.h"
#include "storyflow/loading/materials.h"

namespace {

std::string FileName(std::string_view scriptId) { return fmt::format("{}.bytes", scriptId); }

bool IsFileName(std::string_view scriptId) {
    return !scriptId.empty() && scriptId.find_first_of("/\\?#%") == std::string_view::npos;
}

constexpr Seconds kPause{30};  // the line may be back by then

TakenFiles onTheWay;
RunState<TaskHandle> inAdvance;  // brings what may be read next

// `isWanted`: the reader waits for it, and hears of a failure.
Task<bool> Bring(int titleId, int gstoryId, std::string scriptId, std::filesystem::path file, bool isWanted) {
    const std::string url = StoryScripts::Url(titleId, gstoryId, scriptId);
    if (url.empty() || file.empty()) co_return true;
    TaskFileLock place(onTheWay);
    while (!place.Take({file})) co_await NextFrame{};
    if (isWanted) inAdvance->Stop();  // another one would take its share of the line
    if (co_await CommonWebRequest::HasFile(file, StoryMaterials::IsWhole)) co_return true;
    const std::string translated =
        co_await TranslationHelper::GetTranslatedPath(url, titleId, gstoryId, isWanted);
    if (translated.empty()) co_return false;
    if (isWanted) co_return co_await CommonWebRequest::FetchFile(translated, file, true);
    // What isn't to be had, or finds no room, would be no better the next time.
    const auto download = co_await Tacet::TcDownloadUtility::StartDownload(translated, file);
    co_return !download.mayRetry;
}

Task<> BringInAdvance(int titleId, int gstoryId, std::vector<std::string> scriptIds) {
    for (const std::string& id : scriptIds) {
        const auto file = StoryScripts::File(titleId, gstoryId, id);
        while (!co_await Bring(titleId, gstoryId, id, file, false)) co_await kPause;
    }
}

Task<> EndWithStory(TaskHandle fetching) {
    while (fetching.IsRunning() && StoryScenes::IsInStory()) co_await NextFrame{};
    fetching.Stop();
}

}  // namespace

std::string StoryScripts::Url(int titleId, int gstoryId, std::string_view scriptId) {
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    if (!title || !IsFileName(scriptId)) return {};
    return fmt::format("{}contents/{}/gstory/{}/scripts/{}", MasterDao::SRC_DOMAIN(), title->domainName,
                       gstoryId, FileName(scriptId));
}

std::filesystem::path StoryScripts::Folder(int titleId, int gstoryId) {
    return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Story,
                                        fmt::format("{}/{}", titleId, gstoryId));
}

std::filesystem::path StoryScripts::File(int titleId, int gstoryId, std::string_view scriptId) {
    if (!IsFileName(scriptId)) return {};
    return Files::Inside(Folder(titleId, gstoryId), FileName(scriptId)).value_or(std::filesystem::path());
}

Task<bool> StoryScripts::Fetch(int titleId, int gstoryId, std::string scriptId, std::filesystem::path file) {
    return Bring(titleId, gstoryId, std::move(scriptId), std::move(file), true);
}

void StoryScripts::FetchInAdvance(int titleId, int gstoryId, std::vector<std::string> scriptIds) {
    auto& resident = Resident();
    inAdvance->Stop();
    inAdvance = resident.Start(BringInAdvance(titleId, gstoryId, std::move(scriptIds)));
    resident.Start(EndWithStory(inAdvance));
}
