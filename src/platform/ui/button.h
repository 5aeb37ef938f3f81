// Makes an object something to tap. Its widget, or the first one below it, shows in which state it is.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/sprite.h"
#include "platform/ui/touch_area.h"

enum class ButtonState { Normal, Hover, Pressed, Off };  // Hover: below a mouse

class Button : public Component {
public:
    Event<> tap;

    static Button* Current();  // whose tap is running now
    void Tap();                // as if it had been tapped

    // A button that is switched off looks so and ignores taps; its touch area still keeps them from what lies
    // below.
    void SetEnabled(bool enabled);
    ButtonState State() const { return state_; }

    // What isn't set for a state is as in the normal one.
    void SetColor(ButtonState state, const Color& color);
    void SetSprite(ButtonState state, const std::string& name);
    void SetPressedScale(float scale) { pressedScale_ = scale; }
    // Of the labels below it. Icons turn pale with them.
    void SetOffTextColor(const Color& color) { offTextColor_ = color; }

protected:
    void OnCreate() override;
    void OnEnable() override { Show(ButtonState::Normal); }
    void OnDisable() override { Show(IsEnabled() ? ButtonState::Normal : ButtonState::Off); }

private:
    struct Look {
        std::optional<Color> color;
        std::optional<std::string> sprite;
    };
    struct Part {
        Ref<Widget> widget;
        Color color;
    };

    Look& Of(ButtonState state) { return looks_[static_cast<std::size_t>(state)]; }
    Widget* Face() const;
    void KeepNormalLook(const Widget& face);
    void Show(ButtonState state);
    void ShowPressed(bool pressed);
    void ShowPartsOff(bool off);
    void Recolor(Widget& part, const Color& color);

    std::array<Look, 4> looks_;
    ButtonState state_ = ButtonState::Normal;
    Color shown_;  // what the state has given to the face
    float pressedScale_ = 0.97f;
    std::optional<Vec3> scale_;  // the object's own, while it is pressed
    std::optional<Color> offTextColor_;
    std::vector<Part> parts_;  // with their own colours, while it is off
};
