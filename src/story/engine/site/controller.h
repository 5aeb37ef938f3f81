// What a reader screen is to the engine.
#pragma once

#include "story/engine/site/config.h"

namespace ScriptEngine::Site {

class IController {
public:
    virtual ~IController() = default;
    // The stage is about to be built: leave the start request in the PermanentMemory.
    virtual void OnEngineAwake() = 0;
    // The story handler runs: set its callbacks and hand it the play setting. There is no configuration yet.
    virtual void OnEngineStart(const std::shared_ptr<Config>& config) = 0;
};

}  // namespace ScriptEngine::Site
