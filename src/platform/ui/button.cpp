/*
 * Turns touches on an object into button states and taps, and changes the button's face, labels
 * and icons to match. Touch events and changes of the enabled or waiting flag all lead to Show,
 * which first saves the normal look from the face and then applies the look of the new state.
 * Colours and sprites set for a state are stored and reach the face at once if that state is
 * showing. Whatever a state changes on the scale or the parts is remembered, so that leaving the
 * state can undo it.
 */
#include "platform/ui/button.h"

#include "platform/run_state.h"
#include "platform/scene/component_types.h"

namespace {

RunState<Ref<Button>> current;
constexpr float kPale = 0.4f;  // share of their alpha that icons keep on a disabled button

}  // namespace

Button* Button::Current() { return current->Get(); }

void Button::OnCreate() {
    auto* area = GetOrAdd<TouchArea>();
    // Touch events may still arrive for a disabled button, whose touch area stays active. They
    // must not replace its disabled look.
    const auto show = [this](ButtonState state) {
        if (IsEnabledAndShown()) Show(state);
    };
    area->press.Add(this, [this, show](const Touch&) {
        if (!tap.IsEmpty()) show(ButtonState::Pressed);  // a button without an action doesn't look pressed
    });
    area->release.Add(this, [show](const Touch&) { show(ButtonState::Normal); });
    // A drag that can't become a tap any more ends the pressed look while the finger is still
    // down.
    area->drag.Add(this, [show](const Touch& touch) {
        if (!touch.mayTap) show(ButtonState::Normal);
    });
    area->hover.Add(this, [show](bool isBelow) { show(isBelow ? ButtonState::Hover : ButtonState::Normal); });
    area->tap.Add(this, [this] { Tap(); });
    // The state starts as Normal, so a button created enabled needs no call.
    if (!IsEnabled()) Show(ButtonState::Disabled);
}

void Button::Tap() {
    if (!IsEnabledAndShown()) return;
    // Taps can be nested. If a callback of button A taps B, Current() is B until B's callbacks
    // have run, and then A again.
    const Ref<Button> outer = std::exchange(*current, Ref<Button>(this));
    tap.Fire();
    current = outer;
}

void Button::SetEnabled(bool enabled) {
    if (enabled == IsEnabled()) return;
    Component::SetEnabled(enabled);
    // OnEnable and OnDisable don't run while the object is hidden. Before it is created, its parts have no
    // colours yet.
    if (IsCreated()) Show(enabled ? ButtonState::Normal : ButtonState::Disabled);
}

void Button::SetWaiting(bool waiting) {
    // Normal is right in both directions, because Show replaces it with Disabled while the flag is
    // set. The flag must therefore change first.
    if (std::exchange(isWaiting_, waiting) != waiting && IsEnabledAndShown()) Show(ButtonState::Normal);
}

Widget* Button::StateWidget() const {
    if (auto* own = Get<Widget>()) return own;
    return Host().First<Widget>();
}

void Button::SetColor(ButtonState state, const Color& color) {
    LookOf(state).color = color;
    Widget* face = StateWidget();
    // Updating shownColor_ as well keeps KeepNormalLook from taking this colour for a change by
    // other code.
    if (state == state_ && face) face->SetColor(shownColor_ = color);
}

void Button::SetSprite(ButtonState state, const std::string& name) {
    LookOf(state).sprite = name;
    auto* face = dynamic_cast<Sprite*>(StateWidget());
    if (state == state_ && face) face->SetPictureName(name);
}

// If other code has coloured or faded the widget, that becomes its normal look.
void Button::KeepNormalLook(const Widget& face) {
    Look& normal = LookOf(ButtonState::Normal);
    const Color& now = face.GetColor();
    // Compares without alpha first. A different hue replaces the whole normal colour; if just the
    // alpha differs, as after a fade to 0.5 while pressed, the normal colour keeps its hue and
    // takes the 0.5.
    if (state_ == ButtonState::Normal || !normal.color || now.WithAlpha(1) != shownColor_.WithAlpha(1)) {
        normal.color = now;
    } else if (now.alpha != shownColor_.alpha) {
        normal.color->alpha = now.alpha;
    }
    const auto* sprite = dynamic_cast<const Sprite*>(&face);
    // In other states the picture may be that of the state, so it isn't taken over once a normal
    // one is known.
    if (sprite && (state_ == ButtonState::Normal || !normal.sprite)) normal.sprite = sprite->PictureName();
}

