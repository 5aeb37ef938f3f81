// Covers the margins of a screen that doesn't have the shape of the app's 480 x 854 units. Each scene has
// one.
#pragma once

#include "platform/ui/ui.h"

class WindowMargin : public Component {
public:
    static WindowMargin* Create();  // creates the margins, unless they exist, and returns them

    void SetMaskTexture();  // shows the reader's skin in the margins; call it after a change of the skin
    void Darken();          // makes the margins dark, for a story that is about to open
    void ResizeWindowMask();

    Ref<Widget> maskTop, maskLeft, maskRight, maskBottom;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void SetHeightMask();
    void SetWidthMask();

    Ref<UIRoot> uiRoot_;
    Vec2 screenSize_{0};
    bool isDark_ = false;
};
