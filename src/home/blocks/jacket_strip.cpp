/*
 * Makes and counts the covers of a strip directly in its grid, with no list kept beside it.
 * Callers add covers one by one, then arrange them once.
 */
#include "home/blocks/jacket_strip.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"

namespace {

constexpr std::size_t kWhole = 3;  // number of covers that fit without scrolling

}  // namespace

std::size_t JacketStrip::Count() const { return Host().First<Grid>()->Host().ChildCount(); }

Object& JacketStrip::Add() {
    Object& jacket = *Host().First<Template>()->Make(&Host().First<Grid>()->Host());
    jacket.SetName(fmt::format("{:02}", Count()));
    return jacket;
}

void JacketStrip::Arrange() {
    Host().SetShown(Count() > 0);
    Host().First<Grid>()->Reposition();
    Get<ScrollView>()->ResetPosition();
    // Three covers fit, so scrolling is on from the fourth.
    Get<ScrollView>()->SetEnabled(Count() > kWhole);
}

static const auto type = ComponentType<JacketStrip>("JacketStrip");
