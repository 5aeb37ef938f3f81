/*
 * Keeps the open popups in `panelList_`, with the top one last, and fades between them so that one
 * is visible at a time. Show hides the previous top before the new popup appears; Close takes the
 * last entry off, runs its callback, and then brings back the popup below or clears the dark layer
 * and the blur. `guardObject_` blocks touches during these changes, and a timer that each new
 * change restarts hides it again. `popupCount` has to follow each change of the list.
 */
#include "shell/popups/popup_panel.h"

#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/content_bounds.h"
#include "shell/popups/alert_panel.h"
#include "shell/popups/overlay_parent.h"

namespace {

constexpr float kBlur = 3;               // units
constexpr float kOpenTime = 0.3f;        // seconds
constexpr float kCloseTime = 0.2f;       // seconds
constexpr float kLifeAfterClose = 1.2f;  // seconds
constexpr float kCloseRoom = 60;         // units above and below a popup, for its close button
constexpr float kEdge = 8;               // units between the close button and the edge of the screen
constexpr char kCloseButton[] = "close_button";

// Shrinks popups that are too tall for a landscape screen. Their close button always stays on the screen.
void FitIntoScreen(Object& popup) {
    const UIRoot* root = UIRoot::Of(popup);
    if (!root) return;
    const float height = popup.Get<Widget>()->Size().y, room = root->ScreenHeight();
    // The room for the close button shrinks with the popup: 740 units on a screen of 640 give 640
    // / 860 = 0.74, which leaves about 45 units above and below.
    float share = height > room ? room / (height + 2 * kCloseRoom) : 1;
    for (const Sprite* sprite : popup.All<Sprite>()) {
        if (sprite->PictureName() != kCloseButton) continue;
        // Distance from the middle of the screen down to the button's lower edge. With 350 units
        // on a screen of 640, the edge would be off the screen, so the share becomes 312 / 350 =
        // 0.89. The popup's offset is part of this distance and is therefore scaled below, too.
        const float depth = -popup.Position().y - ContentBounds(sprite->Host(), popup)->y;
        if (depth * share > room / 2) share = (room / 2 - kEdge) / depth;
    }
    if (share == 1) return;
    popup.SetScale(share);
    popup.SetPosition(popup.Position().x, popup.Position().y * share);
}

}  // namespace

void PopupPanel::OnCreate() {
    popupCount = 0;
    if (!Object::Find("PopupCamera")) {
        Layout::Load("Popup/PopupCamera")->Instantiate(Host().Parent())->SetName("PopupCamera");
    }
    blur_ = MainCamera();
    screenTexture_ = Host().Child("Screen");
    guardObject_ = Host().Child("PopupGuardPanel");
}

Object* PopupPanel::Show(const Layout& panel, std::function<void()> callback,
                         PopupLayoutManager::LAYOUT_TYPE layout, PopupLayoutManager::SIZE_TYPE size) {
    Object* popup = panel.Instantiate(&Host());
    if (!popup || !popup->Get<Widget>()) {
        Log::Error("ポップアップにはUIWidgetを付けて下さい");
        // The popup isn't listed, so Close doesn't find it and the callback isn't kept.
        return popup;
    }
    FitIntoScreen(*popup);
    const bool isFirst = panelList_.empty();
    if (isFirst) {
        VisibulScreen(0, kOpenTime);
    } else if (const Ref<Object> top = panelList_.back().object) {
        InvisibulPanel(*top, 0, kOpenTime);
    }
    // The 20th popup is listed but stays transparent while the warning is visible; closing the
    // warning closes it. Without a panel for the warning, it opens as usual.
    const bool isTooMany = panelList_.size() + 1 >= sheetNum && ShowWarning();
    panelList_.push_back({popup, std::move(callback)});
    ++*popupCount;
    const float delay = isFirst ? 0 : kOpenTime;
    guardObject_->SetShown(true);
    if (isTooMany) {
        TweenAlpha::Begin(*popup, 0, 0, {.duration = 0});
        UnblockTouchesAfter(delay);
    } else {
        VisibulPanel(*popup, delay, kOpenTime);
    }
    // Both enums start at 1, so 0 stands for a popup without the shared frame.
    if (static_cast<int>(layout) != 0 && static_cast<int>(size) != 0)
        PopupLayoutManager::setLayout(popup, layout, size);
    return popup;
}

void PopupPanel::Close() {
    if (panelList_.empty()) {
        Log::Info("Not found Popup");
        return;
    }
    const Popup closed = std::move(panelList_.back());
    panelList_.pop_back();
    --*popupCount;
    if (closed.object) {
        InvisibulPanel(*closed.object, 0, kCloseTime);
        closed.object->Destroy(kLifeAfterClose);
    }
    // Called before the next popup is shown, because the callback may open another one.
    if (closed.callback) Log::Guard("what follows a popup", closed.callback);
    // If the callback has opened a popup, that one is now last and fades in here, and the dark
    // layer stays.
    if (!panelList_.empty() && panelList_.back().object)
        VisibulPanel(*panelList_.back().object, kCloseTime, kCloseTime);
    else
        InvisibulScreen(kCloseTime, kCloseTime);
}

