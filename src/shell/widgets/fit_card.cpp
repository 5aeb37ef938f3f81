/*
 * Arranges the card's table before measuring it, because the height follows from the contents'
 * bounds; without bounds, the card keeps its height.
 */
#include "shell/widgets/fit_card.h"

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/widget.h"

void FitCard(Object& card, float margin) {
    const Object& blocks = *card.Child("Blocks");
    blocks.Get<Table>()->Reposition();
    if (const auto bounds = ContentBounds(blocks, blocks))
        card.Get<Widget>()->SetHeight(bounds->height + 2 * margin);
}
