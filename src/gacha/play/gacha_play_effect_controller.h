// The animation before the reader gets random items: they pick one of three hearts, it flies away, and a
// character appears.
#pragma once

#include "gacha/data/gacha_play_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaPlayEffectController : public Component {
public:
    void ChoosePink() { Choose("Pink"); }
    void ChoosePurple() { Choose("Purple"); }
    void ChooseRed() { Choose("Red"); }

    // Called by the animation.
    void PlayGetAnimation();
    void OnAniamtionFinished();  // opens the screen with the result

    Ref<Animator> animator;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;

private:
    Task<> StartTask();
    void Choose(const std::string& color);

    bool isChosen_ = false;
};

// Returns the name of the animation for these items. It depends on the first item's rarity and on whether
// there are several items. Empty if there is nothing to show.
std::string GetAnimationName(const std::vector<GetItemInfoDto>& items);
