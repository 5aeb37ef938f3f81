// The characters of a title, side by side in a ring. The finger or two buttons turn it, and it comes to rest
// with one of them in the middle.
#pragma once

#include "platform/ui/lists/draggable.h"

// A character in the strip: the farther from the middle, the smaller and darker.
class TitleMainChara : public Component {
public:
    static constexpr float CHARA_CELL = 110;  // units, from one to the next

    void ChangePosition(float x);
    bool isCommingSoon = false;  // there is no story yet: it stays grey
};

class CharaStrip : public Draggable {
public:
    CharaStrip() { SetAxis(Axis::Horizontal); }

    Event<> centered;  // another one has come to rest in the middle

    TitleMainChara& Add();  // a copy of the first template below
    void Step(int way);     // also while it turns
    int Center() const { return center_; }
    int Count() const { return static_cast<int>(charas_.size()); }
    bool IsMoving() const override { return IsDragged() || target_.has_value(); }

protected:
    void OnUpdate() override;
    void Hold(const Touch&) override { target_.reset(); }
    void Follow(float way) override;
    void LetGo() override { target_ = std::round(place_); }

private:
    void Place(float place);

    std::vector<Ref<TitleMainChara>> charas_;
    int center_ = 0;
    float place_ = 0;  // of the middle, in cells from the first one: it may go round several times
    std::optional<float> target_;  // where it glides
};
