// Shows the love score as a bar, with the ranks that it can reach.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "reader/notices/notice_dialog.h"

class NLoveRodDialog : public NoticeDialog, public SceneSingleton<NLoveRodDialog> {
public:
    static constexpr float SHOWN_POSITION = 170;  // y of the open notice, in units
    static constexpr float STEP_MAX = 1;          // seconds for which the needle moves

    // `branch` is the score at the end of the bar, `ranks` are the scores at which its second and third part
    // begin. Shows nothing if there is no score, or if the title has no pictures for the bar.
    void Show(int score, int branch, const std::vector<int>& ranks);

    // The part of the bar for one rank. Its picture is as long as the whole bar; only this part of the
    // picture is visible.
    struct Segment {
        Ref<Texture> part, label;  // the part's picture, and the name of the rank
    };
    std::array<Segment, 3> segments;
    Ref<Texture> NeedleObject, FrontObject;  // the needle, and the background behind the bar

    // The layout calls these functions.
    void SetParts(const std::vector<Ref<Texture>>& parts);
    void SetLabels(const std::vector<Ref<Texture>>& labels);

protected:
    void OnCreate() override;

private:
    bool HasPictures() const;
    // Shows the part of the bar between two positions, as shares of the bar.
    void SetPart(Segment& segment, float from, float to);
    Task<> MoveNeedle(float from, float to);
    void SetNeedle(float share) const;

    float width_ = 0;
    float needlePosition_ = 0;  // the needle's position, as a share of the bar
};
