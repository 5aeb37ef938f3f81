#include "home/screen/controls/home_scrolling.h"

#include "core/storage/session_data.h"
#include "home/screen/tabs/home_page.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/anchors.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/tween.h"
#include "shell/names/story_scenes.h"

namespace {

constexpr float scrollSpringVerticalLimit = 212;  // units; a list that has scrolled less is near its top
constexpr float kFadeStep = 0.1f;                 // change of alpha in each frame of scrolling
constexpr float kQuietTime = 4;                   // seconds without scrolling until the controls fade in
constexpr float kSettleTime = 0.3f;               // seconds that the controls take to fade in
constexpr float kToTopTime = 0.25f, kRankingsToTopTime = 0.6f;
constexpr float kGroundFade = 0.2f;
constexpr float kClear = 0.5f;                        // controls with a lower alpha can't be tapped
constexpr float kLongestBuilding = 1;                 // seconds; maximum time to wait for the page's blocks
constexpr float kMarginTop = 18, kMarginBottom = 88;  // units; the bottom has space for the round buttons
constexpr float kAway = 1;  // units; if the list has scrolled less, it is at its top

// The position to which a page scrolls when the home opens again after a story, or when the page is built
// again. Opening another page first deletes the position.
struct Place {
    int tab = 0;
    float offset = 0;  // units from the top
};
RunState<Place> keptPlace;

// Controls that have almost faded out can't be tapped. The touch then reaches the list behind them.
void UpdateTouchAreas(const Object& group) {
    const bool isClear = TweenAlpha::CurrentValue(group) >= kClear;
    for (TouchArea* area : group.All<TouchArea>()) area->SetEnabled(isClear);
}

void Fade(const Ref<Object>& object, float way) {
    TweenAlpha::Set(*object, std::clamp(TweenAlpha::CurrentValue(*object) + way, 0.0f, 1.0f));
}

}  // namespace

void HomeScrolling::OnCreate() { announcePosittion_ = BannerY(); }

void HomeScrolling::OnDestroy() {
    keptPlace = Place{};
    if (StoryScenes::Contain(SessionData::Get<SceneName>(SessionDataKey::NEXT_SCENE_NAME))) SavePosition();
}

void HomeScrolling::SavePosition() const {
    if (!skipsSavingPosition_) keptPlace = Place{tab_, scrollPositionBefore_};
}

void HomeScrolling::BeginPage(int tab, bool hasIcons) {
    tab_ = tab;
    isButtonGroupHide_ = !hasIcons;
    SetBanner(0);
    ReserveSpace();
    contentsPanel->SetDragEffect(DragEffect::None);
    contentsPanel->ResetPosition();
    contentsPanel->SetDragEffect(DragEffect::MomentumAndSpring);
    scrollPositionBefore_ = contentsPanel->Offset();
    ShowButtonGroupAndHideTopLink();
    const Place last = std::exchange(*keptPlace, {});
    returnTask_.Stop();
    if (last.tab == tab && last.offset > 0) returnTask_ = Start(ReturnTo(last.offset));
}

// Scrolls to a saved position. Waits until the page is long enough, as its blocks are added one after
// another.
Task<> HomeScrolling::ReturnTo(float place) {
    for (float time = 0; time < kLongestBuilding && contentsPanel->MaxOffset() < place;
         time += Clock::Delta())
        co_await NextFrame{};
    if (scrollPositionBefore_ != 0) co_return;  // the reader has already scrolled
    contentsPanel->MoveTo(std::min(place, contentsPanel->MaxOffset()));
    scrollPositionBefore_ = contentsPanel->Offset();
    MoveBanner(scrollPositionBefore_);
    ShowControlsAtRest();
}

void HomeScrolling::ReserveSpace() {
    for (Anchor* anchor : controlsAbove->All<Anchor>()) anchor->Apply();
    const Object& list = contentsPanel->Host();
    const float top = list.Position().y + contentsPanel->Get<Panel>()->ClipRegion().value_or(Rect{}).Top();
    const auto area = ContentBounds(*controlsAbove, *list.Parent());
    const float gone = BannerY() - announcePosittion_;
    contentsPanel->SetMargins({top - (area ? std::min(area->y, top) : top) + gone + kMarginTop,
                               kMarginBottom + rowAnchor->offset.y});
}

