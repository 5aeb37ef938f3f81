// Covers the margins of a screen that doesn't have the shape of the app's 480 x 854 units. Each scene has
// one.
#pragma once

#include "platform/ui/ui.h"

class WindowMargin : public Component {
public:
    static WindowMargin* Create();  // creates the margins, unless they exist, and returns them

    void SetMaskTexture();    // shows the reader's skin in the margins; call it after a change of the skin
    void Darken();            // makes the margins dark, for a story that is about to open
    void ResizeWindowMask();  // fits the margins to the screen's size

    Ref<Widget> maskTop, maskLeft, maskRight, maskBottom;  // the covers of the margins

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void SetHeightMask();  // fits the upper and lower cover
    void SetWidthMask();   // fits the left and right cover

    Ref<UIRoot> uiRoot_;   // has the screen's size in units
    Vec2 screenSize_{0};   // the screen's size in units, for which the margins were last fitted
    bool isDark_ = false;  // the margins are dark, because a story opens
};
