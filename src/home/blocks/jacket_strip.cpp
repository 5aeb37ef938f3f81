#include "home/blocks/jacket_strip.h"

#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/lists/arrangement.h"

namespace {

constexpr float kPage = 152;       // units, from jacket to jacket
constexpr std::size_t kWhole = 3;  // so many stand in the middle, and don't slide

}  // namespace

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

static const auto type = ComponentType<JacketStrip>("JacketStrip");
