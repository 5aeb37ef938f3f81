// An object in the scene: a name, a position in the tree, a transform, and components that draw it and define
// its behaviour.
#pragma once

#include "platform/scene/component.h"
#include "platform/scene/geometry.h"

enum class SearchScope { Active, All };  // All includes hidden objects

class Object final : public Entity {
public:
    // Creates an object without components. It belongs to its parent or, without one, to the scene.
    static Object* Create(std::string name, Object* parent = nullptr);
    // Finds an object by name ("PopupPanel") or path ("UIRoot/MainCamera/HeaderFooterPanel"), even if it is
    // hidden.
    static Object* Find(std::string_view nameOrPath);
    // Returns the first component of this type in the scene, null if there is none.
    template <class T>
    static T* FindFirst();

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }

    // Children() returns a copy, so callbacks may change the tree during a loop over it.
    Object* Parent() const { return parent_; }
    std::vector<Object*> Children() const;
    std::size_t ChildCount() const { return children_.size(); }
    Object* Child(std::size_t index) const;
    Found<Object> Child(std::string_view path) const;  // "Buttons/LeftButton"; finds hidden objects, too
    bool IsDescendantOf(const Object& other) const;    // also true for `other` itself

    // Position, scale and rotation relative to the parent.
    const Vec3& Position() const { return position_; }
    const Vec3& Scale() const { return scale_; }
    const Vec3& Rotation() const { return rotation_; }  // degrees around x, y, z
    void SetPosition(const Vec3& position);
    void SetPosition(float x, float y) { SetPosition({x, y, position_.z}); }
    void SetScale(const Vec3& scale);
    void SetScale(float scale) { SetScale(Vec3(scale)); }
    void SetRotation(const Vec3& rotation);

    const Matrix& WorldTransform() const;
    Vec3 WorldPosition() const { return Vec3(WorldTransform()[3]); }

    // The layer selects the camera that draws the object, whatever the parent's layer is.
    const std::string& Layer() const { return layer_; }
    void SetLayer(std::string_view layer, bool withChildren = false);

    bool IsShown() const { return shown_; }    // false if this object itself is hidden
    bool IsActive() const { return active_; }  // false if this object or one of its parents is hidden
    // A hidden object isn't updated or drawn and gets no touches, and its tasks end. Its methods can still be
    // called.
    void SetShown(bool shown);

    template <class T>
    T* Add();
    // Returns the object's first component of this type, or null.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd();
    // Returns the component of this type on this object or, without one, on the nearest parent that has one.
    template <class T>
    T* Nearest() const;
    // First and All search this object and everything below it, in tree order.
    template <class T>
    T* First(SearchScope scope = SearchScope::All) const;
    template <class T>
    std::vector<T*> All(SearchScope scope = SearchScope::Active) const;
    std::vector<Component*> Components() const;  // of this object alone

    // References, not copies: use them only in loops in which no callback can run.
    const std::vector<std::unique_ptr<Object>>& ChildList() const { return children_; }
    const std::vector<std::unique_ptr<Component>>& ComponentList() const { return components_; }

    void Destroy(float delay = 0);  // after this many seconds, at the end of the frame
    void DestroyNow();
    void DestroyChildren() const;  // immediately
    // Keeps a top-level object and everything below it when the scene changes.
    void SurviveScenes() { survivesScenes_ = true; }

    Object();  // only for ObjectLife; use Create
    ~Object() override;

private:
    friend class ObjectLife;
    friend class Component;

    void OnMoved();
    Component* Attach(std::unique_ptr<Component> component);
    template <class T>
    void Collect(SearchScope scope, std::vector<T*>& found) const;

    std::string name_;
    std::string layer_ = "UI";
    Object* parent_ = nullptr;
    std::vector<std::unique_ptr<Object>> children_;
    std::vector<std::unique_ptr<Component>> components_;
    Vec3 position_{0}, scale_{1}, rotation_{0};
    mutable Matrix worldTransform_{1};
    mutable bool isWorldTransformOutdated_ = true;
    bool shown_ = true;
    bool active_ = true;
    bool survivesScenes_ = false;
    bool asleep_ = false;  // no callback runs until ObjectLife::Wake
    bool destroyed_ = false;
};

#include "platform/scene/object_inline.h"
