/*
 * Creates the objects of the stage in code, in a fixed order. OnCreate tells the registered
 * controller that the engine awakes; OnStart starts Build, which makes the stage and adds the
 * imported layouts a frame later. In SetupSceneObjects, MakeRoot has to come first, because the
 * panels need screenSize_, and AttachScripts last, because it passes on root_ and audios_.
 * cameras_ grows while the panels are made, so GetCameras is complete only after that.
 */
#include "story/engine/stage/hierarchy_builder.h"

#include "platform/draw/display.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "story/engine/audio/audio_effect_player.h"
#include "story/engine/audio/audio_player.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/site/site_config.h"
#include "story/engine/stage/display_manager.h"
#include "story/engine/stage/story_stage.h"

namespace ScriptEngine {
namespace {

constexpr char CAMERAMASK_NAME[] = "cameramask";
constexpr char BOTTOM_LAYER[] = "Default";  // only contains the pattern beside the stage
constexpr float MASK_TILE = 100;            // width and height of the pattern's tiles, in layout units
constexpr int FRAMES_BEFORE_MASK = 3;

Vec2 BasicSize() {
    const Rect& size = Site::DisplayConfig::Instance().BasicSize;
    return {size.width, size.height};
}

}  // namespace

// Shared by all builders, because the screen registers itself through a static method. The Ref
// inside lets Get return null when the component is gone.
HierarchyBuilder::MainController HierarchyBuilder::controller_;

void HierarchyBuilder::Register(MainController controller) {
    if (controller_.Get()) ::Log::Warning("Main controller is ALREADY assigned !");
    controller_ = controller;
}

void HierarchyBuilder::OnCreate() {
    if (Site::IController* controller = controller_.Get()) {
        controller->OnEngineAwake();
    } else {
        ::Log::Warning("Main controller is NOT assigned !");
    }
}

void HierarchyBuilder::OnStart() {
    // This is stored before Build creates the StoryHandler, so that the preset script is in place
    // when the handler starts.
    if (!FisrtScenarioId.empty()) {
        PermanentMemory::Set(PermanentMemory::STORY, {{Config::SCENARIO_PARAM, FisrtScenarioId}});
    }
    Start(Build());
}

Task<> HierarchyBuilder::Build() {
    SetupSceneObjects();
    co_await NextFrame{};
    for (const std::string& path : ImportPrefabs) {
        if (const Layout* layout = Layout::Load(path)) layout->Instantiate();
    }
}

void HierarchyBuilder::SetupSceneObjects() {
    // A second stage would double the cameras and sounds. Build goes on after this return and
    // still adds the layouts of ImportPrefabs.
    if (Object::FindFirst<StoryHandler>()) {
        ::Log::Warning("StoryHandler is loaded ALREADY.");
        return;
    }
    Object& root = MakeRoot();
    MakeClear(root);
    MakeAudios();
    int depth = 100;
    // The order of StagePanels sets the depths: the first panel gets 200, the next one 300.
    for (const PanelInfo& info : StagePanels()) MakePanel(root, info, depth += 100);
    AttachScripts(root);
}

Object& HierarchyBuilder::MakeRoot() {
    Object* root = Object::Create(GRAPHICS_ROOT);
    const PixelSize screen = Display::Size();
    root_ = root->Add<UIRoot>();
    root_->SetDesignSize(glm::trunc(BasicSize()));
    root_->SetFit(BasicSize().y > BasicSize().x ? Fit::Width : Fit::Height);
    root->Add<Panel>();
    const int height = static_cast<int>(BasicSize().y);
    // The stage's height is kept and the width follows the screen's aspect ratio: a height of 600
    // on a screen of 1600 by 800 gives a width of 1200.
    screenSize_ = {height * screen.width / screen.height, height};
    return *root;
}

void HierarchyBuilder::MakeClear(Object& root) {
    Object* object = Object::Create("camera_clear", &root);
    auto* camera = object->Add<Camera>();
    camera->SetLayers({BOTTOM_LAYER});
    camera->SetTouchLayers({});
    camera->SetBackground(kBlack);
    Start(ShowBorderPattern(object));
}

Task<> HierarchyBuilder::ShowBorderPattern(Ref<Object> camera) {
    const PictureRef picture = Picture::Find(CAMERAMASK_NAME);
    // Without this picture, the areas beside the stage stay black, the background of the camera.
    if (!picture) co_return;
    for (int frame = 0; frame < FRAMES_BEFORE_MASK; ++frame) co_await NextFrame{};
    Object* center = Object::Create("center", camera.Get());
    center->Add<Widget>()->SetSize(BasicSize());
    Object* object = Object::Create("camera_mask", center);
    auto* mask = object->Add<Texture>();
    mask->SetSize(BasicSize());
    mask->SetPicture(picture);
    // The part is given in tiles: a stage of 1000 by 600 shows 10 by 6 of them.
    mask->SetPart({0, 0, BasicSize().x / MASK_TILE, BasicSize().y / MASK_TILE});
    center->SetLayer(BOTTOM_LAYER, true);
    TweenAlpha::Begin(*object, 0, 1, {.duration = 1});
}

void HierarchyBuilder::MakeAudios() {
    Object* root = Object::Create(AUDIO_ROOT);
    Object::Create("effect", root)->Add<AudioEffectPlayer>();
    for (const SoundSourceType source : {SoundSourceType::BGM, SoundSourceType::SE, SoundSourceType::VOICE}) {
        auto* channel = Object::Create(LowerCaseName(source), root)->Add<AudioPlayer>();
        channel->IsLoop = source == SoundSourceType::BGM;
        // The value of SoundSourceType is the index, so the values of these three have to stay
        // below SOUND_CHANNEL_COUNT.
        audios_[static_cast<std::size_t>(source)] = channel;
    }
}

// A widget of the screen's size in the centre of the layer's camera. Creates both if necessary.
Object& HierarchyBuilder::GetPanelParent(Object& root, CameraLayer layer) {
    const std::string name(::EnumName(layer));
    const std::string cameraName = "camera_" + LowerCaseName(layer);
    // Panels of the same layer share one camera. Its child "center" exists, because the code below
    // creates both together.
    if (const Object* camera = root.Child(cameraName)) return *camera->Child("center");
    Object* object = Object::Create(cameraName, &root);
    auto* camera = object->Add<Camera>();
    camera->SetLayers({name});
    // Whatever layer a camera draws, it takes touches for the Overlay layer alone.
    camera->SetTouchLayers({std::string(::EnumName(CameraLayer::Overlay))});
    // The numeric values of CameraLayer order the cameras, so reordering that enum changes what
    // covers what.
    camera->SetDepth(static_cast<float>(layer));
    cameras_.push_back(camera);
    Object* center = Object::Create("center", object);
    auto* widget = center->Add<Widget>();
    widget->SetSize(screenSize_);
    widget->SetDepth(static_cast<int>(layer));
    // MakePanel copies the layer from the centre to the panel, so the centre must exist before the
    // layer is set here.
    object->SetLayer(name, true);
    return *center;
}

void HierarchyBuilder::MakePanel(Object& root, const PanelInfo& info, int depth) {
    Object& center = GetPanelParent(root, info.Layer);
    const std::string name = fmt::format("{}-{}", LowerCaseName(info.Layer), info.PanelName);
    Object* panel = Object::Create(name, &center);
    panel->SetLayer(center.Layer());
    panel->Add<Panel>()->SetDepth(depth);
    if (info.OnSetupPanel) info.OnSetupPanel(*panel);
}

void HierarchyBuilder::AttachScripts(Object& root) {
    root.Add<DisplayManager>()->Root = root_;
    root.Add<StoryStage>()->Channels = audios_;
    auto* handler = root.Add<StoryHandler>();
    if (!controller_.Get()) return;
    // Keeps its own copy of the controller, so a later SetMainController doesn't change this
    // callback. Get is called again when the story starts, because the screen may be gone by then.
    handler->OnStarted = [main = controller_](const std::shared_ptr<Config>& config) {
        if (Site::IController* controller = main.Get()) controller->OnEngineStart(config);
    };
}

std::vector<Camera*> HierarchyBuilder::GetCameras() const {
    std::vector<Camera*> cameras;
    for (const auto* list : {&cameras_, &AdditionalCameras}) {
        for (const Ref<Camera>& camera : *list) {
            // Cameras that no longer exist and empty entries are left out, so callers can use each
            // pointer without a test.
            if (camera) cameras.push_back(camera.Get());
        }
    }
    return cameras;
}

// Registered while static objects are initialised. The strings are the public names of the fields
// and differ from the members: "scenario" sets FisrtScenarioId.
static const auto type = ComponentType<HierarchyBuilder>("HierarchyBuilder")
                             .Field("scenario", &HierarchyBuilder::FisrtScenarioId)
                             .Field("import", &HierarchyBuilder::ImportPrefabs)
                             .Field("cameras", &HierarchyBuilder::AdditionalCameras);

}  // namespace ScriptEngine
