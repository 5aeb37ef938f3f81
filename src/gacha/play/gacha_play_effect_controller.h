// The small feast before the result: the reader picks one of three hearts, it flies off, and somebody comes.
#pragma once

#include "gacha/data/gacha_play_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaPlayEffectController : public Component {
public:
    void ChoosePink() { Choose("Pink"); }
    void ChoosePurple() { Choose("Purple"); }
    void ChooseRed() { Choose("Red"); }

    // The animation calls them.
    void PlayGetAnimation();
    void OnAniamtionFinished();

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

// The animation that suits the first item, and the number of items. Empty where there is nothing to show.
std::string GetAnimationOf(const std::vector<GetItemInfoDto>& items);
