// Birth and end of objects: who owns them, and when their hooks run. For the scene folder's own use.
#pragma once

class Component;
class Object;

class ObjectLife {
public:
    static std::vector<Object*> Roots();

    // Builds an object whose hooks wait until Wake has been called for the top of its tree.
    static Object* CreateAsleep(std::string name, Object* parent);
    static void Wake(Object& top);

    // The steps of a frame.
    static void StartNew();
    static void Update();
    static void LateUpdate();
    static void DestroyDue();
    static void FreeDestroyed();  // no hook or task may be running

    static void Pause(bool paused);
    static void DestroyScene();       // all roots that don't survive scenes
    static void DestroyEverything();  // the end of the run

private:
    friend class Object;
    friend class Component;

    static std::vector<std::unique_ptr<Object>>& Siblings(Object* parent);
    // Brings a tree's components up to what is shown and enabled now, parents first.
    static void Refresh(Object& top);
    static void Refresh(Component& component);
    static void SetRunning(Component& component, bool running);
    static void Destroy(Object& object, float delay);
    static void DestroyNow(Object& object);
    static void DestroyNow(Component& component);
    static void DestroyRoots(bool survivorsToo);
    static void End(Component& component);
};
