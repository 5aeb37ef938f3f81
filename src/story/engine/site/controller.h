// The interface of a reader screen to the engine.
#pragma once

#include "story/engine/site/config.h"

namespace ScriptEngine::Site {

class IController {
public:
    virtual ~IController() = default;
    // Called before the stage is built: store the start request in PermanentMemory.
    virtual void OnEngineAwake() = 0;
    // Called when the story handler starts: set its callbacks, and pass it the play setting. `config` is
    // still null.
    virtual void OnEngineStart(const std::shared_ptr<Config>& config) = 0;
};

}  // namespace ScriptEngine::Site
