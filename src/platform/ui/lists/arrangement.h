// Lays out the children of its object, when it is asked to. Hidden ones take no room.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/event.h"
#include "platform/scene/object.h"

// Name compares numbers in names by value ("9" before "0010"), Text by characters ("0010" before "9").
enum class CellOrder { Tree, Name, Text };
BOOST_DESCRIBE_ENUM(CellOrder, Tree, Name, Text)

class Arrangement : public Component {
public:
    // Whether the first one stands before the second.
    using Comparison = std::function<bool(const Object&, const Object&)>;

    void SetOrder(CellOrder order);
    void SetOrder(Comparison isBefore) { isBefore_ = std::move(isBefore); }

    std::vector<Object*> Cells() const;  // those that are shown, in order
    void Reposition();                   // now; also tells the scroll view around it
    void RepositionLater();              // once, before this frame is drawn
    // False if the cell was laid out outside this area and hasn't been moved since.
    bool MayReach(const Object& cell, const Rect& area) const;

    Event<> repositioned;

protected:
    void OnLateUpdate() override;

    virtual void Place(const std::vector<Object*>& cells) = 0;
    void PlaceCell(Object& cell, Vec2 position, const Rect& area);  // which it then takes

private:
    struct Placed {
        Vec3 position;
        Rect area;
    };

    Comparison isBefore_;  // none: the order of the tree
    boost::unordered_flat_map<const Object*, Placed> placed_;
    bool isDue_ = false;
};

// Cells of one size, in lines: the first one's position is 0 0, the others follow to the right and down. A
// centered one has the middle of its lines at 0.
class Grid : public Arrangement {
public:
    void SetCell(Vec2 size) { cell_ = size; }
    Vec2 Cell() const { return cell_; }
    void SetColumns(int columns) { columns_ = columns; }  // 0: all in one line
    int Columns() const { return columns_; }
    void SetCentered(bool isCentered) { isCentered_ = isCentered; }

protected:
    void Place(const std::vector<Object*>& cells) override;

private:
    Vec2 cell_{100};
    int columns_ = 0;
    bool isCentered_ = false;
};

// Rows of any height, one below the other: the first one's upper edge is at 0.
class Table : public Arrangement {
public:
    void SetGap(float gap) { gap_ = gap; }  // between two rows

protected:
    void Place(const std::vector<Object*>& cells) override;

private:
    float gap_ = 0;
};

// Makes room for what has become higher or lower: lays out all tables around it.
void MakeRoomFor(const Object& object);
