// Builds the stage of a story's scene: its cameras, layers, effects and sounds, and the story handler on top.
// The scene needs nothing else of the engine.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/site/controller.h"
#include "story/engine/stage/stage_layers.h"
#include "story/model/units/current_units.h"

namespace ScriptEngine {

class AudioPlayer;

class HierarchyBuilder : public Component, public SceneSingleton<HierarchyBuilder> {
public:
    static constexpr char AUDIO_ROOT[] = "ScriptEngineAudioRoot";
    static constexpr char GRAPHICS_ROOT[] = "ScriptEngineGraphicsRoot";

    // The screen for which the engine plays says so when it is created. That must be before this component
    // is: it stands earlier in the scene's layout.
    template <std::derived_from<Component> T>
    requires std::derived_from<T, Site::IController>
    static void SetMainController(T* controller) { Register({controller, controller}); }

    // Those of the layers, then the additional ones.
    std::vector<Camera*> GetCameras() const;

    std::string FisrtScenarioId;                 // to start with when no screen asks for one
    std::vector<std::string> ImportPrefabs;      // layouts to add to the scene once the stage stands
    std::vector<Ref<Camera>> AdditionalCameras;  // to be fitted to the screen like those of the layers

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    struct MainController {
        Ref<Component> component;
        Site::IController* controller = nullptr;

        Site::IController* Get() const { return component ? controller : nullptr; }
    };
    static void Register(MainController controller);

    Task<> Build();
    void SetupSceneObjects();
    Object& MakeRoot();
    void MakeClear(Object& root);
    Task<> ShowMask(Ref<Object> camera);
    void MakeAudios();
    void MakePanel(Object& root, const PanelInfo& info, int depth);
    Object& CenterOf(Object& root, CameraLayer layer);
    void AttachScripts(Object& root);

    Ref<UIRoot> root_;
    Vec2 screenSize_{0};  // in the stage's units
    std::vector<Ref<Camera>> cameras_;
    std::array<Ref<AudioPlayer>, CurrentUnits::SOUND_CHANNELS> audios_;  // by SoundSourceType
    static MainController controller_;
};

}  // namespace ScriptEngine
