// Builds the stage of a story's scene: its cameras, layers, effects and sounds, and the story handler on top.
// The scene needs nothing else of the engine.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/stage/stage_layers.h"

namespace ScriptEngine {

class AudioPlayer;
class Config;
class MoviePlayer;
class StoryHandler;

namespace Site {

// The screen for which the engine plays: a component of the scene.
class IController {
public:
    virtual ~IController() = default;
    // Writes the request that says what to play.
    virtual void OnEngineAwake() = 0;
    // Hands its callbacks over. The configuration is null before the first story.
    virtual void OnEngineStart(const std::shared_ptr<Config>& config) = 0;
};

}  // namespace Site

class HierarchyBuilder : public Component, public SceneSingleton<HierarchyBuilder> {
public:
    static constexpr char AUDIO_ROOT[] = "ScriptEngineAudioRoot";
    static constexpr char GRAPHICS_ROOT[] = "ScriptEngineGraphicsRoot";
    static constexpr char CAMERAMASK_NAME[] = "cameramask";
    static constexpr char BG_MASK_NAME[] = "bg_mask";

    // The controller says so when it is created, which must be before this component is: it stands earlier in
    // the scene's layout.
    template <std::derived_from<Component> T>
    requires std::derived_from<T, Site::IController>
    static void SetMainController(T* controller) { Register({controller, controller}); }

    // Those of the layers, then the additional ones.
    std::vector<Camera*> GetCameras() const;
    void Clear();

    std::string FisrtScenarioId;                 // to start with when no screen asks for one
    std::vector<std::string> ImportPrefabs;      // layouts to add to the scene once the stage stands
    std::vector<Ref<Camera>> AdditionalCameras;  // to be fitted to the screen like those of the layers

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    struct MainController {
        Ref<Component> component;
        Site::IController* controller;

        Site::IController* Get() const { return component ? controller : nullptr; }
    };
    static void Register(MainController controller);

    Task<> Build();
    void SetupSceneObjects();
    Object& MakeRoot();
    void MakeClear(Object& root);
    Task<> ShowMask(Ref<Object> camera);
    void MakeAudios();
    void MakePanel(Object& root, const PanelInfo& info);
    Camera& CameraOf(Object& root, CameraLayer layer);
    void AttachScripts(Object& root);

    Ref<UIRoot> _Root;
    Rect _ScreenSize;
    std::vector<std::pair<CameraLayer, Ref<Camera>>> _Cameras;
    std::map<std::string, Ref<Object>> _Panels;
    std::map<std::string, Ref<AudioPlayer>> _Audios;
    std::map<TinyFarType, Ref<MoviePlayer>> _Movies;
    static inline MainController _Controller{};
};

}  // namespace ScriptEngine
