#include "doors/story_scripts.h"

#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "shell/calls/downloads.h"
#include "shell/language/translations.h"
#include "state/master/master_dao.h"
#include "storyflow/loading/materials.h"

namespace {

std::string FileName(std::string_view scriptId) { return fmt::format("{}.bytes", scriptId); }

bool IsFileName(std::string_view scriptId) {
    return !scriptId.empty() && scriptId.find_first_of("/\\?#%") == std::string_view::npos;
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
    if (co_await CommonWebRequest::HasFile(file, StoryMaterials::IsWhole)) co_return true;
    const std::string translated = co_await TranslationHelper::GetTranslatedPath(url, titleId, gstoryId);
    co_return co_await CommonWebRequest::FetchFile(translated, file, true);
}
