#include "core/sound/built_in_sounds.h"

#include "platform/files/assets.h"

namespace {

constexpr std::string_view kResourceFolder = "Audio/";

// What stories call the reader's own sounds.
const std::map<std::string_view, std::string_view> kStoryNames{
    {"se_01_go", "open"}, {"se_02_back", "close"}, {"se_03_select", "choice"}};

std::shared_ptr<AudioClip> Read(std::string_view path) {
    const auto file = Assets::Find(fmt::format("sounds/{}.ogg", path));
    return file ? AudioClip::Read(*file) : nullptr;
}

}  // namespace

namespace BuiltInSounds {

std::shared_ptr<AudioClip> Load(std::string_view name) {
    if (name.starts_with(kResourceFolder)) return Read(name.substr(kResourceFolder.size()));
    if (const auto story = kStoryNames.find(name); story != kStoryNames.end()) name = story->second;
    const auto music = Read(fmt::format("BGM/{}", name));
    return music ? music : Read(fmt::format("SE/{}", name));
}

}  // namespace BuiltInSounds
