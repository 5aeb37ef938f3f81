// A card that turns by itself, with a choice on each side: a tap takes the one that is up.
#pragma once

#include "platform/ui/animation/animator.h"
#include "platform/ui/sprite.h"

namespace ScriptEngine::Theater {

class SelectorDoubleSidesController : public Component {
public:
    void OnPressHeart();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void ShowSides(const char* first, const char* second) const;

    Ref<Sprite> SpriteChoice1_, SpriteChoice2_, SpriteWhite_;
    int SelectIndex_ = 0;  // of a card that nobody has tapped, too
    float Passed_ = 0;     // seconds since the choice
    bool isDone_ = false;
};

}  // namespace ScriptEngine::Theater
