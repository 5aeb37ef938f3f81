/*
 * Turns the end of a touch into a flick for the derived panel, but only while the panel is enabled
 * and no popup is open.
 */
#include "home/opening/flicked_panel.h"

#include "platform/ui/ui_root.h"
#include "shell/popups/popup_panel.h"

namespace {
constexpr float kFlick = 50;  // units; shorter flicks are ignored
}

void FlickedPanel::OnEnable() {
    touchHandlerId_ = Touches::Handlers().Add([this](const Touch& touch) { OnTouch(touch); });
}

void FlickedPanel::OnDisable() { Touches::Handlers().Remove(touchHandlerId_); }

void FlickedPanel::OnTouch(const Touch& touch) {
    if (touch.phase != Touch::Phase::Ended || *PopupPanel::popupCount > 0) return;
    const UIRoot* root = UIRoot::Of(Host());
    const float scale = root ? root->PixelsPerUnit() : 1;
    const Vec2 way = (touch.position - touch.start) / scale;
    // At 2 pixels per unit, 40 pixels across and 120 up make (20, 60): long enough and more
    // vertical than horizontal, so OnFlick gets 60.
    if (glm::length(way) >= kFlick && std::abs(way.x) < std::abs(way.y)) OnFlick(touch.start / scale, way.y);
}
