// Adds empty cells to complete the last row of a grid.
#pragma once

#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"

// `count`: number of cells that the grid has.
inline void FillLastRow(Grid& grid, const Template& empty, std::size_t count) {
    const auto columns = static_cast<std::size_t>(grid.Columns());
    for (std::size_t i = count; i % columns != 0; ++i) empty.Make(&grid.Host())->SetName("Empty");
}
