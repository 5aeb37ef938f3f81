// A node of a story's tree, and the ways from one node to others.
#pragma once

#include "story/model/failure.h"
#include "story/model/units/kind.h"

namespace ScriptEngine {

using OptionalText = std::optional<std::string>;

// Make units with std::make_shared: the player, the stage and the scrolling views keep some of them beyond
// their tree.
class Unit : public std::enable_shared_from_this<Unit> {
public:
    OptionalText Group;  // compared by EqualsShallowly
    // An effect that already runs a shallowly equal act goes on instead of starting again.
    bool NeedShallow = false;
    std::vector<std::shared_ptr<Unit>> Units;  // in the order of the script; add with UnitsAdd

    virtual ~Unit() = default;

    template <class T>
    bool Is() const {
        return T::KINDS.Contains(kind_);
    }
    // This unit as a T, null when it is none.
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
    // The chain in reading order, which the player lays through a sheet.
    std::shared_ptr<Unit> GetNext() const { return next_.lock(); }
    std::shared_ptr<Unit> GetPrevious() const { return previous_.lock(); }
    void SetNext(const std::shared_ptr<Unit>& unit);

    // The first T below this unit, depth first; null when there is none.
    template <class T>
    std::shared_ptr<T> Search() const;
    // Every T below this unit, depth first.
    template <class T>
    std::vector<std::shared_ptr<T>> SearchUnits() const;
    // The nearest T above this unit.
    template <class T>
    std::shared_ptr<T> SearchParent() const;

    virtual bool EqualsShallowly(const Unit* unit) const;

    std::string ToTitle() const;
    boost::json::object ToHash() const;
    // Null when the object is no unit that this program knows.
    static Result<std::shared_ptr<Unit>> Parse(const boost::json::object& map);
    std::shared_ptr<Unit> Clone() const;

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
