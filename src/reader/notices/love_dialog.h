// Shows the love score as a dial. A mark shows the score at which the story branches.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "reader/notices/notice_dialog.h"

class NLoveDialog : public NoticeDialog, public SceneSingleton<NLoveDialog> {
public:
    static constexpr float SHOWN_POSITION = 170;  // y in units
    static constexpr float STEP_MAX = 2;          // how long the needle moves, in seconds

    // Shows nothing if there is no score, or if the title has no pictures for the dial.
    void Show(int score, int branch);

    // Parts of the dial. BranchObject: the mark at which the story branches. FrontObject and UnderObject: in
    // front of the needle and behind it.
    Ref<Texture> NeedleObject, BranchObject, FrontObject, UnderObject;

protected:
    void OnCreate() override;

private:
    Task<> Turning();                      // moves the needle
    void SetLoveAngle(float angle) const;  // turns the needle to this angle

    float loveAngleFrom_ = 0, loveAngleTo_ = 0;  // degrees
};
