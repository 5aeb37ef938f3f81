// The animation that introduces a new character, who appears in a heart. Each tap starts the next part.
#pragma once

#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class MeetHimEffectController : public Component {
public:
    enum class AnimState { APPEAR, OPEN, FINISH, EXIT };  // the animation's parts, in this order

    std::function<void()> OnFinishAnimation;  // runs when the reader closes the animation with a tap

    // Sets the character's picture and name, and the name of their title.
    void SetData(const PictureRef& picture, const std::string& charaName, const std::string& storyName);
    void OnTapScreen();
    // Makes the next tap skip to the name. The animation calls it when the heart begins to open by itself.
    void EnableAppearToFinish() { appearToFinish_ = true; }
    void Exit() { Host().SetShown(false); }

    Ref<Texture> charaTextureMain, charaTextureDropShadow, heartPattern;
    Ref<Label> charaNameLabel, storyNameLabel;
    Ref<Animator> animator;

private:
    void StartPart(AnimState state, const char* trigger);

    AnimState state_ = AnimState::APPEAR;
    bool appearToFinish_ = false;
};
