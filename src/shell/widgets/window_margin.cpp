/*
 * Covers the bands of the screen outside the design size with four masks. Create finds the
 * existing WindowMargin or adds one below "UIRoot". OnStart chooses the masks' background for the
 * active scene and lays them out, and OnUpdate repeats the layout when the active size differs
 * from the one stored in screen_.
 */
#include "shell/widgets/window_margin.h"

#include "platform/files/preferences.h"
#include "platform/scene/layout.h"
#include "platform/scene/scenes.h"
#include "platform/scene/types.h"

namespace {

constexpr char kDarkBackground[] = "Common/header_footer_bg_4";
// A little more than the screen, so that no seam shows.
constexpr float kMoreAtTop = 42, kMoreAtBottom = 50;

// Stories, and the night on the title picture.
constexpr std::string_view kDarkScenes[] = {"TopScene",        "PlayScene",         "ClearPopupScene",
                                            "MovieScene",      "StoryScene",        "PlaySceneNovelMode",
                                            "StorySceneNovel", "PlaySceneChatMode", "PlaySceneComicMode"};
// In the others the header and the footer reach to the edges.
constexpr std::string_view kScenesWithoutBars[] = {
    "TopScene",          "StoryScene",         "PlayScene",         "StorySceneNovel",
    "PlaySceneChatMode", "PlaySceneComicMode", "PlaySceneNovelMode"};

bool IsSceneOf(std::span<const std::string_view> names) {
    return std::ranges::find(names, Scenes::Active()) != names.end();
}

// A whole even number of units that covers both bands beside the design size.
float MaskSize(float active, float design) {
    // A difference of 20.7 is cut to 20 and stays 20; 21 is halved to 10.5, rounded up to 11 and
    // gives 22.
    return std::ceil(std::abs(std::trunc(active - design)) / 2) * 2;
}

}  // namespace

WindowMargin* WindowMargin::Create() {
    if (auto* margin = Object::FindFirst<WindowMargin>()) return margin;
    Object* root = Object::Find("UIRoot");
    // Without a "UIRoot" there is nothing to attach the masks to, so callers have to expect null.
    if (!root) return nullptr;
    Object* object = Layout::Load("WindowMargin")->Instantiate(root);
    object->SetName("WindowMargin");
    return object->Get<WindowMargin>();
}

void WindowMargin::OnStart() {
    SetMaskTexture();
    ResizeWindowMask();
}

void WindowMargin::OnUpdate() {
    if (uiRoot && uiRoot->ActiveSize() != screen_) ResizeWindowMask();
}

void WindowMargin::ResizeWindowMask() {
    if (!uiRoot) uiRoot = UIRoot::Of(Host());
    // screen_ keeps its old value on this way out, so OnUpdate tries again as long as the sizes
    // differ.
    if (!uiRoot || !maskTop || !maskLeft || !maskRight || !maskBottom) return;
    screen_ = uiRoot->ActiveSize();
    const Vec2 design = uiRoot->DesignSize();
    // Only the upper and lower masks depend on the scene; the ones at the sides appear wherever
    // the screen is wider than the design.
    const bool isTall = screen_.y > design.y && IsSceneOf(kScenesWithoutBars), isWide = screen_.x > design.x;
    for (const Ref<Widget>& mask : {maskTop, maskBottom}) mask->Host().SetShown(isTall);
    for (const Ref<Widget>& mask : {maskLeft, maskRight}) mask->Host().SetShown(isWide);
    if (isTall) SetHeightMask();
    if (isWide) SetWidthMask();
}

void WindowMargin::SetHeightMask() {
    const Vec2 design = uiRoot->DesignSize();
    // Each mask is as high as both bands together and begins at the design's edge, so it reaches
    // beyond the screen. For a height of 954 and a design of 854, size is 100 and offset 477: the
    // upper mask covers 427 to 527 from the middle, and the screen ends at 477.
    const float size = MaskSize(screen_.y, design.y), offset = (size + design.y) / 2;
    maskTop->Host().SetPosition(maskTop->Host().Position().x, offset);
    maskBottom->Host().SetPosition(maskBottom->Host().Position().x, -offset);
    maskTop->SetSize({design.x + kMoreAtTop, size});
    maskBottom->SetSize({design.x + kMoreAtBottom, size});
}

void WindowMargin::SetWidthMask() {
    const Vec2 design = uiRoot->DesignSize();
    const float size = MaskSize(screen_.x, design.x), offset = (size + design.x) / 2;
    // Only x is set here; y stays as it was, just as SetHeightMask keeps x.
    maskLeft->Host().SetPosition(-offset, maskLeft->Host().Position().y);
    maskRight->Host().SetPosition(offset, maskRight->Host().Position().y);
    for (const Ref<Widget>& mask : {maskLeft, maskRight}) mask->SetSize({size, design.y});
}

void WindowMargin::SetMaskTexture() {
    // Dark scenes ignore the saved preference. In the others its number, or 1 if none is saved,
    // ends the sprite's name.
    const std::string background =
        IsSceneOf(kDarkScenes)
            ? kDarkBackground
            : fmt::format("Common/header_footer_bg_{}", Preferences::GetInt("skin_bg_name", 1));
    for (const Ref<Widget>& mask : {maskTop, maskLeft, maskRight, maskBottom}) {
        // A missing mask is skipped here and the others still get their background, whereas
        // ResizeWindowMask needs all four.
        if (mask) mask->Get<Sprite>()->SetName(background);
    }
}

static const auto type = ComponentType<WindowMargin>("WindowMargin")
                             .Field("top", &WindowMargin::maskTop)
                             .Field("left", &WindowMargin::maskLeft)
                             .Field("right", &WindowMargin::maskRight)
                             .Field("bottom", &WindowMargin::maskBottom);
