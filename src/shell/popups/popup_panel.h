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

    Object* Show(const Layout& panel, std::function<void()> callback, PopupLayoutManager::LAYOUT_TYPE layout,
                 PopupLayoutManager::SIZE_TYPE size);
    // Closes the top popup. It fades out before it is destroyed, but its callback runs at once.
    void Close();
    void Close(const Object& popup);  // also closes a covered popup; does nothing if it is already closed
    std::function<void()> TakeCloseCallback(const Object& popup);
    bool IsOpen(const Object& popup) const;
    bool IsInFront(const Object& page) const;
    // Also serves popups without an OnCloseButton of their own: a layout connects a button to the nearest
    // parent object that has the named method.
    void OnCloseButton() { Close(); }
    void ExpectPopup(float seconds);

protected:
    void OnCreate() override;
    void OnDestroy() override { popupCount = 0; }

private:
    struct Popup {
        Ref<Object> object;
        std::function<void()> callback;
    };

    void VisibulScreen(float delay, float time);  // shows the dark layer, and blurs the scene
    void InvisibulScreen(float delay, float time);
    void VisibulPanel(Object& panel, float delay, float time);
    void InvisibulPanel(Object& panel, float delay, float time);
    void UnblockTouchesAfter(float seconds);
    Task<> UnblockTouchesTask(float seconds);
    Task<> RemoveBlur(float delay);
    bool ShowWarning();

    std::vector<Popup> panelList_;
    Ref<Object> screenTexture_, guardObject_;
    Ref<Camera> blur_;
    TaskHandle unblocking_, blurRemoval_;
    bool countFlag_ = false;  // the warning about too many open popups is visible
};
