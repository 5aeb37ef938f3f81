// How far love has got, as a bar with the ranks that it can reach.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "reader/notices/notice_dialog.h"

class NLoveRodDialog : public NoticeDialog, public SceneSingleton<NLoveRodDialog> {
public:
    static constexpr float SHOWN_POSITION = 170;
    static constexpr float STEP_MAX = 1;  // seconds that the needle takes

    // `branch` is the score of the whole bar, `ranks` where its second and third part begin. Nothing where
    // there is no score, or where the title has no bar.
    void Show(int score, int branch, const std::vector<int>& ranks);

    // A part of the bar covers the end of the one before. In the layout its picture is as long as the bar.
    struct Segment {
        Ref<Texture> part, label;
    };
    std::array<Segment, 3> segments;
    Ref<Texture> NeedleObject, FrontObject;

    // For the layout.
    void SetParts(const std::vector<Ref<Texture>>& parts);
    void SetLabels(const std::vector<Ref<Texture>>& labels);

protected:
    void OnCreate() override;

private:
    bool HasPictures() const;
    void SetPart(Segment& segment, float from, float to);
    Task<> Sliding(float from, float to);
    void SetNeedle(float share) const;

    float width_ = 0;  // of the bar
    float shown_ = 0;  // where the needle stands, as a share of it
};
