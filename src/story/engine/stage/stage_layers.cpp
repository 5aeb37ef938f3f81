/*
 * Builds the table of the stage's panels, each with its camera layer, its name and the function
 * that fills it. The setup functions create named child objects in the panel they are given and
 * put pictures, prefabs, animations, particle systems or screen effects on them. The objects for
 * layers and particles are named after their enum value in lower case, and AddParticles uses these
 * names to pair its systems with those behind the characters. The panels must therefore be set up
 * in the order of the table.
 */
#include "story/engine/stage/stage_layers.h"

#include "platform/log.h"
#include "platform/ui/ui.h"
#include "story/engine/site/site_config.h"
#include "story/engine/stage/animation_effect.h"
#include "story/engine/stage/blind_effect.h"
#include "story/engine/stage/flash_effect.h"
#include "story/engine/stage/image_effect.h"
#include "story/engine/stage/particle_effect.h"
#include "story/engine/stage/player_effect.h"
#include "story/engine/stage/prefab_effect.h"
#include "story/engine/views/game_dialog.h"
#include "story/engine/views/loading_dialog.h"

namespace ScriptEngine {
namespace {

constexpr char BG_MASK_NAME[] = "bg_mask";
constexpr char WINK_NAME[] = "wink";
constexpr float NARROWEST_TOUCH = 800;  // least width of the touch area, which may be wider than the stage

// Each of these lists feeds the images, animations and prefabs panels of one camera layer, so a
// FarType added here gets an object in all three.
constexpr std::array FAR_LAYERS{FarType::TEMPORARY, FarType::BACKGROUND};
constexpr std::array MAIN_LAYERS{FarType::BACK_FAR, FarType::BACK, FarType::BASE_R, FarType::BASE_C,
                                 FarType::BASE_L};
constexpr std::array NEAR_LAYERS{FarType::FRONT, FarType::FRONT_NEAR};

// The new object takes over the panel's layer, so that it belongs to the same camera as the panel.
Object& MakeIn(Object& panel, std::string name) {
    Object* object = Object::Create(std::move(name), &panel);
    object->SetLayer(panel.Layer());
    return *object;
}

Object& MakeIn(Object& panel, FarType layer) { return MakeIn(panel, LowerCaseName(layer)); }

// The list is a template argument, so each instantiation is a plain function of one panel, which
// fits the function pointer in PanelInfo.
template <const auto& LAYERS>
void AddImages(Object& panel) {
    for (const FarType layer : LAYERS) {
        Object& object = MakeIn(panel, layer);
        // The enum's value is the depth, so the numbers in FarType decide the depth of the
        // pictures, not their order in the list.
        object.Add<Texture>()->SetDepth(static_cast<int>(layer));
        object.Add<ImageEffect>();
    }
}

template <const auto& LAYERS>
void AddPrefabs(Object& panel) {
    for (const FarType layer : LAYERS) MakeIn(panel, layer).Add<PrefabEffect>();
}

template <const auto& LAYERS>
void AddAnimations(Object& panel) {
    for (const FarType layer : LAYERS) MakeIn(panel, layer).Add<AnimationEffect>();
}

void AddBackParticles(Object& panel) {
    for (const ParticleType type : BaseParticleEffect::KINDS)
        MakeIn(panel, LowerCaseName(type)).Add<ParticleSystem>();
}

// Each effect also controls the particle system behind the characters, which AddBackParticles has created.
void AddParticles(Object& panel) {
    // The panel must already exist under this name, with a child for each type, because the
    // results are used directly.
    const Object* behind = Object::Find("backeffect-particles");
    for (const ParticleType type : BaseParticleEffect::KINDS) {
        Object& object = MakeIn(panel, LowerCaseName(type));
        auto* back = behind->Child(object.Name())->Get<ParticleSystem>();
        auto* front = object.Add<ParticleSystem>();
        object.Add<BaseParticleEffect>()->SetSystems(type, *front, *back);
    }
}

// The picture that is visible if a story shows nothing else.
void AddBackdrop(Object& panel) {
    auto* backdrop = MakeIn(panel, "immortal").Add<Texture>();
    const Rect& size = Site::DisplayConfig::Instance().BasicSize;
    // Keeps the backdrop one step below depth 0.
    backdrop->SetDepth(-1);
    backdrop->SetSize({size.width, size.height});
    backdrop->SetPicture(Picture::Find(BG_MASK_NAME));
    backdrop->SetCover(true);
    AddImages<FAR_LAYERS>(panel);
}

void AddEffects(Object& panel) {
    auto* blind = panel.Add<BlindEffect>();
    blind->TextureL = MakeIn(panel, "blind_l").Add<Texture>();
    blind->TextureR = MakeIn(panel, "blind_r").Add<Texture>();
    blind->WinkImage = Picture::Find(WINK_NAME);
    // A missing picture is only logged, and the setup goes on.
    if (!blind->WinkImage) ::Log::Warning("WINK IMAGE is NOT found !");
    panel.Add<FlashEffect>()->TextureObject = MakeIn(panel, "flash").Add<Texture>();
    panel.Add<PlayerEffect>();
}

void AddTouch(Object& panel) {
    const auto* center = panel.Parent()->Get<Widget>();
    // A stage 600 wide gets a touch area of 800, one 1000 wide keeps its 1000. The area is added
    // before NGameDialog, which listens to the TouchArea of its own object.
    panel.Add<TouchArea>()->SetSize({std::max(center->Size().x, NARROWEST_TOUCH), center->Size().y});
    panel.Add<NGameDialog>();
}

void AddLoading(Object& panel) { panel.Add<NLoadingDialog>(); }

// The BackEffect particles must stay above the MainEffect particles in this list, because
// AddParticles looks up the systems that AddBackParticles has made.
constexpr std::array PANELS{
    PanelInfo{CameraLayer::Back, "images", AddBackdrop},
    PanelInfo{CameraLayer::Back, "animations", AddAnimations<FAR_LAYERS>},
    PanelInfo{CameraLayer::Back, "prefabs", AddPrefabs<FAR_LAYERS>},
    PanelInfo{CameraLayer::Back, "movies", nullptr},  // stays empty: movies cover the whole screen
    PanelInfo{CameraLayer::BackEffect, "particles", AddBackParticles},
    PanelInfo{CameraLayer::Main, "images", AddImages<MAIN_LAYERS>},
    PanelInfo{CameraLayer::Main, "animations", AddAnimations<MAIN_LAYERS>},
    PanelInfo{CameraLayer::Main, "prefabs", AddPrefabs<MAIN_LAYERS>},
    PanelInfo{CameraLayer::Front, "images", AddImages<NEAR_LAYERS>},
    PanelInfo{CameraLayer::Front, "animations", AddAnimations<NEAR_LAYERS>},
    PanelInfo{CameraLayer::Front, "prefabs", AddPrefabs<NEAR_LAYERS>},
    PanelInfo{CameraLayer::Front, "movies", nullptr},
    PanelInfo{CameraLayer::MainEffect, "particles", AddParticles},
    PanelInfo{CameraLayer::Overlay, "effects", AddEffects},
    PanelInfo{CameraLayer::Overlay, "anywhere", AddTouch},
    PanelInfo{CameraLayer::Overlay, "loading", AddLoading},
};

}  // namespace

std::span<const PanelInfo> StagePanels() { return PANELS; }

}  // namespace ScriptEngine