void HomeScrolling::UpdateBottomMargin() {
    ReserveSpace();
    if (const float last = contentsPanel->MaxOffset(); contentsPanel->Offset() > last)
        contentsPanel->GlideTo(last);
}

void HomeScrolling::OnFilterPanelToggled(bool isOpen) {
    const float offset = contentsPanel->Offset(), banner = announcePanel->Size().y;
    const float before = std::abs(offset - positionAfterFilter_) < kAway ? positionBeforeFilter_ : offset;
    ReserveSpace();
    contentsPanel->MoveTo(isOpen ? std::max(offset, banner) : std::min(before, contentsPanel->MaxOffset()));
    scrollPositionBefore_ = contentsPanel->Offset();
    if (isOpen) {
        positionBeforeFilter_ = offset;
        positionAfterFilter_ = scrollPositionBefore_;
        SetBanner(banner);
        HideButtonGroupAndHideTopLink();
    } else {
        PlaceBanner();
        ShowControlsAtRest();
    }
}

void HomeScrolling::OnInnerListScrolled(float offset) {
    isScrollDown_ = offset >= kAway;
    ShowScrollBar();
}

void HomeScrolling::OnUpdate() {
    if (tab_ == 0) return;
    ShowBackground();
    for (const auto& group : {buttonBackground, buttonGroup, topLinkButton}) UpdateTouchAreas(*group);
    const float offset = contentsPanel->Offset();
    if (offset == scrollPositionBefore_)
        isScrollDown_ = false;
    else
        BannerReposition();
}

void HomeScrolling::BannerReposition() {
    const float offset = contentsPanel->Offset();
    const float change = offset - std::exchange(scrollPositionBefore_, offset);
    if (contentsPanel->IsGliding()) return HandleSpringBack(change);
    UpdateDirection(change);
    if (change > 0 || IsNearTop()) MoveBanner(change);
    ShowScrollBar();
}

bool HomeScrolling::IsNearTop() const {
    return contentsPanel->Offset() < std::max(scrollSpringVerticalLimit, announcePanel->Size().y);
}

void HomeScrolling::HandleSpringBack(float change) {
    if (!IsNearTop()) {
        isBottomSpring_ = true;
        return;
    }
    // Undoes the spring's movement, so that a short list can stay scrolled by up to the banner's height.
    const float offset = contentsPanel->Offset(), banner = announcePanel->Size().y;
    if (offset <= 0 || banner <= 0) return;
    contentsPanel->MoveTo(std::min(offset - change, banner));
    scrollPositionBefore_ = contentsPanel->Offset();
}

// A movement towards the list's top resets isScrollDown_. After a pull beyond the list's end
// (isBottomSpring_), it stays set until the list has stopped. The next drag towards the top resets
// isBottomSpring_.
void HomeScrolling::UpdateDirection(float change) {
    if (change > 0) {
        if (contentsPanel->Offset() > 0) isScrollDown_ = true;
        return;
    }
    if (!isScrollDown_ && contentsPanel->IsDragged()) isBottomSpring_ = false;
    if (!isBottomSpring_) isScrollDown_ = false;
}

// If the list is at its top, puts the banners back at rest: a change of the window's size can bring the list
// there although nobody has scrolled.
void HomeScrolling::MoveBanner(float up) {
    const float room = contentsPanel->Offset() < kAway ? 0 : announcePanel->Size().y;
    SetBanner(std::clamp(BannerY() - announcePosittion_ + up, 0.0f, room));
}

void HomeScrolling::PlaceBanner() {
    SetBanner(std::clamp(contentsPanel->Offset(), 0.0f, announcePanel->Size().y));
}

void HomeScrolling::SetBanner(float up) {
    Object& banner = announcePanel->Host();
    banner.SetPosition(banner.Position().x, announcePosittion_ + up);
}

void HomeScrolling::ShowScrollBar() {
    ShowControls(true);
    TweenAlpha::Set(*topLinkButton, 0);
    isShowTopLink_ = (!isFirstHomeAccess_ && isScrollDown_) || isBottomSpring_;
    isFirstHomeAccess_ = false;
    Fade(buttonGroup, isShowTopLink_ ? -kFadeStep : kFadeStep);
    hideScrollBarTask_.Stop();
    hideScrollBarTask_ = Start(HideScrollBar());
}

