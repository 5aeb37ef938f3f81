/*
 * Caches the stage's pictures by name in two maps: dynamicTextures for the story's pictures, which
 * expire, and staticTextures for those from LoadFromResources, which don't. Get searches both and
 * then decodes from the story that Build has set, while Prepare fills the same cache ahead of
 * time. Get renews a picture's life and Sweep shortens it, so what the stage no longer asks for
 * disappears.
 */
#include "story/engine/resources/texture_manager.h"

#include "platform/draw/photo.h"
#include "platform/run_state.h"
#include "platform/scene/main_thread.h"
#include "story/engine/resources/story_pictures.h"
#include "story/engine/site/log.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine::TextureManager {
namespace {

struct TextureItem {
    PictureRef Texture;
    int Life = 0;  // remaining steps of the story until it is deleted
};

RunState<std::shared_ptr<const StoryBody>> body;
RunState<std::map<std::string, TextureItem, std::less<>>> dynamicTextures;
RunState<std::map<std::string, PictureRef, std::less<>>> staticTextures;
RunState<std::set<std::string>> prepared;  // names of pictures that are being decoded

std::string StemOf(std::string_view name) { return std::filesystem::path(name).stem().string(); }

PictureRef Keep(const std::string& name, PictureRef picture) {
    // Missing pictures aren't remembered, so the next request for the name reads the story again.
    if (picture) (*dynamicTextures)[name] = {picture, Site::SystemConfig::Instance().TextureAliveCount};
    return picture;
}
PictureRef Keep(const std::string& name, std::optional<Image> image) {
    return Keep(name, image ? Picture::Make(std::move(*image)) : nullptr);
}

// A picture larger than any screen is only kept in the size in which it is shown.
PictureRef KeepLarge(const std::shared_ptr<const StoryBody>& story, const std::string& name) {
    const auto size = ReadPictureSize(*story, name);
    // Null also means that the picture isn't large, and the callers then decode it in the usual
    // way.
    if (!size || !IsLargePhoto(*size)) return nullptr;
    // The callback shares ownership of the story, so it can still read the picture after Build has
    // set another one.
    return Keep(name, OpenLargePhoto(*size, [story, name] { return ReadPicture(*story, name); }));
}

}  // namespace

void Build(std::shared_ptr<const StoryBody> story) {
    Clear();  // other stories use the same names
    body = std::move(story);
}

PictureRef Get(std::string_view fileName) {
    const std::string name = StemOf(fileName);
    if (const auto known = dynamicTextures->find(name); known != dynamicTextures->end()) {
        // Each use starts the count again from the full number of steps.
        known->second.Life = Site::SystemConfig::Instance().TextureAliveCount;
        return known->second.Texture;
    }
    if (const auto known = staticTextures->find(name); known != staticTextures->end()) return known->second;
    if (!*body) return nullptr;
    if (PictureRef large = KeepLarge(*body, name)) return large;
    return Keep(name, ReadPicture(**body, name));
}

void Prepare(std::string_view fileName) {
    const std::string name = StemOf(fileName);
    const std::shared_ptr<const StoryBody> story = *body;
    if (!story || dynamicTextures->contains(name) || staticTextures->contains(name)) return;
    // A large picture is set up right here, without the background. The insertion fails if the
    // name is already being decoded, which prevents doing the work twice.
    if (KeepLarge(story, name) || !prepared->insert(name).second) return;
    const auto take = [story, name](std::optional<Image> image) {
        // Comes before the check, so the name can be prepared again even if this result is
        // dropped.
        prepared->erase(name);
        // The story may have changed during decoding, and then this picture belongs to the old
        // one. Get may also have loaded the picture meanwhile, and that one stays.
        if (story == *body && !dynamicTextures->contains(name)) Keep(name, std::move(image));
    };
    MainThread::PostResultOf([story, name] { return ReadPicture(*story, name); }, take);
}

PictureRef LoadFromResources(std::string_view path) {
    PictureRef picture = Picture::Find(path);
    // The whole path is the key here, whereas Get searches by stem.
    if (picture) (*staticTextures)[std::string(path)] = picture;
    return picture;
}

void Sweep() {
    std::string names;
    for (auto entry = dynamicTextures->begin(); entry != dynamicTextures->end();) {
        // With a life of 3, a picture survives two sweeps without use, and the third deletes it.
        if (--entry->second.Life > 0) {
            ++entry;
            continue;
        }
        names += (names.empty() ? "" : ",") + entry->first;
        entry = dynamicTextures->erase(entry);
    }
    if (!names.empty()) Log::Info("Sweep(): {}", names);
}

// Leaves staticTextures alone, since those pictures don't depend on the story.
void Clear() { dynamicTextures->clear(); }

}  // namespace ScriptEngine::TextureManager
