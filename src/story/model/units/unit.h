// A node of a story's tree, with its parent, children and neighbours.
#pragma once

#include "story/model/failure.h"
#include "story/model/units/kind.h"

namespace ScriptEngine {

using OptionalText = std::optional<std::string>;

// Create units with std::make_shared: the player, the stage and the scrolling views may keep them after their
// tree has been deleted.
class Unit : public std::enable_shared_from_this<Unit> {
public:
    OptionalText Group;  // name shared by units that may continue each other's movement
    // Whether the unit continues the same movement or effect of the previous step, instead of restarting it.
    bool NeedShallow = false;
    std::vector<std::shared_ptr<Unit>> Units;  // the children in script order; add them with UnitsAdd

    virtual ~Unit() = default;

    // Also true if T is a base class of the unit's class.
    template <class T>
    bool Is() const {
        return T::KINDS.Contains(kind_);
    }
    // This unit as a T, or null if it isn't one.
    template <class T>
    T* As() {
        return Is<T>() ? static_cast<T*>(this) : nullptr;
    }
    template <class T>
    const T* As() const {
        return Is<T>() ? static_cast<const T*>(this) : nullptr;
    }
    Kind GetKind() const { return kind_; }

    void UnitsAdd(std::shared_ptr<Unit> unit) { UnitsInsert(Units.size(), std::move(unit)); }
    void UnitsInsert(std::size_t index, std::shared_ptr<Unit> unit);
    void RemoveSelf();

    std::shared_ptr<Unit> GetParent() const { return parent_.lock(); }
    // The neighbours in reading order. The player links the steps of each sheet with SetNext.
    std::shared_ptr<Unit> GetNext() const { return next_.lock(); }
    std::shared_ptr<Unit> GetPrevious() const { return previous_.lock(); }
    void SetNext(const std::shared_ptr<Unit>& unit);  // also makes this unit the previous one of `unit`

    // The first T in the tree below this unit, depth first, or null.
    template <class T>
    std::shared_ptr<T> Search() const;
    // Every T in the tree below this unit, depth first.
    template <class T>
    std::vector<std::shared_ptr<T>> SearchUnits() const;
    // The nearest parent that is a T, or null.
    template <class T>
    std::shared_ptr<T> SearchParent() const;

    // Whether this unit continues a movement or effect that `unit` started, instead of restarting it. Doesn't
    // compare all values: by default, both must only have the same Group.
    virtual bool EqualsShallowly(const Unit* unit) const;

    std::string ToTitle() const;         // describes the unit in a few words, for developers
    boost::json::object ToHash() const;  // the unit and its children as JSON
    // Creates a unit from JSON. Null if this app doesn't know the object's class, or if the object lacks a
    // choice's text or a picture's placement.
    static Result<std::shared_ptr<Unit>> Parse(const boost::json::object& map);
    std::shared_ptr<Unit> Clone() const;  // also copies the children

protected:
    explicit Unit(Kind kind) : kind_(kind) {}

private:
    template <class T>
    void Collect(std::vector<std::shared_ptr<T>>& found) const;

    Kind kind_;
    std::weak_ptr<Unit> parent_;
    std::weak_ptr<Unit> next_;
    std::weak_ptr<Unit> previous_;
};

template <class T>
std::shared_ptr<T> Unit::Search() const {
    for (const auto& unit : Units) {
        if (unit->Is<T>()) return std::static_pointer_cast<T>(unit);
        if (auto found = unit->Search<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<std::shared_ptr<T>> Unit::SearchUnits() const {
    std::vector<std::shared_ptr<T>> found;
    Collect(found);
    return found;
}

template <class T>
void Unit::Collect(std::vector<std::shared_ptr<T>>& found) const {
    for (const auto& unit : Units) {
        if (unit->Is<T>()) found.push_back(std::static_pointer_cast<T>(unit));
        unit->Collect(found);
    }
}

template <class T>
std::shared_ptr<T> Unit::SearchParent() const {
    auto unit = GetParent();
    while (unit && !unit->Is<T>()) unit = unit->GetParent();
    return std::static_pointer_cast<T>(unit);
}

}  // namespace ScriptEngine
