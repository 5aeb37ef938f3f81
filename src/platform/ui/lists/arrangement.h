// Arranges the children of its object when it is asked to. Hidden children take no space.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/event.h"
#include "platform/scene/object.h"

// Name compares numbers in names by value ("9" before "0010"), Text by characters ("0010" before "9").
enum class CellOrder { Tree, Name, Text };
BOOST_DESCRIBE_ENUM(CellOrder, Tree, Name, Text)

class Arrangement : public Component {
public:
    using Comparison = std::function<bool(const Object&, const Object&)>;

    void SetOrder(CellOrder order);
    void SetOrder(Comparison isBefore) { isBefore_ = std::move(isBefore); }

    std::vector<Object*> Cells() const;  // the visible children, in order
    void Reposition();                   // immediately; also informs the scroll view around it
    void RepositionLater();              // at the end of this frame, before it is drawn
    // Whether the cell may be visible in this area. False if Place has put it outside, and it wasn't moved
    // since.
    bool MayOverlap(const Object& cell, const Rect& area) const;

    Event<> repositioned;

protected:
    void OnLateUpdate() override;

    virtual void Place(const std::vector<Object*>& cells) = 0;      // calls PlaceCell for each cell
    void PlaceCell(Object& cell, Vec2 position, const Rect& area);  // `area`: the space that it takes

private:
    struct Placement {
        Vec3 position;
        Rect area;
    };

    Comparison isBefore_;
    boost::unordered_flat_map<const Object*, Placement> placements_;
    bool isRepositionDue_ = false;
};

// Arranges cells of the same size in lines, to the right and down. The first cell is at (0, 0). If the grid
// is centered, the middle of its lines is at x = 0 instead.
class Grid : public Arrangement {
public:
    void SetCellSize(Vec2 size) { cellSize_ = size; }
    Vec2 CellSize() const { return cellSize_; }
    void SetColumns(int columns) { columns_ = columns; }  // 0: a single line
    int Columns() const { return columns_; }
    void SetCentered(bool isCentered) { isCentered_ = isCentered; }

protected:
    void Place(const std::vector<Object*>& cells) override;

private:
    Vec2 cellSize_{100};
    int columns_ = 0;
    bool isCentered_ = false;
};

// Arranges rows of any height one below the other. The upper edge of the first row is at y = 0.
class Table : public Arrangement {
public:
    void SetGap(float gap) { gap_ = gap; }

protected:
    void Place(const std::vector<Object*>& cells) override;

private:
    float gap_ = 0;
};

// Arranges all tables around the object again. Call it when the object's height has changed.
void ArrangeTablesAround(const Object& object);
