/*
 * Links units into a tree and copies them. A parent owns its children through `Units`, while the
 * links to parents and neighbours are weak, so they form no ownership cycles.
 */
#include "story/model/units/unit.h"

namespace ScriptEngine {

// This unit must already belong to a shared_ptr, or shared_from_this throws. An index past the end
// appends.
void Unit::UnitsInsert(std::size_t index, std::shared_ptr<Unit> unit) {
    if (!unit) return;
    unit->parent_ = shared_from_this();
    const auto place = Units.begin() + static_cast<std::ptrdiff_t>(std::min(index, Units.size()));
    Units.insert(place, std::move(unit));
}

void Unit::RemoveSelf() {
    const auto parent = GetParent();
    if (!parent) return;
    const auto isThis = [this](const auto& unit) { return unit.get() == this; };
    const auto found = std::find_if(parent->Units.begin(), parent->Units.end(), isThis);
    // Erasing may release the last reference to this unit, so nothing may use its members
    // afterwards.
    if (found != parent->Units.end()) parent->Units.erase(found);
}

void Unit::SetNext(const std::shared_ptr<Unit>& unit) {
    next_ = unit;
    if (unit) unit->previous_ = weak_from_this();
}

bool Unit::EqualsShallowly(const Unit* unit) const { return unit && Group && Group == unit->Group; }

std::shared_ptr<Unit> Unit::Clone() const {
    auto copy = Parse(ToHash());
    return copy ? *copy : nullptr;
}

}  // namespace ScriptEngine
