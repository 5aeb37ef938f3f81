// Owns all objects and calls their callbacks. Other folders only use Roots.
#pragma once

class Component;
class Object;

class ObjectLife {
public:
    static std::vector<Object*> Roots();  // the top-level objects

    // Creates an object whose callbacks don't run until Wake is called for the top of its tree.
    static Object* CreateAsleep(std::string name, Object* parent);
    static void Wake(Object& top);

    // The steps of a frame, called by Frames::Tick. The first three call OnStart, OnUpdate and OnLateUpdate.
    static void StartNewComponents();
    static void Update();
    static void LateUpdate();
    static void DestroyDue();     // destroys objects whose delay is over
    static void FreeDestroyed();  // call it only when no callback or task is running

    static void Pause(bool paused);
    static void DestroyScene();  // except objects marked with SurviveScenes
    static void DestroyEverything();

private:
    friend class Object;
    friend class Component;

    // Returns the top-level objects if `parent` is null.
    static std::vector<std::unique_ptr<Object>>& ChildrenOf(Object* parent);
    // Runs the callbacks that are due after an object was shown or hidden, or a component enabled or
    // disabled. Parents come first.
    static void Refresh(Object& top);
    static void Refresh(Component& component);
    static void SetRunning(Component& component, bool running);
    static void Destroy(Object& object, float delay);
    static void DestroyNow(Object& object);
    static void DestroyNow(Component& component);
    static void DestroyRoots(bool survivorsToo);
    static void RunLastCallbacks(Component& component);
};
