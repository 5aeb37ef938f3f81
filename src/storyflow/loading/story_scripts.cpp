#include "doors/story_scripts.h"

#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "shell/calls/downloads.h"
#include "shell/language/translations.h"
#include "shell/resident/resident_controller.h"
#include "shell/scenes/story_scenes.h"
#include "state/master/master_dao.h"
#include "storyflow/loading/materials.h"

namespace {

std::string FileName(std::string_view scriptId) { return fmt::format("{}.bytes", scriptId); }

bool IsFileName(std::string_view scriptId) {
    return !scriptId.empty() && scriptId.find_first_of("/\\?#%") == std::string_view::npos;
}

constexpr double kPause = 30;  // seconds, after which the line may be back

// Scripts that may be read next, each on its way by itself.
RunState<std::map<std::filesystem::path, TaskHandle>> inAdvance;

Task<> Bring(int titleId, int gstoryId, std::string url, std::filesystem::path file, bool popup) {
    if (co_await CommonWebRequest::HasFile(file, StoryMaterials::IsWhole)) co_return;
    const std::string translated =
        co_await TranslationHelper::GetTranslatedPath(url, titleId, gstoryId, popup);
    if (!translated.empty()) co_await CommonWebRequest::FetchFile(translated, file, popup);
}

// Until it is there, or wanted: then Fetch takes over.
Task<> BringInAdvance(int titleId, int gstoryId, std::string url, std::filesystem::path file) {
    while (inAdvance->contains(file)) {
        co_await Bring(titleId, gstoryId, url, file, false);
        if (FileUtility::IsFile(file)) co_return;
        const double next = Clock::Now() + kPause;
        while (inAdvance->contains(file) && Clock::Now() < next) co_await NextFrame{};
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
    const std::string url = Url(titleId, gstoryId, scriptId);
    if (url.empty() || file.empty()) co_return true;
    for (const auto& [other, fetching] : *inAdvance)
        if (other != file) fetching.Stop();  // it would take its share of the line
    if (const auto same = inAdvance->extract(file)) co_await Join(same.mapped());
    co_await Bring(titleId, gstoryId, url, file, true);
    co_return FileUtility::IsFile(file);
}

void StoryScripts::FetchInAdvance(int titleId, int gstoryId, const std::vector<std::string>& scriptIds) {
    for (const auto& [file, fetching] : *inAdvance) fetching.Stop();
    inAdvance->clear();
    for (const std::string& id : scriptIds) {
        const std::string url = Url(titleId, gstoryId, id);
        const auto file = File(titleId, gstoryId, id);
        if (url.empty() || file.empty()) continue;
        auto& resident = ResidentController::Singleton();
        TaskHandle& fetching = (*inAdvance)[file];
        fetching = resident.Start(BringInAdvance(titleId, gstoryId, url, file));
        resident.Start(EndWithStory(fetching));
    }
}
