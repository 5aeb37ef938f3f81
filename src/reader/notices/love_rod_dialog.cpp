/*
 * Draws a score on a horizontal bar whose full width stands for the score at which the story
 * branches. OnCreate loads the pictures and measures the bar, which the later methods need. Show
 * divides the bar among the segments at the limits in `ranks`, then lets the needle slide from its
 * previous place to the new one.
 */
#include "reader/notices/love_rod_dialog.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "reader/common/title_pictures.h"
#include "reader/options/personal_config.h"

namespace {

// In the order of the segments, from left to right.
constexpr std::array kRanks{"n", "h", "sh"};

}  // namespace

// Surplus entries are ignored. OnCreate uses the part and label of every segment, so both lists
// must be set before it and be long enough.
void NLoveRodDialog::SetParts(const std::vector<Ref<Texture>>& parts) {
    for (std::size_t i = 0; i < std::min(parts.size(), segments.size()); ++i) segments[i].part = parts[i];
}
void NLoveRodDialog::SetLabels(const std::vector<Ref<Texture>>& labels) {
    for (std::size_t i = 0; i < std::min(labels.size(), segments.size()); ++i) segments[i].label = labels[i];
}

void NLoveRodDialog::OnCreate() {
    for (std::size_t i = 0; i < segments.size(); ++i) {
        segments[i].part->SetPicture(TitlePictures::Load(fmt::format("rod_object_{}.png", kRanks[i])));
        segments[i].label->SetPicture(TitlePictures::Load(fmt::format("rod_object_label_{}.png", kRanks[i])));
    }
    NeedleObject->SetPicture(TitlePictures::Load("rod_object_needle.png"));
    FrontObject->SetPicture(TitlePictures::Load("rod_object_bg.png"));
    // Must be read before SetPart narrows this part for the first time. SetNeedle needs it too.
    width_ = segments[0].part->Size().x;
    SetNeedle(0);
    NoticeDialog::OnCreate();
}

// One missing picture is enough to keep the notice closed.
bool NLoveRodDialog::HasPictures() const {
    return FrontObject->GetPicture() && NeedleObject->GetPicture() &&
           std::ranges::all_of(segments, [](const Segment& segment) {
               return segment.part->GetPicture() && segment.label->GetPicture();
           });
}

void NLoveRodDialog::Show(int score, int branch, const std::vector<int>& ranks) {
    // The branch score is the divisor in `share`, so it must be above 0.
    if (score == PersonalConfig::NO_SCORE || branch == PersonalConfig::NO_SCORE || branch <= 0) return;
    if (ranks.empty() || !HasPictures()) return;
    const auto share = [branch](int points) {
        return static_cast<float>(points) / static_cast<float>(branch);
    };
    float end = 1;  // right end of the current part, as a share of the bar
    // Goes from right to left, and expects rising ranks. With three segments, branch 20 and ranks
    // 5 and 12, the parts cover 0.6 to 1, 0.25 to 0.6 and 0 to 0.25. With rank 5 alone, the last
    // segment is hidden and leaves `end` at 1, so the middle one covers 0.25 to 1.
    for (std::size_t i = segments.size(); i-- > 0;) {
        const int begin = i == 0 ? 0 : i <= ranks.size() ? ranks[i - 1] : branch;
        const bool isThere = i == 0 || (begin > 0 && begin < branch);
        segments[i].part->Host().SetShown(isThere);
        segments[i].label->Host().SetShown(isThere);
        if (isThere) SetPart(segments[i], share(begin), std::exchange(end, share(begin)));
    }
    // A score above the branch score leaves the needle at the right end.
    const float from = std::exchange(needlePosition_, std::clamp(share(score), 0.0f, 1.0f));
    Open(SHOWN_POSITION, MoveNeedle(from, needlePosition_));
}

// Cuts the picture to the same share as the width, so that it isn't squeezed. With a bar of 400, a
// part from 0.25 to 0.6 is 140 wide at x -100, and its label is centred on it at -30.
void NLoveRodDialog::SetPart(Segment& segment, float from, float to) {
    segment.part->SetPart({from, 0, to - from, 1});
    segment.part->SetWidth((to - from) * width_);
    segment.part->Host().SetPosition((from - 0.5f) * width_, segment.part->Host().Position().y);
    segment.label->Host().SetPosition(((from + to) / 2 - 0.5f) * width_, segment.label->Host().Position().y);
}

void NLoveRodDialog::SetNeedle(float share) const {
    NeedleObject->Host().SetPosition((share - 0.5f) * width_, NeedleObject->Host().Position().y);
}

// Moves at a steady speed. The start is a parameter because Show has already overwritten
// needlePosition_ with the target.
Task<> NLoveRodDialog::MoveNeedle(float from, float to) {
    for (float step = 0; step < STEP_MAX;) {
        step = std::min(step + Clock::Delta(), STEP_MAX);
        SetNeedle(from + (to - from) * step / STEP_MAX);
        co_await NextFrame{};
    }
}

static const auto type = ComponentType<NLoveRodDialog>("NLoveRodDialog")
                             .Field("parts", &NLoveRodDialog::SetParts)
                             .Field("labels", &NLoveRodDialog::SetLabels)
                             .Field("needle", &NLoveRodDialog::NeedleObject)
                             .Field("front", &NLoveRodDialog::FrontObject)
                             .Method("OnPress", &NLoveRodDialog::OnPress);
