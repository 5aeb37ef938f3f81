// Animates the cells of a list from their old positions to the new ones:
//
//     CellGlide glide(list);
//     list.Reposition();
//     glide.Begin({.duration = 0.25f});
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/tween.h"

class CellGlide {
public:
    explicit CellGlide(const Arrangement& list) {
        for (Object* cell : list.Cells()) oldPositions_.emplace_back(cell, cell->Position());
    }

    void Begin(const TweenTiming& timing) const {
        for (const auto& [cell, place] : oldPositions_)
            if (place != cell->Position()) TweenPosition::Begin(*cell, place, cell->Position(), timing);
    }

private:
    std::vector<std::pair<Object*, Vec3>> oldPositions_;
};
