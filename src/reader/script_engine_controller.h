// The reader of visual novels, as the screens over it see it.
#pragma once

#include "platform/scene/object.h"

class ScriptEngineController : public Component {
public:
    enum class ControllState { NONE, PREPARING, READY };

    static ScriptEngineController* Singleton() { return Object::FindFirst<ScriptEngineController>(); }

    ControllState State() const { return state_; }
    bool IsReady() const { return state_ == ControllState::READY; }

private:
    ControllState state_ = ControllState::NONE;
};
