/*
 * Picks the picture from the clock instead of counting frames, so the pace of five pictures a
 * second doesn't depend on the frame rate.
 */
#include "story/engine/views/flip_book.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"

namespace ScriptEngine {

void NReadyDialog::OnUpdate() {
    constexpr double PER_SECOND = 5;
    // With four pictures, 1.3 seconds give 6, and 6 % 4 is the picture at index 2. An empty list
    // would mean a division by zero.
    if (!Books.empty())
        SpriteBooks->SetPictureName(
            Books[static_cast<std::size_t>(Clock::Now() * PER_SECOND) % Books.size()]);
}

static const auto type = ComponentType<NReadyDialog>("ScriptEngine.NReadyDialog")
                             .Field("WidgetObject", &NReadyDialog::WidgetObject)
                             .Field("SpriteBooks", &NReadyDialog::SpriteBooks)
                             .Field("Books", &NReadyDialog::Books);

}  // namespace ScriptEngine
