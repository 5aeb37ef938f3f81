#include "platform/ui/lists/arrangement.h"

#include "platform/scene/types.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/scroll_view.h"

void Arrangement::SetOrder(CellOrder order) {
    isBefore_ = {};
    if (order == CellOrder::Name) {
        isBefore_ = [](const Object& a, const Object& b) { return a.Name() < b.Name(); };
    }
}

std::vector<Object*> Arrangement::Cells() const {
    std::vector<Object*> cells = Host().Children();
    std::erase_if(cells, [](const Object* cell) { return !cell->IsShown(); });
    if (isBefore_) {
        std::ranges::stable_sort(cells,
                                 [this](const Object* a, const Object* b) { return isBefore_(*a, *b); });
    }
    return cells;
}

void Arrangement::Reposition() {
    Place(Cells());
    if (ScrollView* view = Host().Nearest<ScrollView>()) view->ContentChanged();
    repositioned.Fire();
}

void Grid::Place(const std::vector<Object*>& cells) {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const std::size_t columns = columns_ > 0 ? static_cast<std::size_t>(columns_) : cells.size();
        const Vec2 place(i % columns, i / columns);
        cells[i]->SetPosition(place.x * cell_.x, -place.y * cell_.y);
    }
}

void Table::Place(const std::vector<Object*>& cells) {
    float top = 0;
    for (Object* cell : cells) {
        const std::optional<Rect> bounds = ContentBounds(*cell, Host());
        if (!bounds) continue;
        const Vec3 position = cell->Position();
        cell->SetPosition(position.x, position.y + top - bounds->Top());
        top -= bounds->height + gap_;
    }
}

static const auto arrangement =
    ComponentType<Arrangement>("Arrangement")
        .Field(
            "order", +[](Arrangement& list, CellOrder order) { list.SetOrder(order); })
        .Method("Reposition", &Arrangement::Reposition);
static const auto grid = ComponentType<Grid>("Grid")
                             .BasedOn<Arrangement>()
                             .Field("cell", &Grid::SetCell)
                             .Field("columns", &Grid::SetColumns);
static const auto table = ComponentType<Table>("Table").BasedOn<Arrangement>().Field("gap", &Table::SetGap);