void PopupPanel::Close(const Object& popup) {
    const auto found =
        std::ranges::find_if(panelList_, [&popup](const Popup& each) { return each.object.Get() == &popup; });
    if (found == panelList_.end()) return;
    if (found + 1 == panelList_.end()) return Close();
    const Popup covered = std::move(*found);
    panelList_.erase(found);
    --*popupCount;
    // A covered popup has already faded out, so neither the screen nor the top popup changes.
    covered.object->Destroy(kLifeAfterClose);
    if (covered.callback) covered.callback();
}

// Moves the callback out of the entry: closing the popup later no longer runs it, and the caller
// has to.
std::function<void()> PopupPanel::TakeCloseCallback(const Object& popup) {
    for (Popup& each : panelList_)
        if (each.object.Get() == &popup) return std::exchange(each.callback, {});
    return {};
}

bool PopupPanel::IsOpen(const Object& popup) const {
    return std::ranges::any_of(panelList_, [&](const Popup& each) { return each.object.Get() == &popup; });
}

// Climbs from the page to the popup that contains it, and compares that with the top one. A page
// outside the popups is in front only if none is open. A closed popup that is still fading out
// isn't in front.
bool PopupPanel::IsInFront(const Object& page) const {
    const Object* top = panelList_.empty() ? nullptr : panelList_.back().object.Get();
    for (const Object* part = &page; part; part = part->Parent())
        if (part->Parent() == &Host()) return part == top;
    return !top;
}

void PopupPanel::ExpectPopup(float seconds) {
    // Works only in the short time between the last Close and the end of the blur.
    // ExpectPopup(0.5) then keeps the layer dark for 0.7 seconds, and touches blocked for 0.9.
    if (panelList_.empty() && blurRemoval_.IsRunning()) InvisibulScreen(seconds + kCloseTime, kCloseTime);
}

void PopupPanel::VisibulScreen(float delay, float time) {
    TweenAlpha::Begin(*screenTexture_, SCREEN_ALPHA, {.duration = time, .delay = delay});
    // Otherwise the removal started by the last Close would take away the new popup's blur.
    blurRemoval_.Stop();
    if (blur_) blur_->SetBlur(kBlur);
}

void PopupPanel::InvisibulScreen(float delay, float time) {
    panelList_.clear();
    popupCount = 0;
    TweenAlpha::Begin(*screenTexture_, 0, {.duration = time, .delay = delay});
    blurRemoval_.Stop();
    blurRemoval_ = Start(RemoveBlur(delay));
    UnblockTouchesAfter(delay + time);
}

// Removes the blur after a delay, because another popup may follow at once, and the scene would flicker.
Task<> PopupPanel::RemoveBlur(float delay) {
    co_await Seconds{delay};
    if (blur_) blur_->SetBlur(0);
}

void PopupPanel::VisibulPanel(Object& panel, float delay, float time) {
    TweenAlpha::Begin(panel, 0, 1, {.duration = time, .delay = delay});
    UnblockTouchesAfter(delay + time);
}

// Blocks touches but doesn't unblock them: the caller has to go on with VisibulPanel,
// InvisibulScreen or UnblockTouchesAfter.
void PopupPanel::InvisibulPanel(Object& panel, float delay, float time) {
    guardObject_->SetShown(true);
    TweenAlpha::Begin(panel, 0, {.duration = time, .delay = delay});
}

void PopupPanel::UnblockTouchesAfter(float seconds) {
    unblocking_.Stop();  // an earlier transition may still be running
    unblocking_ = Start(UnblockTouchesTask(seconds));
}

Task<> PopupPanel::UnblockTouchesTask(float seconds) {
    co_await Seconds{seconds};
    guardObject_->SetShown(false);
}

// Returns false if the scene has no panel for the warning.
bool PopupPanel::ShowWarning() {
    if (countFlag_) return true;
    Object* header = Object::Find("UIRoot/MainCamera/HeaderFooterPanel");
    if (!header || !header->Child("AlertPanel")) return false;
    countFlag_ = true;
    const auto close = [this] {
        // Reset first, because the callback that Close runs may open a popup that needs the
        // warning again.
        countFlag_ = false;
        Close();
    };
    header->GetOrAdd<AlertPanel>()->OnAlertPanel(close);
    return true;
}

static const auto type =
    ComponentType<PopupPanel>("PopupPanel").Method("OnCloseButton", &PopupPanel::OnCloseButton);
