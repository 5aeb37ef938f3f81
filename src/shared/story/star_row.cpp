#include "shared/story/star_row.h"

#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"

namespace {
const Color kEmptyStar = Color::Parse("e4dde6").value(), kFullStar = Color::Parse("f0b64c").value();
}

void StarRow::SetRating(int rating) {
    rating_ = rating;
    for (int star = 1; star <= kStarCount; ++star)
        Host()
            .Child(fmt::format("{}/Star", star))
            ->Get<Widget>()
            ->SetColor(star <= rating_ ? kFullStar : kEmptyStar);
}

// A tap on the last full star empties it, but one star always stays full.
void StarRow::OnTapStar(int star) { SetRating(std::max(1, star == rating_ ? star - 1 : star)); }

static const auto type = ComponentType<StarRow>("StarRow").Method("OnTapStar", &StarRow::OnTapStar);
