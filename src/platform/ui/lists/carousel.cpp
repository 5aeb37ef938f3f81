/*
 * Lays out a strip of cells around a fractional centre index and turns it by changing that index.
 * CenterOn derives the cells' positions from it, for drags and glides alike. In an update a drag
 * comes first, then a running glide, and only a strip that does neither counts the idle time until
 * its next turn. Glide targets may lie past the last cell, as CenterOn wraps or clamps them.
 */
#include "platform/ui/lists/carousel.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/panel.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/tween.h"

namespace {

// Duration of a movement in seconds: kTurn if the carousel moves by itself, kGoOn for ShowNext, kSettle after
// a drag.
constexpr float kTurn = 0.5f, kGoOn = 0.3f, kSettle = 0.2f;
constexpr float kHardlyMoved = 0.1f;  // share of a cell: after a shorter drag it moves back

// Also brings negative values into the range from 0, unlike std::fmod: Wrap(-1, 5) is -1 + 5 = 4.
float Wrap(float value, float length) { return value - length * std::floor(value / length); }

// Whether a part of the object is inside the clip regions of the panels around it. Only compares heights.
bool IsInView(const Object& object) {
    for (const Object* above = object.Parent(); above; above = above->Parent()) {
        const auto* panel = above->Get<Panel>();
        const auto region = panel ? panel->ClipRegion() : std::nullopt;
        const auto own = region ? ContentBounds(object, *above) : std::nullopt;
        if (own && own->Intersect(*region).height == 0) return false;
    }
    return true;
}

}  // namespace

void Carousel::Fill(std::size_t entries, const Filler& fill) {
    for (const auto& cell : std::exchange(cells_, {})) {
        if (cell) cell->Destroy();
    }
    glide_.reset();
    idleTime_ = 0;
    entryCount_ = entries;
    const auto* shape = Host().First<Template>();
    // With two cells, CenterOn would put the other one at -1 and leave the right side empty. Two
    // entries that are just enough to move become four cells, filled with entries 0, 1, 0, 1.
    for (std::size_t i = 0; i < (isEndless_ && entries == minEntriesToMove_ ? 2 * entries : entries); ++i) {
        Object& cell = *shape->Make();
        cell.SetName(std::to_string(i));
        cells_.emplace_back(&cell);
        fill(cell, i % entries);
    }
    if (dots_) dots_->SetCount(static_cast<int>(entries));
    CenterOn(0);
}

// A glide counts by its target. The modulo maps second copies to their entry and catches rounding
// past the end: with four cells for two entries, 3.6 rounds to 4, which is entry 0.
std::size_t Carousel::Current() const {
    if (cells_.empty()) return 0;
    const float index = WrapIndex(glide_ ? glide_->to : centerIndex_);
    return static_cast<std::size_t>(std::lround(index)) % entryCount_;
}

float Carousel::WrapIndex(float index) const {
    const auto count = static_cast<float>(cells_.size());
    return isEndless_ ? Wrap(index, count) : std::clamp(index, 0.0f, count - 1);
}

void Carousel::CenterOn(float index) {
    if (cells_.empty()) return;
    const auto count = static_cast<float>(cells_.size());
    centerIndex_ = WrapIndex(index);
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        if (!cells_[i]) continue;
        const auto cell = static_cast<float>(i);
        // Entries that are too few to move stand as a centred group. An endless strip puts each
        // cell on its nearer side: with five cells and index 0, cell 4 gets Wrap(6.5, 5) - 2.5 =
        // -1, just left of cell 0.
        const float way = !CanMove()   ? cell - (count - 1) / 2
                          : isEndless_ ? Wrap(cell - centerIndex_ + count / 2, count) - count / 2
                                       : cell - centerIndex_;
        cells_[i]->SetPosition(way * cellWidth_, cells_[i]->Position().y);
    }
    if (dots_) dots_->Show(Wrap(centerIndex_, static_cast<float>(entryCount_)));
}

void Carousel::OnUpdate() {
    if (!CanMove()) return;
    const bool isTouched = std::ranges::any_of(Touches::All(), [this](const Touch& touch) {
        return touch.area && touch.area->Host().IsDescendantOf(Host());
    });
    if (isTouched) idleTime_ = 0;
    if (IsDragged()) {
        if (IsHeldStill()) movesForward_ = false;
    } else if (glide_) {
        ContinueGlide(*glide_);
    } else if (isEndless_ && (idleTime_ += Clock::Delta()) > interval_) {
        // Restarts even if the strip is out of view, so IsInView runs once per interval and not in
        // each frame.
        idleTime_ = 0;
        // If nobody sees the carousel, a movement would redraw the screen for nothing.
        if (IsInView(Host())) GlideTo(std::floor(centerIndex_) + 1, kTurn);
    }
}

void Carousel::ShowNext() {
    if (CanMove()) GlideTo(std::floor(centerIndex_) + 1, kGoOn);
}

void Carousel::GlideTo(float index, float seconds) {
    idleTime_ = 0;
    glide_ = {centerIndex_, index, seconds};
}

void Carousel::ContinueGlide(const Glide& glide) {
    const float passed = std::min(glide.passed + Clock::Delta(), glide.seconds);
    CenterOn(glide.from + (glide.to - glide.from) * Ease(Curve::EaseOut, passed / glide.seconds));
    glide_->passed = passed;
    // `glide` refers to the content of glide_, so it must not be used after this reset.
    if (passed == glide.seconds) glide_.reset();
}

void Carousel::OnDragStart(const Touch&) {
    glide_.reset();
    movesForward_ = false;
}

void Carousel::OnDrag(float way) {
    if (!CanMove()) return;
    if (way != 0) movesForward_ = way < 0;
    // A finger moving left brings on later cells: -43 units at a cell width of 430 add 0.1 to the
    // index.
    CenterOn(centerIndex_ - way / cellWidth_);
}

void Carousel::OnDragEnd() {
    // From cell 2, a forward drag to 2.05 gives floor(2.95) = 2 and moves back, while 2.2 gives
    // floor(3.1) = 3. Backward, 1.95 returns to 2 and 1.8 goes on to 1.
    if (CanMove())
        GlideTo(std::floor(centerIndex_ + (movesForward_ ? 1 - kHardlyMoved : kHardlyMoved)), kSettle);
    dragFinished.Fire();
}

void Carousel::OnDisable() {
    Draggable::OnDisable();
    if (!cells_.empty()) CenterOn(std::round(centerIndex_));  // so that it doesn't reappear between two cells
    glide_.reset();
}

static const auto type = ComponentType<Carousel>("Carousel")
                             .BasedOn<Draggable>()
                             .Field("cell", &Carousel::SetCellWidth)
                             .Field("interval", &Carousel::SetInterval)
                             .Field("turnsFrom", &Carousel::SetMinEntriesToMove)
                             .Field("dots", &Carousel::SetDots)
                             .Field("endless", &Carousel::SetEndless);
