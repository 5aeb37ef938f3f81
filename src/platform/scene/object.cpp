/*
 * Implements the tree searches, the transform and the component list of an object, and leaves
 * ownership and callbacks to ObjectLife. Changes to the transform, layer or visibility request a
 * draw. A changed transform also marks the cached world matrices of the object and everything
 * below it as outdated, and WorldTransform computes them again when asked. Searches go depth first
 * in child order and don't skip hidden objects.
 */
#include "platform/scene/object.h"

#include "platform/scene/frames.h"

namespace {

// Finds the object at the end of the path, which starts with a child of `from`.
Object* Walk(const Object& from, std::string_view path) {
    const std::size_t end = path.find('/');
    const std::string_view name = path.substr(0, end);
    for (const auto& child : from.ChildList()) {
        if (child->Name() != name) continue;
        if (end == std::string_view::npos) return child.get();
        // Siblings may share a name, so a match without the rest of the path doesn't end the
        // search. For "A/B" with two children named A, of which only the second has a child B,
        // that B is found.
        if (Object* found = Walk(*child, path.substr(end + 1))) return found;
    }
    return nullptr;
}

Object* FindNamed(Object& top, std::string_view name) {
    if (top.Name() == name) return &top;
    for (const auto& child : top.ChildList()) {
        if (Object* found = FindNamed(*child, name)) return found;
    }
    return nullptr;
}

}  // namespace

Object::Object() = default;
Object::~Object() = default;

Object* Object::Create(std::string name, Object* parent) {
    Object* created = ObjectLife::CreateAsleep(std::move(name), parent);
    // Under a sleeping parent the new object stays asleep, too, until Wake is called for the top
    // of that tree.
    if (!parent || !parent->asleep_) ObjectLife::Wake(*created);
    return created;
}

Object* Object::Find(std::string_view nameOrPath) {
    const std::size_t end = nameOrPath.find('/');
    for (Object* root : ObjectLife::Roots()) {
        // A plain name matches at any depth, but the first part of a path must be a top-level
        // object.
        if (end == std::string_view::npos) {
            if (Object* found = FindNamed(*root, nameOrPath)) return found;
        } else if (root->Name() == nameOrPath.substr(0, end)) {
            if (Object* found = root->Child(nameOrPath.substr(end + 1))) return found;
        }
    }
    return nullptr;
}

std::vector<Object*> Object::Children() const {
    std::vector<Object*> children;
    children.reserve(children_.size());
    for (const auto& child : children_) children.push_back(child.get());
    return children;
}

Object* Object::Child(std::size_t index) const {
    return index < children_.size() ? children_[index].get() : nullptr;
}

Found<Object> Object::Child(std::string_view path) const { return Found(Walk(*this, path)); }

bool Object::IsDescendantOf(const Object& other) const {
    for (const Object* object = this; object; object = object->parent_) {
        if (object == &other) return true;
    }
    return false;
}

void Object::SetPosition(const Vec3& position) {
    if (position == position_) return;
    position_ = position;
    OnMoved();
}

void Object::SetScale(const Vec3& scale) {
    if (scale == scale_) return;
    scale_ = scale;
    OnMoved();
}

void Object::SetRotation(const Vec3& rotation) {
    if (rotation == rotation_) return;
    rotation_ = rotation;
    OnMoved();
}

// Brings the parents up to date first, so an up-to-date object never has an outdated parent.
// OnMoved relies on this when it stops at an object that is already marked.
const Matrix& Object::WorldTransform() const {
    if (isWorldTransformOutdated_) {
        const Matrix own = MakeTransform(position_, rotation_, scale_);
        worldTransform_ = parent_ ? parent_->WorldTransform() * own : own;
        isWorldTransformOutdated_ = false;
    }
    return worldTransform_;
}

void Object::OnMoved() {
    Frames::RequestDraw();
    if (isWorldTransformOutdated_) return;  // then the objects below it are already marked, too
    isWorldTransformOutdated_ = true;
    for (const auto& child : children_) child->OnMoved();
}

void Object::SetLayer(std::string_view layer, bool withChildren) {
    layer_ = layer;
    Frames::RequestDraw();
    if (!withChildren) return;
    for (const auto& child : children_) child->SetLayer(layer, true);
}

void Object::SetShown(bool shown) {
    if (shown == shown_) return;
    shown_ = shown;
    Frames::RequestDraw();
    ObjectLife::Refresh(*this);
}

Component* Object::Attach(std::unique_ptr<Component> component) {
    Component* added = component.get();
    added->host_ = this;
    components_.push_back(std::move(component));
    Frames::RequestDraw();
    // The host must be set and the component listed by now, because this may run OnCreate and
    // OnEnable, which can look for other components.
    ObjectLife::Refresh(*added);
    return added;
}

std::vector<Component*> Object::Components() const {
    std::vector<Component*> components;
    components.reserve(components_.size());
    for (const auto& component : components_) components.push_back(component.get());
    return components;
}

void Object::Destroy(float delay) { ObjectLife::Destroy(*this, delay); }
void Object::DestroyNow() { ObjectLife::DestroyNow(*this); }

void Object::DestroyChildren() const {
    // Loops over a copy, because DestroyNow takes the child out of children_. A child that a
    // sibling's callback has already destroyed stays allocated until FreeDestroyed, and DestroyNow
    // ignores it.
    for (Object* child : Children()) child->DestroyNow();
}
