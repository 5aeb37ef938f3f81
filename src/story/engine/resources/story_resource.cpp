/*
 * Finds a script's package by its id, reads it, and stores or deletes downloaded ones. FindPackage
 * prefers the app's own files to the download folder, and both IsCurrentReady and LoadCurrentStory
 * rely on it. Importing and deleting affect only the download folder, so a package among the app's
 * own files stays in use whatever is saved under the same id.
 */
#include "story/engine/resources/story_resource.h"

#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/scene/run_in_background.h"
#include "story/engine/resources/download_client.h"
#include "story/engine/site/log.h"

namespace ScriptEngine::StoryResource {
namespace {

std::optional<std::filesystem::path> FindPackage(std::string_view id) {
    const std::string name = GetCurrentCacheName(id);
    if (auto own = Assets::Find("stories/" + name)) return own;
    return DownloadClient::Exists(name) ? DownloadClient::GetPath(name) : std::nullopt;
}

// Carries the loader's problems out of the background along with the story, so that they can be
// logged afterwards.
struct Reading {
    StoryResult story;
    std::vector<Failure> problems;
};

Reading ReadStory(const std::filesystem::path& file, const StorySettings& settings) {
    const auto package = Files::Read(file);
    if (!package) return {Failure("The file can't be read", ""), {}};
    Loader loader(settings);
    auto story = loader.TryLoad(*package);
    return {std::move(story), loader.Problems()};
}

}  // namespace

bool IsCurrentReady(std::string_view id) { return FindPackage(id).has_value(); }

Task<std::optional<StoryResult>> LoadCurrentStory(std::string id, Config::Language language) {
    const auto file = FindPackage(id);
    if (!file) co_return std::nullopt;
    const StorySettings settings = Site::SettingsForReading(language != Config::Language::ENGLISH);
    // Captures the path and settings by value, so the background work doesn't depend on this
    // function's variables.
    const auto read = [file = *file, settings] {
        return std::make_shared<Reading>(ReadStory(file, settings));
    };
    const auto reading = co_await RunInBackground(read);
    for (const Failure& problem : reading->problems) Log::Error("Loader.TryLoad(): {}", problem.ToString());
    if (!reading->story) Log::Error("Loader.TryLoad(): {}", reading->story.error().ToString());
    // A package that can't be read or loaded still gives a result, which holds the error. Only a
    // missing package gives none.
    co_return reading->story;
}

void Delete(std::string_view id) { DownloadClient::Delete(GetCurrentCacheName(id)); }

void DeleteCaches() {
    // Delete adds the extension again, so "a.bytes" is passed as "a". The list is complete before
    // the first deletion.
    for (const auto& file : DownloadClient::ListupFiles("bytes")) Delete(file.stem().string());
}

bool ImportStory(std::string_view id, std::string_view package) {
    constexpr std::string_view ANY_PACKAGE = "QS4";
    // Only the first characters are checked, and nothing is written if they differ. Errors in the
    // rest show up when the story is loaded.
    return package.starts_with(ANY_PACKAGE) && DownloadClient::Save(GetCurrentCacheName(id), package);
}

}  // namespace ScriptEngine::StoryResource
