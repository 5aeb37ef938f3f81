/*
 * Builds a row of dots from a template child and spreads the length and colour of the current
 * page's dot over the two dots nearest to a fractional page.
 */
#include "platform/ui/lists/page_dots.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

void PageDots::SetCount(int count) {
    for (const auto& dot : std::exchange(dots_, {})) {
        if (dot) dot->Host().Destroy();
    }
    const auto* shape = Host().First<Template>();
    for (int i = 0; i < count && shape; ++i) {
        Object& dot = *shape->Make(&Host());
        dot.SetName(std::to_string(i));
        dots_.emplace_back(dot.Get<Widget>());
    }
    Show(0);
}

void PageDots::Show(float page) {
    const auto count = static_cast<float>(Count());
    // The shares add up to 1 for a page from 0 to the count, so the row keeps its width: three
    // dots take 2 * (6 + 9) + 18 = 48 units and start at -24.
    float left = -((size + gap) * (count - 1) + chosenWidth) / 2;
    for (int i = 0; i < Count(); ++i) {
        const float away = std::abs(page - static_cast<float>(i));
        // The distance wraps around: at page 2.5 of 3, dots 2 and 0 both get a share of 0.5.
        const float share = std::max(0.0f, 1 - std::min(away, count - away));
        const float width = glm::mix(size, chosenWidth, count == 1 ? 1 : share);
        if (Widget* dot = dots_[static_cast<std::size_t>(i)].Get()) {
            dot->SetSize({width, size});
            dot->SetColor(Mix(color, chosenColor, share));
            dot->Host().SetPosition(left + width / 2, 0);
        }
        left += width + gap;
    }
}

static const auto type = ComponentType<PageDots>("PageDots");
