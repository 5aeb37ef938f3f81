/*
 * Takes from the current units what one step of a scrolling list shows: lines share the units,
 * images keep only names.
 */
#include "story/model/units/block_data.h"

namespace ScriptEngine {

Line::Line(const CurrentUnits& current)
    : articleText(current.CurrentText),
      articleSelector(current.CurrentSelector),
      articleBgm(current.Sounds[static_cast<std::size_t>(SoundSourceType::BGM)]) {}

Image::Image(const CurrentUnits& current) {
    for (const auto& image : current.CurrentImages) {
        // Layers without a named picture leave no gap, so a position in imageName isn't a FarType:
        // pictures in layers 1 and 4 get positions 0 and 1.
        if (image && image->Name && !image->Name->empty()) imageName.push_back(*image->Name);
    }
}

}  // namespace ScriptEngine
