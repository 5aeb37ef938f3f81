/*
 * Draws the cover that hides a scene while it loads, either in one colour or white with dots.
 * OnCreate builds it for the active scene, FadeIn removes it, and FadeOut brings it back in the
 * colour of the next scene. CoverAll has to come before FadeOut if the header and footer are to
 * disappear too. Colour, depth and size follow from the scene names in SessionData,
 * TransitionColor::current and the orientation set last, so these have to be right before the
 * panel is created.
 */
#include "shell/scenes/screen_panel.h"

#include "core/storage/session_data.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/overlay_parent.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/bar_inset.h"
#include "shell/scenes/set_resolution.h"
#include "shell/scenes/transition_color.h"
#include "shell/scenes/transition_picture.h"

namespace {

constexpr int kDepth = 405;
constexpr int kDepthAboveBars = 411;
constexpr int kDepthAboveAll = 421;  // above the header, the footer and the margins of a wide screen
// One above the highest depth of the cover, so that the picture is in front of it in each case.
constexpr int kPictureDepth = 422;
constexpr float kFadeIn = 0.5f;           // seconds
// Must not exceed kFadeIn, because FadeIn waits for the difference between the two.
constexpr float kTouchableAfter = 0.25f;  // seconds
constexpr float kFadeOut = 0.15f;         // seconds
constexpr float kBirdFadeIn = 0.3f;       // seconds
constexpr float kEveningFadeIn = 0.8f;    // seconds
constexpr Vec2 kWhole{1000, 1000};
constexpr float kWidth = 480;
constexpr float kFooterHeight = 74;
constexpr float kLift = 6;  // units by which the cover is above the middle of the screen
constexpr Color kDotColor{160 / 255.0f, 160 / 255.0f, 160 / 255.0f, 0.25f};

// With a bar inset of 17 units, this is 17 + 74 = 91.
float BottomOffset() { return BarInset() + kFooterHeight; }

Sprite* AddSprite(Object& parent, std::string name, const char* picture, int depth) {
    auto* sprite = Object::Create(std::move(name), &parent)->Add<Sprite>();
    sprite->SetPictureName(picture);
    sprite->SetDepth(depth);
    return sprite;
}

}  // namespace

ScreenPanel* ScreenPanel::Create() {
    return Object::Create("ScreenPanel", OverlayParent())->Add<ScreenPanel>();
}

void ScreenPanel::OnCreate() {
    Host().GetOrAdd<Panel>()->SetDepth(kDepth);
    CreateCover();
    if (SetResolution::IsScreenPortrait()) {
        FitPortrait();
    } else {
        Get<Panel>()->SetDepth(kDepthAboveAll);
        screenTexture_->Host().SetPosition(0, 0);
    }
    // The touch area gets the full size even if FitPortrait has made the picture smaller.
    screenCollider_ = screenTexture_->Host().Add<TouchArea>();
    screenCollider_->SetSize(FullSize());
    Host().SetLayer("UI", true);
}

void ScreenPanel::OnUpdate() {
    // While touches are blocked, the loading picture gives way to open popups. Afterwards, it is
    // left as it was.
    if (loading_ && screenCollider_->IsEnabled()) loading_->SetShown(*PopupPanel::popupCount == 0);
}

void ScreenPanel::CreateCover() {
    screenTexture_ = AddSprite(Host(), "Screen", "Common/common_plain_slice", 2);
    Object& screen = screenTexture_->Host();
    screen.SetPosition(0, kLift);
    if (Scenes::Active() == "TopScene") {
        loading_ = &AddSprite(screen, "LoadTexture", "Common/loading_img", 3)->Host();
        loading_->SetPosition(170, -390);
    }
    screenTextureDot_ = AddSprite(screen, "Dot", "Common/dot_tile", 3);
    screenTextureDot_->SetMode(SpriteMode::Tiled);
    screenTextureDot_->SetColor(kDotColor);
    screenTextureDot_->Host().SetPosition(0, kLift);
    SetCoverSize(FullSize());
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    // An active scene without a SceneName gets neither a colour nor a transition picture here.
    if (!scene) return;
    SetColorFor(*scene);
    ShowTransitionPicture(*scene, *scene == SceneName::StoryScene ? kBirdFadeIn : 0);
}

void ScreenPanel::ShowTransitionPicture(SceneName scene, float fadeIn) {
    // Only one picture exists at a time. If the new scene has none, the member becomes null, and
    // FadeIn skips it.
    if (transitionPicture_) transitionPicture_->Destroy();
    transitionPicture_ = TransitionPicture::Show(scene, Host());
    if (!transitionPicture_) return;
    transitionPicture_->SetLayer(Host().Layer(), true);
    transitionPicture_->Get<Panel>()->SetDepth(kPictureDepth);
    for (const Texture* texture : transitionPicture_->All<Texture>())
        texture->Sharpen();  // otherwise their pixels are made in the background, and they appear too late
    if (fadeIn > 0) TweenAlpha::Begin(*transitionPicture_, 0, 1, {.duration = fadeIn});
}

void ScreenPanel::SetColorFor(SceneName scene) {
    // A story's own colour comes first, then the transition colour. If both are empty, the cover
    // is white with dots.
    const auto color = StoryScenes::CoverColor(scene);
    SetCoverColor(color ? color : *TransitionColor::current);
}

void ScreenPanel::SetCoverColor(const std::optional<Color>& color) {
    screenTextureDot_->Host().SetShown(!color);
    const float alpha = screenTexture_->Alpha();  // keep it, because the cover may be fading
    screenTexture_->SetColor(color.value_or(kWhite).WithAlpha(alpha));
}