Task<> HomeScrolling::HideScrollBar() {
    co_await Seconds{kQuietTime};
    const bool isLinkShown = std::exchange(isBottomSpring_, false) || isShowTopLink_;
    const float buttons = TweenAlpha::CurrentValue(*buttonGroup),
                topLink = TweenAlpha::CurrentValue(*topLinkButton);
    for (float time = 0; time < kSettleTime; time += Clock::Delta()) {
        const float share = time / kSettleTime;
        SetAlphas(glm::mix(buttons, isLinkShown ? 0.0f : 1.0f, share),
                  glm::mix(topLink, isLinkShown ? 1.0f : 0.0f, share));
        co_await NextFrame{};
    }
    SetAlphas(isLinkShown ? 0 : 1, isLinkShown ? 1 : 0);
}

// Shows the buttons' background only at the list's top. Farther down, it would cover the list.
void HomeScrolling::ShowBackground() const {
    const bool isAtTop = contentsPanel->Offset() < kAway && !isShowTopLink_;
    TweenAlpha::FadeInOrOut(*buttonBackground, isAtTop, {.duration = kGroundFade});
}

void HomeScrolling::ShowControls(bool shown) {
    buttonBackground->SetShown(shown && !isButtonGroupHide_);
    buttonGroup->SetShown(shown && !isButtonGroupHide_);
    topLinkButton->SetShown(shown);
}

void HomeScrolling::SetAlphas(float buttons, float topLink) {
    TweenAlpha::Set(*buttonGroup, buttons);
    TweenAlpha::Set(*topLinkButton, topLink);
}

void HomeScrolling::ShowButtonGroupAndHideTopLink() {
    hideScrollBarTask_.Stop();
    ShowControls(true);
    isBottomSpring_ = isScrollDown_ = isShowTopLink_ = false;
    SetAlphas(1, 0);
}

void HomeScrolling::ShowControlsAtRest() {
    ShowButtonGroupAndHideTopLink();
    isShowTopLink_ = contentsPanel->Offset() >= kAway;
    if (isShowTopLink_) SetAlphas(0, 1);
}

void HomeScrolling::HideButtonGroupAndHideTopLink() {
    ShowButtonGroupAndHideTopLink();  // resets what scrolling has changed
    ShowControls(false);
    SetAlphas(0, 0);
}

void HomeScrolling::OnTopLinkButton() { Start(MoveScrollTop()); }

// Moves the list to its top immediately, and animates the pages from the old position.
Task<> HomeScrolling::MoveScrollTop() {
    const bool isFar = tab_ == static_cast<int>(HomeTab::RANKING);
    const float time = isFar ? kRankingsToTopTime : kToTopTime;
    contentsPanel->SetDragEffect(DragEffect::None);
    Object& banner = announcePanel->Host();
    TweenPosition::Begin(banner, Vec3(banner.Position().x, announcePosittion_, 0), {.duration = time});
    const float way = contentsPanel->Offset();
    contentsPanel->ResetPosition();
    const Vec3 place = slideContainer->Position();
    TweenPosition::Begin(*slideContainer, place + Vec3(0, way, 0), place,
                         {.duration = time, .curve = Curve::EaseOut});
    co_await Seconds{time};
    co_await NextFrame{};
    contentsPanel->ContentChanged();
    scrollPositionBefore_ = contentsPanel->Offset();
    ShowButtonGroupAndHideTopLink();
    contentsPanel->SetDragEffect(DragEffect::MomentumAndSpring);
}

static const auto type = ComponentType<HomeScrolling>("HomeScrolling")
                             .Field("contents", &HomeScrolling::contentsPanel)
                             .Field("slide", &HomeScrolling::slideContainer)
                             .Field("banner", &HomeScrolling::announcePanel)
                             .Field("above", &HomeScrolling::controlsAbove)
                             .Field("buttons", &HomeScrolling::buttonGroup)
                             .Field("topLink", &HomeScrolling::topLinkButton)
                             .Field("ground", &HomeScrolling::buttonBackground)
                             .Field("shelf", &HomeScrolling::rowAnchor)
                             .Method("OnTopLinkButton", &HomeScrolling::OnTopLinkButton);
