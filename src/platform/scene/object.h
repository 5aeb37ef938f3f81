// A named thing in the scene: a place in the tree, a transform, and components that give it its looks and
// behaviour.
#pragma once

#include "platform/scene/component.h"
#include "platform/scene/geometry.h"

enum class Scope { Active, All };  // All: hidden ones too

class Object final : public Entity {
public:
    // The object exists, and is shown, when the call returns. It belongs to its parent or, without one, to
    // the scene.
    static Object* Create(std::string name, Object* parent = nullptr);
    // By name ("PopupPanel") or path ("UIRoot/MainCamera/HeaderFooterPanel"); hidden ones too.
    static Object* Find(std::string_view nameOrPath);
    // The first component of a type in the whole scene.
    template <class T>
    static T* FindFirst();

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }

    // The tree. Lists are copies, so the tree may change while they are walked.
    Object* Parent() const { return parent_; }
    std::vector<Object*> Children() const;
    std::size_t ChildCount() const { return children_.size(); }
    Object* Child(std::size_t index) const;
    Found<Object> Child(std::string_view path) const;  // "Buttons/LeftButton"; hidden ones too
    bool IsBelow(const Object& other) const;           // other itself, or anything under it

    // The place, as seen from the parent.
    const Vec3& Position() const { return position_; }
    const Vec3& Scale() const { return scale_; }
    const Vec3& Rotation() const { return rotation_; }  // degrees around x, y, z
    void SetPosition(const Vec3& position);
    void SetPosition(float x, float y) { SetPosition({x, y, position_.z}); }
    void SetScale(const Vec3& scale);
    void SetScale(float scale) { SetScale(Vec3(scale)); }
    void SetRotation(const Vec3& rotation);
    // The place in the world.
    const Matrix& World() const;
    Vec3 WorldPosition() const { return Vec3(World()[3]); }

    // The layer picks the camera, whatever the parent.
    const std::string& Layer() const { return layer_; }
    void SetLayer(std::string_view layer, bool withChildren = false);

    bool IsShown() const { return shown_; }    // what SetShown said
    bool IsActive() const { return active_; }  // no parent is hidden either
    // A hidden object isn't updated, drawn or touched, and its tasks end; its methods can still be called.
    void SetShown(bool shown);

    template <class T>
    T* Add();
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd();
    // The nearest one, from this object up.
    template <class T>
    T* Nearest() const;
    // Of this object and everything below it, in tree order.
    template <class T>
    T* First(Scope scope = Scope::All) const;
    template <class T>
    std::vector<T*> All(Scope scope = Scope::Active) const;
    std::vector<Component*> Components() const;

    // The lists themselves, not copies: only for loops in which no hook can run.
    const std::vector<std::unique_ptr<Object>>& ChildList() const { return children_; }
    const std::vector<std::unique_ptr<Component>>& ComponentList() const { return components_; }

    void Destroy(float delay = 0);  // at the end of the frame, or when the seconds have passed
    void DestroyNow();
    void DestroyChildren() const;  // now
    // An object without a parent outlives scene changes, with all that is below it.
    void SurviveScenes() { survives_ = true; }

    Object();  // for ObjectLife; use Create
    ~Object() override;

private:
    friend class ObjectLife;
    friend class Component;

    void Moved();
    Component* Attach(std::unique_ptr<Component> component);
    template <class T>
    void Collect(Scope scope, std::vector<T*>& found) const;

    std::string name_;
    std::string layer_ = "UI";
    Object* parent_ = nullptr;
    std::vector<std::unique_ptr<Object>> children_;
    std::vector<std::unique_ptr<Component>> components_;
    Vec3 position_{0}, scale_{1}, rotation_{0};
    mutable Matrix world_{1};
    mutable bool worldIsOld_ = true;
    bool shown_ = true;
    bool active_ = true;
    bool survives_ = false;
    bool asleep_ = false;  // its layout is still being built: no hook has run
    bool destroyed_ = false;
};

#include "platform/scene/object_inline.h"
