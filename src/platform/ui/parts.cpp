/*
 * Sorts components into the few kinds that matter to the user interface, and remembers the answer
 * for each concrete class.
 */
#include "platform/ui/parts.h"

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/panel.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

namespace {

template <class T>
bool Is(const Component& component) {
    return dynamic_cast<const T*>(&component) != nullptr;
}

// The casts also accept derived classes. The first match wins, so the order matters for a class
// that fits several kinds.
Part Find(const Component& component) {
    if (Is<Widget>(component)) return Part::Widget;
    if (Is<Panel>(component)) return Part::Panel;
    if (Is<TouchArea>(component)) return Part::TouchArea;
    return Is<Arrangement>(component) ? Part::Arrangement : Part::None;
}

}  // namespace

Part PartOf(const Component& component) {
    static boost::unordered_flat_map<const std::type_info*, Part> known;
    // The casts run once per class; later components of that class cost one lookup.
    const auto [entry, isNew] = known.try_emplace(&typeid(component));
    if (isNew) entry->second = Find(component);
    return entry->second;
}
