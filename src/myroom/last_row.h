// Empty places at the end of a grid, so that its last row is as long as the others.
#pragma once

#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"

// `count`: of the cells that are there.
inline void FillLastRow(Grid& grid, const Template& empty, std::size_t count) {
    const auto columns = static_cast<std::size_t>(grid.Columns());
    for (std::size_t i = count; i % columns != 0; ++i) empty.Make(&grid.Host())->SetName("Empty");
}
