/*
 * Keeps all registered component types in two maps, from C++ type to description and from name to
 * C++ type. ComponentType fills them, and lookups by name go through both. A type refers to its
 * base by C++ type only, and searches follow these links upwards.
 */
#include "platform/scene/component_types.h"

namespace {

struct Registry {
    std::map<std::type_index, TypeInfo> types;
    std::map<std::string, std::type_index, std::less<>> names;
};

Registry& GetRegistry() {
    // Created on first use, because component files register their types before main, in no fixed
    // order.
    static Registry registry;
    return registry;
}

// Searches the type itself first and then its bases, so a field of a derived type hides one of the
// same name in its base. The base is looked up during the search, so it may be registered after
// the derived type. The search ends at a base that isn't registered.
template <class Map>
const typename Map::mapped_type* FindIn(const TypeInfo* info, Map TypeInfo::*map, std::string_view name) {
    for (; info; info = info->base ? Types::Find(*info->base) : nullptr) {
        const auto found = (info->*map).find(name);
        if (found != (info->*map).end()) return &found->second;
    }
    return nullptr;
}

}  // namespace

bool TypeInfo::IsKindOf(std::string_view typeName) const {
    for (const TypeInfo* info = this; info; info = info->base ? Types::Find(*info->base) : nullptr) {
        if (info->name == typeName) return true;
    }
    return false;
}

const TypeInfo::Setter* TypeInfo::FindField(std::string_view field) const {
    return FindIn(this, &TypeInfo::fields, field);
}
const TypeInfo::Method* TypeInfo::FindMethod(std::string_view method) const {
    return FindIn(this, &TypeInfo::methods, method);
}

namespace Types {

const TypeInfo* Find(std::string_view name) {
    const auto found = GetRegistry().names.find(name);
    return found == GetRegistry().names.end() ? nullptr : Find(found->second);
}

// Component has virtual functions, so typeid gives the actual type of the object, not Component.
const TypeInfo* Find(const Component& component) { return Find(std::type_index(typeid(component))); }

const TypeInfo* Find(std::type_index type) {
    const auto found = GetRegistry().types.find(type);
    return found == GetRegistry().types.end() ? nullptr : &found->second;
}

TypeInfo& Register(std::type_index type, std::string name) {
    // If the name is taken, emplace keeps the first type under it. The name is copied here, before
    // it is moved below.
    GetRegistry().names.emplace(name, type);
    TypeInfo& info = GetRegistry().types[type];
    info.name = std::move(name);
    // ComponentType keeps a pointer to this entry. It stays valid, because a std::map doesn't move
    // its entries when others are added.
    return info;
}

std::vector<const TypeInfo*> All() {
    std::vector<const TypeInfo*> all;
    for (const auto& [type, info] : GetRegistry().types) all.push_back(&info);
    return all;
}

}  // namespace Types
