#include "core/sound/built_in_sounds.h"

#include "platform/files/assets.h"

namespace {

constexpr std::string_view kResourceFolder = "Audio/";

std::shared_ptr<AudioClip> Read(std::string_view path) {
    const auto file = Assets::Find(fmt::format("sounds/{}.ogg", path));
    return file ? AudioClip::Read(*file) : nullptr;
}

}  // namespace

namespace BuiltInSounds {

std::shared_ptr<AudioClip> Load(std::string_view name) {
    if (name.starts_with(kResourceFolder)) return Read(name.substr(kResourceFolder.size()));
    const auto music = Read(fmt::format("BGM/{}", name));
    return music ? music : Read(fmt::format("SE/{}", name));
}

}  // namespace BuiltInSounds
