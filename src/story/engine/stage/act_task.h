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
        behaviour_ = &owner;
        handler_ = std::move(handler);
    }

    void Invoke(const std::shared_ptr<const Act>& act) {
        if (!act) return;
        if (GoesOnWith(*act)) return;
        Clear();
        act_ = act;
        enumerator_ = behaviour_->Start(handler_(act));
    }
    // Ends what the next picture doesn't go on with.
    void Leave(const Unit& picture) {
        const auto goesOn = [this](const auto& unit) {
            return unit->template Is<Act>() && GoesOnWith(*unit);
        };
        if (std::none_of(picture.Units.begin(), picture.Units.end(), goesOn)) Clear();
    }
    // It has arrived. The act stays, so that it doesn't begin anew when the next piece brings it again.
    void Stop() { enumerator_ = {}; }
    void Clear() {
        enumerator_.Stop();
        enumerator_ = {};
        act_ = nullptr;
    }
    bool IsActive() const { return act_ != nullptr; }

private:
    bool GoesOnWith(const Unit& act) const {
        return act_ && (&act == act_.get() || (act.NeedShallow && act.EqualsShallowly(act_.get())));
    }

    Ref<Component> behaviour_;
    Handler handler_;
    std::shared_ptr<const Act> act_;
    TaskHandle enumerator_;
};

}  // namespace ScriptEngine
