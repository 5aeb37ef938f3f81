// Finds a story's resources by name. Searches several places in order, and takes the first match.
#pragma once

#include "platform/draw/picture.h"
#include "platform/scene/layout.h"
#include "platform/sound/audio_clip.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class ResourceManager {
public:
    // A place to search for resources.
    class IResourceRoot {
    public:
        virtual ~IResourceRoot() = default;
        virtual std::optional<std::string> LoadBytes(std::string_view) { return std::nullopt; }
        virtual PictureRef LoadTexture(std::string_view) { return nullptr; }
        // Returns a sound, which may still be loading.
        virtual std::shared_ptr<AudioClip> LoadAudio(std::string_view) { return nullptr; }
        virtual const Layout* LoadGameObject(std::string_view) { return nullptr; }  // finds a layout
    };

    class ResourceDirectory;
    class StandardDirectory;
    class ScriptResources;

    // Adds a place to search after the earlier ones.
    ResourceManager& AddResource(std::unique_ptr<IResourceRoot> root);

    // Return null or none if the resource isn't found.
    std::optional<std::string> LoadBytes(std::string_view fileName) const;
    PictureRef LoadTexture(std::string_view fileName) const;
    std::shared_ptr<AudioClip> LoadAudio(std::string_view fileName) const;
    const Layout* LoadGameObject(std::string_view name) const;

    void Clear() { roots_.clear(); }

private:
    template <class Load>
    auto First(const Load& load) const;

    std::vector<std::unique_ptr<IResourceRoot>> roots_;
};

// The app's own resources, found by name without extension. Layouts for stories are in prefabs/Story.
class ResourceManager::ResourceDirectory : public IResourceRoot {
public:
    PictureRef LoadTexture(std::string_view fileName) override;
    std::shared_ptr<AudioClip> LoadAudio(std::string_view fileName) override;
    const Layout* LoadGameObject(std::string_view name) override;
};

// A folder of downloaded files.
class ResourceManager::StandardDirectory : public IResourceRoot {
public:
    explicit StandardDirectory(std::filesystem::path folder) : dir_(std::move(folder)) {}
    std::optional<std::string> LoadBytes(std::string_view fileName) override;
    PictureRef LoadTexture(std::string_view fileName) override;
    std::shared_ptr<AudioClip> LoadAudio(std::string_view fileName) override;

private:
    std::optional<std::filesystem::path> PathOf(std::string_view fileName) const;

    std::filesystem::path dir_;
};

// The resources in a story's package.
class ResourceManager::ScriptResources : public IResourceRoot {
public:
    explicit ScriptResources(std::shared_ptr<const StoryBody> story) : body_(std::move(story)) {}
    std::optional<std::string> LoadBytes(std::string_view fileName) override;
    PictureRef LoadTexture(std::string_view fileName) override;

private:
    std::shared_ptr<const StoryBody> body_;
};

}  // namespace ScriptEngine
