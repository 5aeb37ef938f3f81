// The open popups of a scene, one on top of the other.
//
// HomeScreen counts the children of the object "PopupPanel" to find out whether a popup is open: there are
// two without popups, and one more for each popup. The object's panel has the depth 600. Panels inside a
// popup need a higher depth, up to 699.
#pragma once

#include "platform/run_state.h"
#include "platform/scene/layout.h"
#include "platform/ui/ui.h"
#include "shell/popups/popup_layout_manager.h"

class PopupPanel : public Component {
public:
    static constexpr float SCREEN_ALPHA = 0.7f;  // alpha of the dark layer behind the popups
    static constexpr std::size_t sheetNum = 20;  // with this many open popups, the reader is warned

    static inline RunState<int> popupCount;

    // Opens a popup on top of the others. `callback` runs when it is closed.
    Object* Show(const Layout& panel, std::function<void()> callback, PopupLayoutManager::LAYOUT_TYPE layout,
                 PopupLayoutManager::SIZE_TYPE size);
    // Closes the top popup. It fades out before it is destroyed, but its callback runs at once.
    void Close();
    void Close(const Object& popup);  // also closes a covered popup; does nothing if it is already closed
    std::function<void()> TakeCloseCallback(const Object& popup);  // removes and returns its callback
    bool IsOpen(const Object& popup) const;                        // false once it begins to fade out
    bool IsInFront(const Object& page) const;                      // true if no popup covers `page`
    // Closes the top popup, for close buttons. A layout connects a button to the nearest parent object that
    // has the named method, so this also serves popups without an OnCloseButton of their own.
    void OnCloseButton() { Close(); }
    void ExpectPopup(float seconds);  // keeps the scene dimmed, because a popup will open after this time

protected:
    void OnCreate() override;
    void OnDestroy() override { popupCount = 0; }  // the next scene starts without popups

private:
    struct Popup {
        Ref<Object> object;
        std::function<void()> callback;  // runs when the popup is closed
    };

    // `delay`: seconds until the fading begins. `time`: how many seconds it takes.
    void VisibulScreen(float delay, float time);                  // shows the dark layer, and blurs the scene
    void InvisibulScreen(float delay, float time);                // hides the dark layer and the blur
    void VisibulPanel(Object& panel, float delay, float time);    // makes a popup appear
    void InvisibulPanel(Object& panel, float delay, float time);  // makes a popup disappear
    void UnblockTouchesAfter(float seconds);
    Task<> UnblockTouchesTask(float seconds);  // lets touches through again after this time
    Task<> RemoveBlur(float delay);
    bool ShowWarning();  // warns the reader that too many popups are open

    std::vector<Popup> panelList_;  // the last popup is the top one
    // screenTexture_: the dark layer behind the popups. guardObject_: blocks touches while popups appear and
    // disappear.
    Ref<Object> screenTexture_, guardObject_;
    Ref<Camera> blur_;                    // the camera whose picture is blurred behind popups
    TaskHandle guardTask_, blurRemoval_;  // tasks that unblock touches, and remove the blur
    bool countFlag_ = false;              // the warning about too many open popups is visible
};