void Button::Show(ButtonState state) {
    if (isWaiting_) state = ButtonState::Disabled;
    if (state == state_) return;
    if (Widget* face = StateWidget()) {
        // Must run while state_ is still the old state. It also guarantees that the normal colour
        // and, for a sprite, the normal picture are set, which the lines below dereference.
        KeepNormalLook(*face);
        const Look &normal = LookOf(ButtonState::Normal), &look = LookOf(state);
        shownColor_ = *normal.color;
        // A look with alpha 0.8 on a button faded to 0.5 is shown with 0.4.
        if (state != ButtonState::Normal && look.color)  // keeps the button's transparency while it fades
            shownColor_ = look.color->WithAlpha(look.color->alpha * normal.color->alpha);
        face->SetColor(shownColor_);
        if (auto* sprite = dynamic_cast<Sprite*>(face)) {
            sprite->SetPictureName(look.sprite.value_or(*normal.sprite));
            sprite->ShowShadow(state == ButtonState::Normal || state == ButtonState::Hover);
        }
    }
    state_ = state;
    ShowPressed(state == ButtonState::Pressed);
    ShowPartsDisabled(state == ButtonState::Disabled);
}

void Button::ShowPressed(bool pressed) {
    const Vec3 factor(pressedScale_, pressedScale_, 1);
    // The saved scale also tells that the button is pressed. A scale of 1 becomes 0.97 by default
    // and returns to 1 afterwards.
    if (pressed) {
        unpressedScale_ = Host().Scale();
        Host().SetScale(*unpressedScale_ * factor);
    } else if (unpressedScale_) {
        if (Host().Scale() == *unpressedScale_ * factor)
            Host().SetScale(*unpressedScale_);  // unless other code has scaled it
        unpressedScale_.reset();
    }
}

void Button::ShowPartsDisabled(bool off) {
    // Restores the parts before recolouring, so that the colours saved below are the normal ones.
    // Parts destroyed in the meantime are skipped.
    for (const RecoloredPart& each : std::exchange(recoloredParts_, {})) {
        if (each.widget) each.widget->SetColor(each.color);
    }
    // Without a disabled text colour, the icons keep their colours as well.
    if (!off || !disabledTextColor_) return;
    for (Label* label : Host().All<Label>(SearchScope::All)) Recolor(*label, *disabledTextColor_);
    // Icons are sprites on direct children; deeper ones stay as they are. An icon with alpha 0.5
    // gets 0.2.
    for (Object* child : Host().Children()) {
        auto* icon = child->First<Label>() ? nullptr : child->Get<Sprite>();  // badges keep their colours
        if (icon && icon != StateWidget()) Recolor(*icon, icon->GetColor().WithAlpha(icon->Alpha() * kPale));
    }
}

void Button::Recolor(Widget& part, const Color& color) {
    // The colour has to be saved before the next line overwrites it.
    recoloredParts_.push_back({&part, part.GetColor()});
    part.SetColor(color);
}

namespace {

// The state is a template argument because a field's setter receives just the button and the
// value.
template <ButtonState state>
void SetColorOf(Button& button, Color color) {
    button.SetColor(state, color);
}
template <ButtonState state>
void SetSpriteOf(Button& button, std::string name) {
    button.SetSprite(state, name);
}

// The hover state has no field here; its look is set in code with SetColor and SetSprite.
const auto type = ComponentType<Button>("Button")
                      .Field("tap", &Button::tap)
                      .Field("pressed", SetColorOf<ButtonState::Pressed>)
                      .Field("off", SetColorOf<ButtonState::Disabled>)
                      .Field("offSprite", SetSpriteOf<ButtonState::Disabled>)
                      .Field("pressedScale", &Button::SetPressedScale)
                      .Field("offText", &Button::SetDisabledTextColor);

}  // namespace
