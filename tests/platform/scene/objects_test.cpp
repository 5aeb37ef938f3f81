/*
 * Checks the life of objects and their components: when callbacks run, when destruction takes
 * effect, what references and look-ups return, and how positions combine. A witness component
 * writes the name of its object and the callback to a shared log. Take returns that log and
 * empties it, so each comparison covers what has happened since the previous one.
 */
#include "platform/scene/event.h"
#include "tests/support/run.h"

namespace {

std::vector<std::string>& Notes() {
    static std::vector<std::string> notes;
    return notes;
}

class Witness : public Component {
public:
    // Both run after the note is written, so the log shows a callback even if its function throws
    // or destroys the object.
    std::function<void()> whenCreated, whenDestroyed;

    void Note(const std::string& what) const { Notes().push_back(Host().Name() + " " + what); }

protected:
    void OnCreate() override {
        Note("create");
        if (whenCreated) whenCreated();
    }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnDestroy() override {
        Note("destroy");
        if (whenDestroyed) whenDestroyed();
    }
};

class Objects : public Run {
protected:
    Objects() { Notes().clear(); }
    static std::vector<std::string> Take() { return std::exchange(Notes(), {}); }
};

using Log = std::vector<std::string>;

TEST_F(Objects, RunTheirCreateStartUpdateAndDestroyCallbacksInOrder) {
    Object* object = Object::Create("a");
    object->Add<Witness>();
    EXPECT_EQ(Take(), Log({"a create"}));
    Tick(2);
    EXPECT_EQ(Take(), Log({"a start", "a update", "a update"}));
    // Destroy waits for the next frame, in which the object is still updated once before it goes.
    object->Destroy();
    EXPECT_EQ(Take(), Log());
    Tick();
    EXPECT_EQ(Take(), Log({"a update", "a destroy"}));
}

TEST_F(Objects, RunTheirCreateCallbackWhenFirstShown) {
    Object* parent = Object::Create("parent");
    Object* child = Object::Create("child", parent);
    parent->SetShown(false);
    child->Add<Witness>();
    Tick();
    EXPECT_EQ(Take(), Log());
    // The create callback runs within SetShown, not in the next frame. It had to wait because a
    // hidden parent hides its children too.
    parent->SetShown(true);
    EXPECT_EQ(Take(), Log({"child create"}));
    Tick();
    parent->SetShown(false);
    Tick();
    EXPECT_EQ(Take(), Log({"child start", "child update"}));
}

TEST_F(Objects, ReferencesToADestroyedObjectAreCleared) {
    Object* parent = Object::Create("parent");
    const Ref<Object> child = Object::Create("child", parent);
    const Ref<Witness> witness = child->Add<Witness>();
    parent->Destroy(1.2f);
    Wait(1.1f);
    EXPECT_TRUE(child && witness);
    Wait(0.2f);
    EXPECT_FALSE(child || witness);
    const Ref<Object> next = Object::Create("next");  // may use the memory of a destroyed object
    EXPECT_FALSE(child);
    EXPECT_NE(child, next);
}

TEST_F(Objects, ThrowWhenAMissingObjectIsUsed) {
    const Object* parent = Object::Create("parent");
    EXPECT_FALSE(parent->Child("Missing"));
    // What Child returns can be tested, and using a missing object throws instead of following a
    // null pointer.
    EXPECT_THROW(parent->Child("Missing")->SetShown(false), std::out_of_range);
    const Ref<Object> gone;
    EXPECT_THROW(gone->SetShown(false), std::out_of_range);
}

TEST_F(Objects, CanDestroyThemselvesAndEachOtherInTheirCallbacks) {
    const Ref<Object> other = Object::Create("other");
    // Destroying an object that is already being destroyed must do nothing: the log below has one
    // destroy note for it.
    other->Add<Witness>()->whenDestroyed = [other] { other->DestroyNow(); };
    Object* object = Object::Create("object");
    // Hidden first, because Add would otherwise run the create callback before whenCreated is set.
    object->SetShown(false);
    object->Add<Witness>()->whenCreated = [object, other] {
        object->DestroyNow();
        other->DestroyNow();
    };
    object->SetShown(true);
    Tick();
    EXPECT_EQ(Take(), Log({"other create", "object create", "object destroy", "other destroy"}));
}

TEST_F(Objects, RemoveTheirEventHandlersWhenDestroyed) {
    Event<> event;
    const auto held = std::make_shared<int>(0);
    Object* owner = Object::Create("owner");
    event.Add(owner, [held] { ++*held; });
    event.Fire();
    owner->DestroyNow();
    event.Fire();
    event.Add([] {});
    // The handler ran for the first Fire and not for the second. A count of 1 shows that the event
    // has also released the handler's copy of the pointer.
    EXPECT_EQ(*held, 1);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(Objects, AreFoundByNameAndPathEvenWhenHidden) {
    Object* root = Object::Create("UIRoot");
    Object* camera = Object::Create("MainCamera", root);
    Object* panel = Object::Create("Panel", camera);
    Object* button = Object::Create("Button", panel);
    camera->SetShown(false);
    EXPECT_EQ(Object::Find("UIRoot/MainCamera/Panel"), panel);
    EXPECT_EQ(Object::Find("Button"), button);
    EXPECT_EQ(camera->Child("Panel/Button"), button);
    // A path has to start at a root object, while a single name is found at any depth. Child looks
    // for a single name among direct children.
    EXPECT_EQ(Object::Find("MainCamera/Panel"), nullptr);
    EXPECT_EQ(root->Child("Button"), nullptr);
}

TEST_F(Objects, ChildrenAddedWhileTheirParentIsDestroyedAreDestroyedToo) {
    Object* object = Object::Create("object");
    object->Add<Witness>()->whenDestroyed = [object] {
        // This new witness has no whenDestroyed, so the chain ends after one more round.
        object->Add<Witness>();
        Object::Create("late", object)->Add<Witness>();
    };
    object->DestroyNow();
    Tick(2);
    EXPECT_EQ(Take(), Log({"object create", "object destroy", "object create", "late create",
                           "object destroy", "late destroy"}));
}

TEST_F(Objects, ComputeTheirWorldPosition) {
    Object* parent = Object::Create("parent");
    parent->SetPosition(-100, 0);
    parent->SetScale(2);
    Object* thing = Object::Create("thing", parent);
    thing->SetPosition(10, 5);
    // The parent's scale applies before its position: -100 + 2 * 10 = -80 and 0 + 2 * 5 = 10.
    EXPECT_EQ(thing->WorldPosition(), Vec3(-80, 10, 0));
    parent->SetPosition(0, 0);
    EXPECT_EQ(thing->WorldPosition(), Vec3(20, 10, 0));
}

TEST_F(Objects, ContinueAfterACallbackThrows) {
    Object* object = Object::Create("broken");
    object->SetShown(false);
    object->Add<Witness>()->whenCreated = [] { throw std::runtime_error("no picture"); };
    object->SetShown(true);
    Tick();
    // The failed callback becomes a warning under the object's name, and the component still
    // starts and updates.
    EXPECT_EQ(TakeWarnings(), Log({"broken: std::runtime_error: no picture"}));
    EXPECT_EQ(Take(), Log({"broken create", "broken start", "broken update"}));
}

}  // namespace
