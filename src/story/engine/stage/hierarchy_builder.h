// Builds the stage of a story's scene: its cameras, layers, effects and sounds, and the story handler. The
// views for texts and questions are in the scene's layout.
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
    // Names of objects in the scene.
    static constexpr char AUDIO_ROOT[] = "ScriptEngineAudioRoot";
    static constexpr char GRAPHICS_ROOT[] = "ScriptEngineGraphicsRoot";

    // Sets the reader screen, whose callbacks the engine calls. Call it in the screen's OnCreate, and put the
    // screen before this component in the scene's layout.
    template <std::derived_from<Component> T>
    requires std::derived_from<T, Site::IController>
    static void SetMainController(T* controller) { Register({controller, controller}); }

    // The cameras of the layers, then AdditionalCameras.
    std::vector<Camera*> GetCameras() const;

    std::string FisrtScenarioId;                 // if set, this script starts instead of the requested one
    std::vector<std::string> ImportPrefabs;      // layouts to add to the scene after the stage
    std::vector<Ref<Camera>> AdditionalCameras;  // fitted to the screen like the layers' cameras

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
    void MakeClear(Object& root);                  // adds a camera for the areas beside the stage
    Task<> ShowBorderPattern(Ref<Object> camera);  // fills these areas
    void MakeAudios();
    void MakePanel(Object& root, const PanelInfo& info, int depth);
    Object& GetPanelParent(Object& root, CameraLayer layer);
    void AttachScripts(Object& root);

    Ref<UIRoot> root_;
    Vec2 screenSize_{0};  // in layout units
    std::vector<Ref<Camera>> cameras_;
    std::array<Ref<AudioPlayer>, CurrentUnits::SOUND_CHANNEL_COUNT> audios_;
    static MainController controller_;
};

}  // namespace ScriptEngine
