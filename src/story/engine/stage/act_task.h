// Runs one kind of act for a picture of the stage: a new act replaces the one before, the same one goes on.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

template <class Act>
class ActTask {
public:
    using Handler = std::function<Task<>(std::shared_ptr<const Act>)>;

    void Bind(Component& owner, Handler handler) {
        _Behaviour = &owner;
        _Handler = std::move(handler);
    }

    void Invoke(const std::shared_ptr<const Act>& act) {
        if (!act) return;
        if (GoesOnWith(*act)) return;
        Clear();
        _Act = act;
        _Enumerator = _Behaviour->Start(_Handler(act));
    }
    // Ends what the next picture doesn't go on with.
    void Leave(const Unit& picture) {
        const auto goesOn = [this](const auto& unit) {
            return unit->template Is<Act>() && GoesOnWith(*unit);
        };
        if (std::none_of(picture.Units.begin(), picture.Units.end(), goesOn)) Clear();
    }
    // It has arrived. The act stays, so that it doesn't begin anew when the next piece brings it again.
    void Stop() { _Enumerator = {}; }
    void Clear() {
        _Enumerator.Stop();
        _Enumerator = {};
        _Act = nullptr;
    }
    bool IsActive() const { return _Act != nullptr; }

private:
    bool GoesOnWith(const Unit& act) const {
        return _Act && (&act == _Act.get() || (act.NeedShallow && act.EqualsShallowly(_Act.get())));
    }

    Ref<Component> _Behaviour;
    Handler _Handler;
    std::shared_ptr<const Act> _Act;
    TaskHandle _Enumerator;
};

}  // namespace ScriptEngine
