/*
 * Answers each request by asking the roots in the order in which they were added, until one has an
 * answer. The public Load methods all run through First and differ only in the call they make on a
 * root. Each kind of root overrides just the loads that it can serve, and the inherited ones
 * answer with nothing, so the search moves on to the next root.
 */
#include "story/engine/resources/resource_manager.h"

#include "core/sound/built_in_sounds.h"
#include "platform/files/files.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

// Drops folders and the last extension: "bg/room.png" becomes "room".
std::string StemOf(std::string_view fileName) { return std::filesystem::path(fileName).stem().string(); }

// Passes missing bytes on as null, so that First goes on to the next root.
PictureRef Decoded(const std::optional<std::string>& bytes) {
    return bytes ? Picture::Decode(*bytes) : nullptr;
}

}  // namespace

// Takes ownership of the root. Returns the manager so that calls can be chained, and their order
// decides which root wins.
ResourceManager& ResourceManager::AddResource(std::unique_ptr<IResourceRoot> root) {
    roots_.push_back(std::move(root));
    return *this;
}

// The answer's type comes from the callback. It must be false when nothing was found, and its
// default value must mean the same.
template <class Load>
auto ResourceManager::First(const Load& load) const {
    using Answer = std::invoke_result_t<Load, IResourceRoot&>;
    for (const auto& root : roots_) {
        // For bytes, only a missing optional continues the search. An empty file is an answer and
        // ends it.
        if (Answer answer = load(*root)) return answer;
    }
    return Answer{};
}

std::optional<std::string> ResourceManager::LoadBytes(std::string_view fileName) const {
    return First([fileName](IResourceRoot& root) { return root.LoadBytes(fileName); });
}

PictureRef ResourceManager::LoadTexture(std::string_view fileName) const {
    return First([fileName](IResourceRoot& root) { return root.LoadTexture(fileName); });
}

std::shared_ptr<AudioClip> ResourceManager::LoadAudio(std::string_view fileName) const {
    Log::Info("LoadAudio(): {}", fileName);
    return First([fileName](IResourceRoot& root) { return root.LoadAudio(fileName); });
}

const Layout* ResourceManager::LoadGameObject(std::string_view name) const {
    Log::Info("LoadGameObject(): {}", name);
    return First([name](IResourceRoot& root) { return root.LoadGameObject(name); });
}

PictureRef ResourceManager::ResourceDirectory::LoadTexture(std::string_view fileName) {
    return Picture::Find(StemOf(fileName));
}

std::shared_ptr<AudioClip> ResourceManager::ResourceDirectory::LoadAudio(std::string_view fileName) {
    return BuiltInSounds::Load(StemOf(fileName));
}

const Layout* ResourceManager::ResourceDirectory::LoadGameObject(std::string_view name) {
    // The name "ui/box.json" leads to the layout "Story/box".
    return Layout::Load(fmt::format("Story/{}", StemOf(name)));
}

std::optional<std::filesystem::path> ResourceManager::StandardDirectory::PathOf(
    std::string_view fileName) const {
    return dir_.empty() ? std::nullopt : Files::ResolveInside(dir_, fileName);
}

std::optional<std::string> ResourceManager::StandardDirectory::LoadBytes(std::string_view fileName) {
    const auto file = PathOf(fileName);
    return file ? Files::Read(*file) : std::nullopt;
}

PictureRef ResourceManager::StandardDirectory::LoadTexture(std::string_view fileName) {
    return Decoded(LoadBytes(fileName));
}

std::shared_ptr<AudioClip> ResourceManager::StandardDirectory::LoadAudio(std::string_view fileName) {
    const auto file = PathOf(fileName);
    std::error_code error;
    // The check comes before the load, so a missing file gives null here and the later roots get
    // their turn.
    return file && std::filesystem::is_regular_file(*file, error) ? AudioClip::Load(*file) : nullptr;
}

std::optional<std::string> ResourceManager::ScriptResources::LoadBytes(std::string_view fileName) {
    // Looks up the name as given, with its extension, whereas ResourceDirectory uses only the
    // stem.
    const Resource* resource = body_->Resources.Find(std::string(fileName));
    return resource ? std::optional(resource->Data) : std::nullopt;
}

PictureRef ResourceManager::ScriptResources::LoadTexture(std::string_view fileName) {
    return Decoded(LoadBytes(fileName));
}

}  // namespace ScriptEngine
