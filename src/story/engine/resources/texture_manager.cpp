#include "story/engine/resources/texture_manager.h"

#include "platform/run_state.h"
#include "story/engine/site/log.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine::TextureManager {
namespace {

struct TextureItem {
    PictureRef Texture;
    int Life = 0;  // in steps of the story
};

RunState<std::shared_ptr<const StoryBody>> body;
RunState<std::map<std::string, TextureItem, std::less<>>> dynamicTextures;
RunState<std::map<std::string, PictureRef, std::less<>>> staticTextures;

std::string StemOf(std::string_view name) { return std::filesystem::path(name).stem().string(); }

std::string_view LoadFromScriptBody(std::string_view name) {
    if (!*body) return {};
    for (const auto& [file, resource] : (*body)->Resources) {
        if (StemOf(file) == name) return resource.Data;
    }
    return {};
}

// "face+_a+_b" as "face", "_a", "_b"; nothing for a name that isn't made of parts.
std::vector<std::string> PartsOf(std::string_view name, char sign) {
    std::vector<std::string> parts{""};
    if (name.starts_with(sign)) return {};
    for (const char letter : name) {
        if (letter == sign) {
            parts.emplace_back();
        } else {
            parts.back() += letter;
        }
    }
    return parts.size() < 3 ? std::vector<std::string>() : parts;
}

std::optional<Image> Load(const std::string& name);

// A picture that is missing leaves its half empty, one of another size is cut.
std::optional<Image> Join(const std::string& first, const std::string& second, bool vertically) {
    const std::array images{Load(first), Load(second)};
    const auto& reference = images[0] ? images[0] : images[1];
    if (!reference) return std::nullopt;
    const PixelSize size{reference->width, reference->height};
    Image joined(vertically ? size.width : 2 * size.width, vertically ? 2 * size.height : size.height);
    for (const int index : {0, 1}) {
        const auto& image = images[static_cast<std::size_t>(index)];
        if (!image) continue;
        if (PixelSize{image->width, image->height} != size)
            Log::Error("TextureManager: {} and {} have different sizes", first, second);
        const int left = vertically ? 0 : index * size.width;
        const int top = vertically ? (1 - index) * size.height : 0;  // the first one stands below
        for (int y = 0; y < std::min(size.height, image->height); ++y)
            std::copy_n(image->Row(y), std::min(size.width, image->width), joined.Row(top + y) + left);
    }
    return joined;
}

std::optional<Image> Load(const std::string& name) {
    for (const char sign : {'+', '-'}) {
        const auto parts = PartsOf(name, sign);
        if (parts.empty()) continue;
        if (auto joined = Join(parts[0] + parts[1], parts[0] + parts[2], sign == '+')) return joined;
    }
    return Image::Decode(LoadFromScriptBody(name));
}

}  // namespace

void Build(std::shared_ptr<const StoryBody> story) { body = std::move(story); }

PictureRef Get(std::string_view fileName) {
    const std::string name = StemOf(fileName);
    const int life = Site::SystemConfig::Instance().TextureAliveCount;
    if (const auto known = dynamicTextures->find(name); known != dynamicTextures->end()) {
        known->second.Life = life;
        return known->second.Texture;
    }
    if (const auto known = staticTextures->find(name); known != staticTextures->end()) return known->second;
    auto image = Load(name);
    if (!image) return nullptr;
    PictureRef picture = Picture::Make(std::move(*image));
    (*dynamicTextures)[name] = {picture, life};
    return picture;
}

PictureRef LoadFromResources(std::string_view path) {
    PictureRef picture = Picture::Find(path);
    if (picture) (*staticTextures)[std::string(path)] = picture;
    return picture;
}

void Sweep() {
    std::string names;
    for (auto entry = dynamicTextures->begin(); entry != dynamicTextures->end();) {
        if (--entry->second.Life > 0) {
            ++entry;
            continue;
        }
        names += (names.empty() ? "" : ",") + entry->first;
        entry = dynamicTextures->erase(entry);
    }
    if (!names.empty()) Log::Info("Sweep(): {}", names);
}

void Clear() { dynamicTextures->clear(); }

}  // namespace ScriptEngine::TextureManager
