// Where the engine finds its stories: one package for each script, in the folder of the running story.
#pragma once

#include "story/engine/site/config.h"
#include "story/engine/site/error.h"
#include "story/model/package/loader.h"

namespace ScriptEngine {

class StoryResource {
public:
    // A reader screen may install its own kind when it is created.
    static const std::shared_ptr<StoryResource>& Instance();
    static void SetInstance(std::shared_ptr<StoryResource> resource);

    virtual ~StoryResource() = default;

    Event<const Error::Item&> OnError;

    void SetConfig(const Config& config);
    static std::string GetCurrentCacheName(std::string_view id) { return fmt::format("{}.bytes", id); }

    bool IsCurrentReady(std::string_view id) const;  // its package is there
    void Delete(std::string_view id);
    void DeleteCaches();  // the packages of all scripts

    // Keeps a package under a name, for developers. False when it is none.
    bool ImportStory(std::string_view id, std::string_view bytes);
};

}  // namespace ScriptEngine
