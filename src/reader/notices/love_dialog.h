// Shows the love score as a dial. A mark shows the score at which the story branches.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "reader/notices/notice_dialog.h"

class NLoveDialog : public NoticeDialog, public SceneSingleton<NLoveDialog> {
public:
    static constexpr float SHOWN_POSITION = 170;  // y of the open notice, in units
    static constexpr float STEP_MAX = 2;          // seconds for which the needle turns

    // Shows nothing if there is no score, or if the title has no pictures for the dial.
    void Show(int score, int branch);

    // FrontObject and UnderObject are in front of the needle and behind it.
    Ref<Texture> NeedleObject, BranchObject, FrontObject, UnderObject;

protected:
    void OnCreate() override;

private:
    Task<> TurnNeedle();
    void SetLoveAngle(float angle) const;

    float loveAngleFrom_ = 0, loveAngleTo_ = 0;  // the needle's angles before and after it turns, in degrees
};
