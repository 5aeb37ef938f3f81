#include "shell/scenes/window_margin.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/names/story_scenes.h"
#include "shell/scenes/skin.h"

namespace {

constexpr char kDarkBackground[] = "Common/header_footer_bg_4";
// Units by which the upper and the lower margin are wider than the design, so that there is no gap at the
// sides.
constexpr float kMoreAtTop = 42, kMoreAtBottom = 50;

bool IsNow(bool (*kind)(SceneName)) {
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene && kind(*scene);
}

// Returns the height or width of a margin, as an even number of units. Each margin is as large as the whole
// difference between the screen and the design size, so that it reaches beyond the edge of the screen.
float MaskSize(float active, float design) {
    return std::ceil(std::abs(std::trunc(active - design)) / 2) * 2;
}

}  // namespace

WindowMargin* WindowMargin::Create() {
    if (auto* margin = Object::FindFirst<WindowMargin>()) return margin;
    Object* root = Object::Find("UIRoot");
    if (!root) return nullptr;
    Object* object = Layout::Load("WindowMargin")->Instantiate(root);
    object->SetName("WindowMargin");
    return object->Get<WindowMargin>();
}

void WindowMargin::OnCreate() {
    SetMaskTexture();
    ResizeWindowMask();
}

void WindowMargin::OnUpdate() {
    if (uiRoot_ && uiRoot_->ScreenSize() != screenSize_) ResizeWindowMask();
}

void WindowMargin::ResizeWindowMask() {
    if (!uiRoot_) uiRoot_ = UIRoot::Of(Host());
    if (!uiRoot_ || !maskTop || !maskLeft || !maskRight || !maskBottom) return;
    screenSize_ = uiRoot_->ScreenSize();
    const Vec2 design = uiRoot_->DesignSize();
    const bool isTall = screenSize_.y > design.y && IsNow(StoryScenes::IsLetterboxed);
    const bool isWide = screenSize_.x >= design.x + 1;  // a 9:16 screen is half a unit wider than the design
    for (const Ref<Widget>& mask : {maskTop, maskBottom}) mask->Host().SetShown(isTall);
    for (const Ref<Widget>& mask : {maskLeft, maskRight}) mask->Host().SetShown(isWide);
    if (isTall) SetHeightMask();
    if (isWide) SetWidthMask();
}

void WindowMargin::SetHeightMask() {
    const Vec2 design = uiRoot_->DesignSize();
    const float size = MaskSize(screenSize_.y, design.y), offset = (size + design.y) / 2;
    maskTop->Host().SetPosition(maskTop->Host().Position().x, offset);
    maskBottom->Host().SetPosition(maskBottom->Host().Position().x, -offset);
    maskTop->SetSize({design.x + kMoreAtTop, size});
    maskBottom->SetSize({design.x + kMoreAtBottom, size});
}

void WindowMargin::SetWidthMask() {
    const Vec2 design = uiRoot_->DesignSize();
    const float size = MaskSize(screenSize_.x, design.x), offset = (size + design.x) / 2;
    maskLeft->Host().SetPosition(-offset, maskLeft->Host().Position().y);
    maskRight->Host().SetPosition(offset, maskRight->Host().Position().y);
    for (const Ref<Widget>& mask : {maskLeft, maskRight}) mask->SetSize({size, design.y});
}

void WindowMargin::Darken() {
    isDark_ = true;
    SetMaskTexture();
}

void WindowMargin::SetMaskTexture() {
    const bool isDark = isDark_ || IsNow(StoryScenes::HasNoBars);
    const std::string background = isDark ? kDarkBackground : Skin::Chosen().Background();
    for (const Ref<Widget>& mask : {maskTop, maskLeft, maskRight, maskBottom}) {
        if (mask) mask->Get<Sprite>()->SetPictureName(background);
    }
}

static const auto type = ComponentType<WindowMargin>("WindowMargin")
                             .Field("top", &WindowMargin::maskTop)
                             .Field("left", &WindowMargin::maskLeft)
                             .Field("right", &WindowMargin::maskRight)
                             .Field("bottom", &WindowMargin::maskBottom);
