// Runs one type of act (an instruction of the script, such as a movement) for a picture on the stage. A new
// act replaces the current one; the same act continues.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

template <class Act>
class ActTask {
public:
    using Handler = std::function<Task<>(std::shared_ptr<const Act>)>;

    void Bind(Component& owner, Handler handler) {
        owner_ = &owner;
        handler_ = std::move(handler);
    }

    void Invoke(const std::shared_ptr<const Act>& act) {
        if (!act) return;
        if (Continues(*act)) return;
        Clear();
        act_ = act;
        task_ = owner_->Start(handler_(act));
    }
    // Ends the act, unless the next picture continues it.
    void ClearUnlessIn(const Unit& picture) {
        const auto continues = [this](const auto& unit) {
            return unit->template Is<Act>() && Continues(*unit);
        };
        if (std::none_of(picture.Units.begin(), picture.Units.end(), continues)) Clear();
    }
    // Call it when the animation has ended. The act is kept, so that it doesn't restart if the next piece
    // repeats it.
    void Stop() { task_ = {}; }
    void Clear() {
        task_.Stop();
        task_ = {};
        act_ = nullptr;
    }
    bool IsActive() const { return act_ != nullptr; }

private:
    bool Continues(const Unit& act) const {
        return act_ && (&act == act_.get() || (act.NeedShallow && act.EqualsShallowly(act_.get())));
    }

    Ref<Component> owner_;
    Handler handler_;
    std::shared_ptr<const Act> act_;
    TaskHandle task_;
};

}  // namespace ScriptEngine
