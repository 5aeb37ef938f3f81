// The first look at a character, who comes out of a heart. Each tap of the reader takes it a step further.
#pragma once

#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class MeetHimEffectController : public Component {
public:
    enum class AnimState { APPEAR, OPEN, FINISH, EXIT };

    std::function<void()> OnFinishAnimation;  // the reader has tapped it away

    void SetData(const PictureRef& picture, const std::string& charaName, const std::string& storyName);
    void OnTapScreen();
    // Marks of its animation.
    void EnableAppearToFinish() { appearToFinish_ = true; }
    void Exit() { Host().SetShown(false); }

    Ref<Texture> charaTextureMain, charaTextureDropShadow, heartPattern;
    Ref<Label> charaNameLabel, storyNameLabel;
    Ref<Animator> animator;

private:
    void GoTo(AnimState state, const char* trigger);

    AnimState state_ = AnimState::APPEAR;
    bool appearToFinish_ = false;  // what opening would show is there already
};
