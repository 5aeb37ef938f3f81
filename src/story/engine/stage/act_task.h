// Runs one type of movement or effect for a picture on the stage. The script orders it with an act. A new act
// replaces the current one, but if both are the same, the movement continues.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

template <class Act>
class ActTask {
public:
    using Handler = std::function<Task<>(std::shared_ptr<const Act>)>;

    // Call this before Invoke.
    void Bind(Component& owner, Handler handler) {
        behaviour_ = &owner;
        handler_ = std::move(handler);
    }

    // Starts the movement that `act` orders, unless it is running already. Null changes nothing.
    void Invoke(const std::shared_ptr<const Act>& act) {
        if (!act) return;
        if (Continues(*act)) return;
        Clear();
        act_ = act;
        enumerator_ = behaviour_->Start(handler_(act));
    }
    // Ends the movement, unless the next picture continues it.
    void ClearUnlessContinuedBy(const Unit& picture) {
        const auto continues = [this](const auto& unit) {
            return unit->template Is<Act>() && Continues(*unit);
        };
        if (std::none_of(picture.Units.begin(), picture.Units.end(), continues)) Clear();
    }
    // Marks the movement as ended. The act is kept, so that the movement doesn't restart if the next step of
    // the story repeats it.
    void Stop() { enumerator_ = {}; }
    void Clear() {  // ends the movement and forgets the act
        enumerator_.Stop();
        enumerator_ = {};
        act_ = nullptr;
    }
    bool IsActive() const { return act_ != nullptr; }  // from Invoke until Clear, even after Stop

private:
    bool Continues(const Unit& act) const {
        return act_ && (&act == act_.get() || (act.NeedShallow && act.EqualsShallowly(act_.get())));
    }

    Ref<Component> behaviour_;
    Handler handler_;
    std::shared_ptr<const Act> act_;
    TaskHandle enumerator_;
};

}  // namespace ScriptEngine
