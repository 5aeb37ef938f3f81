// Makes an object tappable. The object's widget or, without one, the first widget below it in the object tree
// shows the button's state.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/sprite.h"
#include "platform/ui/touch_area.h"

enum class ButtonState { Normal, Hover, Pressed, Disabled };

class Button : public Component {
public:
    Event<> tap;

    static Button* Current();  // the button whose tap callbacks are running
    void Tap();                // does the same as a tap by the reader

    // A disabled button looks disabled and ignores taps. Its touch area still blocks touches for the objects
    // behind it.
    void SetEnabled(bool enabled);
    ButtonState State() const { return state_; }
    void SetWaiting(bool waiting);  // only makes it look disabled; its TapDelay ignores the taps

    // A state without its own colour or sprite uses those of the normal state.
    void SetColor(ButtonState state, const Color& color);
    void SetSprite(ButtonState state, const std::string& name);
    void SetPressedScale(float scale) { pressedScale_ = scale; }
    // The colour of the button's labels while it is disabled. Its icons become paler, too.
    void SetDisabledTextColor(const Color& color) { disabledTextColor_ = color; }

protected:
    void OnCreate() override;
    void OnEnable() override { Show(ButtonState::Normal); }
    void OnDisable() override { Show(IsEnabled() ? ButtonState::Normal : ButtonState::Disabled); }

private:
    struct Look {
        std::optional<Color> color;
        std::optional<std::string> sprite;
    };
    struct RecoloredPart {  // a label or icon that looks disabled, and its normal colour
        Ref<Widget> widget;
        Color color;
    };

    Look& LookOf(ButtonState state) { return looks_[static_cast<std::size_t>(state)]; }
    Widget* StateWidget() const;
    void KeepNormalLook(const Widget& face);
    void Show(ButtonState state);
    void ShowPressed(bool pressed);
    void ShowPartsDisabled(bool off);
    void Recolor(Widget& part, const Color& color);

    std::array<Look, 4> looks_;
    ButtonState state_ = ButtonState::Normal;
    bool isWaiting_ = false;
    Color shownColor_;
    float pressedScale_ = 0.97f;
    std::optional<Vec3> unpressedScale_;
    std::optional<Color> disabledTextColor_;
    std::vector<RecoloredPart> recoloredParts_;
};
