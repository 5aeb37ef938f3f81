// The characters of a title in a ring, which the reader turns by dragging or with two buttons. It stops with
// a character in the centre.
#pragma once

#include "platform/ui/lists/draggable.h"

// A character in the ring. The farther from the centre, the smaller and darker it is.
class TitleMainChara : public Component {
public:
    static constexpr float CHARA_CELL = 110;  // units between two characters

    void ChangePosition(float x);  // moves the character to `x` units from the centre
    bool isCommingSoon = false;    // the character has no story yet, and doesn't get brighter in the centre
};

class CharaStrip : public Draggable {
public:
    CharaStrip() { SetAxis(Axis::Horizontal); }

    Event<> centered;  // another character has stopped in the centre

    TitleMainChara& Add();                  // adds a character, whose picture and texts the caller must set
    void Step(int way);                     // turns the ring by `way` characters, even if it is still turning
    int Center() const { return center_; }  // index of the character that last stopped in the centre
    int Count() const { return static_cast<int>(charas_.size()); }
    bool IsMoving() const override { return IsDragged() || target_.has_value(); }

protected:
    void OnUpdate() override;
    void OnDragStart(const Touch&) override { target_.reset(); }
    void OnDrag(float way) override;
    void OnDragEnd() override { target_ = std::round(position_); }

private:
    void MoveTo(float place);

    std::vector<Ref<TitleMainChara>> charas_;
    int center_ = 0;
    // Number of the character in the centre, counted from 0; a fraction while the ring turns. After full
    // turns, it may be below 0 or beyond the last character.
    float position_ = 0;
    std::optional<float> target_;
};
