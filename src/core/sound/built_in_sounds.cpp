/*
 * Turns sound names into asset paths under "sounds/" and opens them as clips.
 */
#include "core/sound/built_in_sounds.h"

#include "platform/files/assets.h"

namespace {

constexpr std::string_view kResourceFolder = "Audio/";

std::shared_ptr<AudioClip> Open(std::string_view path) {
    const auto file = Assets::Find(fmt::format("sounds/{}.ogg", path));
    return file ? AudioClip::Load(*file) : nullptr;
}

}  // namespace

namespace BuiltInSounds {

std::shared_ptr<AudioClip> Load(std::string_view name) {
    if (name.starts_with(kResourceFolder)) return Open(name.substr(kResourceFolder.size()));
    // Music wins over an effect of the same name: "warm" tries sounds/BGM/warm.ogg, then
    // sounds/SE/warm.ogg.
    const auto music = Open(fmt::format("BGM/{}", name));
    return music ? music : Open(fmt::format("SE/{}", name));
}

}  // namespace BuiltInSounds
