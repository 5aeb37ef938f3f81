// Covers what a screen of another shape shows beside the app's 480 x 854 units. One for each scene.
#pragma once

#include "platform/ui/ui.h"

class WindowMargin : public Component {
public:
    static WindowMargin* Create();  // or the one that is there

    void SetMaskTexture();  // after a change of the skin too
    void Darken();          // as beside a story, which isn't there yet
    void ResizeWindowMask();

    Ref<Widget> maskTop, maskLeft, maskRight, maskBottom;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void SetHeightMask();
    void SetWidthMask();

    Ref<UIRoot> uiRoot_;
    Vec2 screen_{0};  // in units, as the masks fit it
    bool isDark_ = false;
};
