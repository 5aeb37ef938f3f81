/*
 * Sorts components into kinds by casting once for each concrete type and looking up the stored
 * answer afterwards.
 */
#include "platform/ui/component_kind.h"

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/panel.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

namespace {

template <class T>
bool Is(const Component& component) {
    return dynamic_cast<const T*>(&component) != nullptr;
}

ComponentKind Find(const Component& component) {
    // The order decides for a type that matches several kinds: the first match wins.
    if (Is<Widget>(component)) return ComponentKind::Widget;
    if (Is<Panel>(component)) return ComponentKind::Panel;
    if (Is<TouchArea>(component)) return ComponentKind::TouchArea;
    return Is<Arrangement>(component) ? ComponentKind::Arrangement : ComponentKind::None;
}

}  // namespace

ComponentKind ComponentKindOf(const Component& component) {
    static boost::unordered_flat_map<const std::type_info*, ComponentKind> known;
    // The key is the dynamic type, not Component. None is stored, too, so unmatched types aren't
    // cast again.
    const auto [entry, isNew] = known.try_emplace(&typeid(component));
    if (isNew) entry->second = Find(component);
    return entry->second;
}
