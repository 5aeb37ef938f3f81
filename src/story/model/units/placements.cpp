/*
 * Copies a picture's placement from one act to another, and compares or averages act values. The
 * constructors and CloneShallow go through AssignFix, which sets just the four placement fields,
 * so Group and the children don't pass to the new act.
 */
#include "story/model/units/placements.h"

namespace ScriptEngine {

std::shared_ptr<ActFix> ActFix::CloneShallow() const {
    auto copy = std::make_shared<ActFix>();
    copy->AssignFix(*this);
    return copy;
}

void ActFix::AssignFix(const ActFix& fix) {
    Far = fix.Far;
    Origin = fix.Origin;
    WidthScale = fix.WidthScale;
    HeightScale = fix.HeightScale;
}

ActShake::ActShake(const ActFix& fix) : Direction(DirectionType::HORIZONTAL) { AssignFix(fix); }

ActSwap::ActSwap(const ActFix& fix, OptionalText subName, int mainFrame, int subFrame)
    : SubName(std::move(subName)), MainFrame(mainFrame), SubFrame(subFrame) {
    NeedShallow = true;
    AssignFix(fix);
}

bool ActSwap::EqualsShallowly(const Unit* unit) const {
    const auto* swap = unit ? unit->As<ActSwap>() : nullptr;
    return swap && SubName == swap->SubName && MainFrame == swap->MainFrame && SubFrame == swap->SubFrame;
}

// The component t is ignored, and 0 stands for an empty list. For example, passes (0.5, 2, 0) and
// (1, 0, 0) give (2 + 1) / 2 = 1.5.
float ActSequence::Average() const {
    if (Passes.empty()) return 0;
    float sum = 0;
    for (const Point& pass : Passes) sum += pass.MaxValue();
    return sum / static_cast<float>(Passes.size());
}

}  // namespace ScriptEngine