Vec2 ScreenPanel::FullSize() const {
    const UIRoot* root = UIRoot::Of(Host());
    // The cover is moved up by kLift, so it needs twice that in height to still reach the lower
    // edge. A root of 480 x 1040 units gives 1000 x 1052.
    return root ? glm::max(kWhole, root->ScreenSize() + Vec2(0, 2 * kLift)) : kWhole;
}

void ScreenPanel::FitPortrait() {
    // A coloured cover keeps its full size and lies above everything. FadeIn makes up for FitPage
    // at its end, through ResetColor.
    if (*TransitionColor::current)
        Get<Panel>()->SetDepth(kDepthAboveAll);
    else
        FitPage();
}

void ScreenPanel::FitPage() {
    const auto from = SessionData::Get<SceneName>(SessionDataKey::SCENE_NAME);
    const auto next = SessionData::Get<SceneName>(SessionDataKey::NEXT_SCENE_NAME);
    if (next == SceneName::HomeScene && from == SceneName::TopScene) {
        const UIRoot* root = UIRoot::Of(Host());
        return SetCoverSize(root ? Vec2(kWidth, root->ScreenHeight() + 2 * kLift) : kWhole);
    }
    // Chats, comics and novels cover the whole screen, even if the old screen has a header and footer.
    const auto here = EnumValue<SceneName>(Scenes::Active());
    // If the active scene has no SceneName, `from` takes its place, and the second check only
    // repeats the first.
    if (StoryScenes::HasNoBars(from) || StoryScenes::HasNoBars(here.value_or(from))) return;
    const Object* bars = Object::Find("HeaderFooterPanel");
    Object* header = bars ? bars->Child("Header") : nullptr;
    Object* footer = bars ? bars->Child("Footer") : nullptr;
    // If one of the two bars is missing, the cover keeps the size it has.
    if (header && footer) AnchorBetween(*header, *footer);
}

void ScreenPanel::AnchorBetween(Object& header, Object& footer) {
    const float offset = BottomOffset();
    for (const Ref<Sprite>& picture : {screenTexture_, screenTextureDot_}) {
        picture->SetWidth(kWidth);
        auto* anchors = picture->Host().Add<EdgeAnchors>();
        anchors->top = {&header, 0, 0};
        // The offset keeps the cover's lower edge above the footer and the inset for the system
        // bar.
        anchors->bottom = {&footer, 0, offset};
        anchors->Apply();
    }
}

void ScreenPanel::SetCoverSize(Vec2 size) {
    screenTexture_->SetSize(size);
    screenTextureDot_->SetSize(size);
}

void ScreenPanel::CoverAll() {
    for (const Ref<Sprite>& picture : {screenTexture_, screenTextureDot_}) {
        // The anchors tie the cover to the header and footer, so they have to go before it gets
        // its full size below.
        if (auto* anchors = picture->Get<EdgeAnchors>()) anchors->Remove();
    }
    const auto next = SessionData::Get<SceneName>(SessionDataKey::NEXT_SCENE_NAME);
    Get<Panel>()->SetDepth(StoryScenes::IsPortraitStory(next) ? kDepthAboveBars : kDepthAboveAll);
    SetCoverSize(FullSize());
}

Task<> ScreenPanel::FadeIn() {
    TweenAlpha::Begin(screenTexture_->Host(), 0, {.duration = kFadeIn, .curve = Curve::EaseInOut});
    // In PlayScene, the picture fades in half the time of the cover, and is gone when touches are
    // allowed again.
    if (transitionPicture_ && Scenes::Active() == EnumName(SceneName::PlayScene))
        TweenAlpha::Begin(*transitionPicture_, 0, {.duration = kTouchableAfter});
    const Ref<ScreenPanel> self = this;  // the caller's task may continue after this scene has ended
    co_await Seconds{kTouchableAfter};
    // Checked after each wait, because the panel may be destroyed or FadeOut may have begun. Going
    // on would let touches through the new cover, and later hide its picture.
    if (!self || isLeaving_) co_return;
    screenCollider_->SetEnabled(false);
    // The rest of the fade: 0.5 - 0.25 = 0.25 seconds.
    co_await Seconds{kFadeIn - kTouchableAfter};
    if (!self || isLeaving_) co_return;
    if (transitionPicture_) transitionPicture_->SetShown(false);  // the scene now shows its own picture
    if (*TransitionColor::current) ResetColor();
}

// Makes the cover white again, for the change to the next screen.
void ScreenPanel::ResetColor() {
    Get<Panel>()->SetDepth(kDepth);
    SetCoverColor(std::nullopt);
    FitPage();
}

Task<> ScreenPanel::FadeOut() {
    // Stops a FadeIn that is still waiting, at its next check.
    isLeaving_ = true;
    const auto next = SessionData::Get<SceneName>(SessionDataKey::NEXT_SCENE_NAME);
    // Has to come before SetColorFor, which falls back on TransitionColor::current for scenes
    // without a colour of their own.
    TransitionColor::UpdateFor(next);
    SetColorFor(next);
    const bool isStoryOver = next == SceneName::ClearPopupScene;
    const bool isStoryLoaded = Scenes::Active() == EnumName(SceneName::StoryScene);
    // The end of a story fades its picture in. When StoryScene is left, the picture for the next
    // scene replaces the old one at once.
    if (isStoryOver || isStoryLoaded) ShowTransitionPicture(next, isStoryOver ? kEveningFadeIn : 0);
    screenCollider_->SetEnabled(true);
    TweenAlpha::Begin(screenTexture_->Host(), 1, {.duration = kFadeOut, .curve = Curve::EaseInOut});
    // Waits for the longer animation: 0.8 seconds at the end of a story, otherwise 0.15.
    co_await Seconds{isStoryOver ? kEveningFadeIn : kFadeOut};
}
