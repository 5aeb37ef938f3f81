#include "home/blocks/jacket_strip.h"

#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/lists/arrangement.h"

namespace {

constexpr float kPage = 152;       // units, from jacket to jacket
constexpr float kNearPage = 14;    // units: so close to a jacket counts as there
constexpr float kLeast = 10;       // units: shorter drags don't turn the page
constexpr std::size_t kWhole = 3;  // so many stand in the middle, and don't slide

}  // namespace

void JacketStrip::OnCreate() {
    auto* strip = Get<ScrollView>();
    strip->dragStarted.Add(this, [this, strip] { startOffset_ = strip->Offset(); });
    strip->dragFinished.Add(this, [this] { Snap(); });
}

std::size_t JacketStrip::Count() const { return Host().First<Grid>()->Host().ChildCount(); }

Object& JacketStrip::Add() {
    Object& jacket = *Host().First<Template>()->Make(&Host().First<Grid>()->Host());
    jacket.SetName(fmt::format("{:02}", Count()));
    return jacket;
}

void JacketStrip::Arrange() {
    Grid& grid = *Host().First<Grid>();
    Host().SetShown(Count() > 0);
    grid.Reposition();
    if (Count() > kWhole) return Get<ScrollView>()->ResetPosition();
    const float last = kPage * (static_cast<float>(Count()) - 1);
    grid.Host().SetPosition(-last / 2, grid.Host().Position().y);
    Get<ScrollView>()->SetEnabled(false);
}

// To the next jacket in the direction of the finger.
void JacketStrip::Snap() {
    auto* strip = Get<ScrollView>();
    const float offset = strip->Offset(), way = offset - startOffset_;
    const float page = std::floor((offset + kNearPage) / kPage) + (way > 0 ? 1.0f : 0.0f);
    if (std::abs(way) > kLeast) strip->GlideTo(std::clamp(page * kPage, 0.0f, strip->LastOffset()));
}

static const auto type = ComponentType<JacketStrip>("JacketStrip");
