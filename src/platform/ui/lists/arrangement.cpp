/*
 * Positions the shown children of an object as cells, in a grid of equal cells or in a column of
 * cells with heights of their own. Reposition drives this: Cells filters and sorts, Place computes
 * the positions, and PlaceCell moves each cell and records the area it covers. RepositionLater
 * only raises a flag, which OnLateUpdate turns into a single Reposition however often it was
 * raised. MayOverlap answers from the recorded areas.
 */
#include "platform/ui/lists/arrangement.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/scroll_view.h"

namespace {

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

// Removes the number at the start of the text, and returns it without leading zeros.
std::string_view TakeNumber(std::string_view& text) {
    // If the text consists of digits only, nothing is found and the minimum gives its whole
    // length. Likewise below, a number of zeros only becomes an empty text.
    const std::size_t end = std::min(text.find_first_not_of("0123456789"), text.size());
    const std::string_view digits = text.substr(0, end);
    text.remove_prefix(end);
    return digits.substr(std::min(digits.find_first_not_of('0'), digits.size()));
}

// Compares runs of digits as numbers and everything else byte by byte, so "Cell2" comes before
// "Cell10".
bool IsNameBefore(std::string_view a, std::string_view b) {
    while (!a.empty() && !b.empty()) {
        if (IsDigit(a.front()) && IsDigit(b.front())) {
            const std::string_view first = TakeNumber(a), second = TakeNumber(b);
            // Without leading zeros, the shorter number is the smaller one, and equal lengths
            // compare digit by digit. Nothing is converted to an integer, so long numbers can't
            // overflow.
            if (first != second) return std::pair(first.size(), first) < std::pair(second.size(), second);
        } else {
            const std::string_view first = a.substr(0, 1), second = b.substr(0, 1);
            if (first != second) return first < second;
            a.remove_prefix(1);
            b.remove_prefix(1);
        }
    }
    // A name that is the start of the other comes first. Equal names give false both ways, as
    // sorting requires; "Cell07" and "Cell7" count as equal.
    return a.empty() && !b.empty();
}

}  // namespace

// Takes effect at the next Reposition. Without a comparison, the cells keep the order of the
// children.
void Arrangement::SetOrder(CellOrder order) {
    isBefore_ = {};
    if (order == CellOrder::Name)
        isBefore_ = [](const Object& a, const Object& b) { return IsNameBefore(a.Name(), b.Name()); };
    else if (order == CellOrder::Text)
        isBefore_ = [](const Object& a, const Object& b) { return a.Name() < b.Name(); };
}

std::vector<Object*> Arrangement::Cells() const {
    std::vector<Object*> cells = Host().Children();
    // Hidden children take up no place, so the cells after them move up.
    std::erase_if(cells, [](const Object* cell) { return !cell->IsShown(); });
    if (isBefore_) {
        // Stable, so that cells with equal names keep the order of the children.
        std::ranges::stable_sort(cells,
                                 [this](const Object* a, const Object* b) { return isBefore_(*a, *b); });
    }
    return cells;
}

void Arrangement::Reposition() {
    // Lowered first, because the search below starts at this object and would otherwise find it
    // still due. A request made while placing also survives until the next late update.
    isRepositionDue_ = false;
    placements_.clear();
    Place(Cells());
    // If a list around this one is still to be arranged, it will inform the scroll view, so that the content
    // is measured only once.
    auto* view = Host().Nearest<ScrollView>();
    const Object* above = &Host();
    const auto isDue = [](const Object& object) {
        const auto* list = object.Get<Arrangement>();
        return list && list->isRepositionDue_ && list->IsEnabledAndShown();
    };
    while (view && above != &view->Host() && !isDue(*above)) above = above->Parent();
    if (view && above == &view->Host()) view->ContentChanged();
    repositioned.Fire();
}

void Arrangement::RepositionLater() { isRepositionDue_ = true; }

void Arrangement::OnLateUpdate() {
    if (isRepositionDue_) Reposition();
}

void Arrangement::PlaceCell(Object& cell, Vec2 position, const Rect& area) {
    cell.SetPosition(position.x, position.y);
    // Stores the position as the cell reports it, because MayOverlap compares it exactly to notice
    // later moves.
    placements_[&cell] = {cell.Position(), area};
}

// A cell that other code has moved may be anywhere.
bool Arrangement::MayOverlap(const Object& cell, const Rect& area) const {
    const auto placed = placements_.find(&cell);
    if (placed == placements_.end() || placed->second.position != cell.Position()) return true;
    const Rect& own = placed->second.area;
    // Areas that only touch count as overlapping.
    return own.x <= area.Right() && area.x <= own.Right() && own.y <= area.Top() && area.y <= own.Top();
}

void Grid::Place(const std::vector<Object*>& cells) {
    // Without a number of columns, all cells form one row. If there are no cells, this is 0, but
    // the loop that divides by it doesn't run.
    const std::size_t columns = columns_ > 0 ? static_cast<std::size_t>(columns_) : cells.size();
    // Counted in cells: three columns start at -1 and four at -1.5, which puts the middle of a
    // full row at 0.
    const float first = isCentered_ ? (1 - static_cast<float>(columns)) / 2 : 0;
    for (std::size_t i = 0; i < cells.size(); ++i) {
        // With three columns, cell 7 is in column 1 of row 2, all counted from 0.
        const Vec2 place(i % columns, i / columns);
        const Vec2 position((first + place.x) * cellSize_.x, -place.y * cellSize_.y);
        // The area is twice as wide and high as the cell, so content may stick out by half a cell
        // on each side.
        PlaceCell(*cells[i], position,
                  {position.x - cellSize_.x, position.y - cellSize_.y, 2 * cellSize_.x, 2 * cellSize_.y});
    }
}

void Table::Place(const std::vector<Object*>& cells) {
    float top = 0;
    for (Object* cell : cells) {
        const std::optional<Rect> bounds = ContentBounds(*cell, Host());
        // A cell without bounds takes up neither height nor gap. It isn't recorded either, so
        // MayOverlap returns true for it.
        if (!bounds) continue;
        const Vec3 position = cell->Position();
        // Shifts the cell by the distance from its content's upper edge to `top`, wherever its
        // origin is. With the cell at -5, its content's edge at 10 and `top` at -50, it moves to
        // -65.
        PlaceCell(*cell, {position.x, position.y + top - bounds->Top()},
                  {bounds->x, top - bounds->height, bounds->width, bounds->height});
        top -= bounds->height + gap_;
    }
}

// Works outwards from the parent, since an outer table can measure its cells correctly only after
// the tables inside them are arranged. A table on the object itself is left alone.
void ArrangeTablesAround(const Object& object) {
    for (const Object* around = object.Parent(); around; around = around->Parent())
        if (auto* table = around->Get<Table>()) table->Reposition();
}

static const auto arrangement =
    ComponentType<Arrangement>("Arrangement")
        .Field(
            "order", +[](Arrangement& list, CellOrder order) { list.SetOrder(order); })
        .Method("Reposition", &Arrangement::Reposition);
static const auto grid = ComponentType<Grid>("Grid")
                             .BasedOn<Arrangement>()
                             .Field("cell", &Grid::SetCellSize)
                             .Field("columns", &Grid::SetColumns)
                             .Field("centered", &Grid::SetCentered);
static const auto table = ComponentType<Table>("Table").BasedOn<Arrangement>().Field("gap", &Table::SetGap);
