// An endless strip of cells, such as banners. It moves to the next cell from time to time, and follows the
// finger. A single cell doesn't move. A strip that isn't endless moves only when it is asked to or dragged.
//
//     carousel->Fill(banners.size(), [&](Object& cell, std::size_t i) { Show(cell, banners[i]); });
//
// The cells are copies of the first template in its object. While it doesn't move, it isn't redrawn.
#pragma once

#include "platform/ui/lists/draggable.h"
#include "platform/ui/lists/page_dots.h"

class Carousel : public Draggable {
public:
    using Filler = std::function<void(Object& cell, std::size_t entry)>;

    Carousel() { SetAxis(Axis::Horizontal); }

    // Replaces all cells. If an endless strip has just enough entries to move (SetMinEntriesToMove), each
    // entry gets two cells, because there must be a cell on both sides. `fill` is then called twice for each
    // entry.
    void Fill(std::size_t entries, const Filler& fill);
    std::size_t Current() const;  // the entry in the middle, or the one that it is moving to
    void ShowNext();

    void SetCellWidth(float width) { cellWidth_ = width; }    // distance between two cells, in units
    void SetInterval(float seconds) { interval_ = seconds; }  // until it moves by itself
    void SetMinEntriesToMove(std::size_t entries) { minEntriesToMove_ = entries; }
    void SetDots(Ref<PageDots> dots) { dots_ = dots; }
    void SetEndless(bool isEndless) { isEndless_ = isEndless; }

protected:
    void OnDisable() override;
    void OnUpdate() override;
    void OnDragStart(const Touch& touch) override;
    void OnDrag(float way) override;
    void OnDragEnd() override;

private:
    struct Glide {  // a movement between two positions, given as cell indexes
        float from = 0, to = 0, seconds = 0, passed = 0;
    };

    bool CanMove() const { return entryCount_ >= minEntriesToMove_; }
    float WrapIndex(float index) const;
    void GlideTo(float index, float seconds);
    void ContinueGlide(const Glide& glide);
    void CenterOn(float index);

    float cellWidth_ = 430;
    float interval_ = 5.5f;
    bool isEndless_ = true;
    Ref<PageDots> dots_;
    std::vector<Ref<Object>> cells_;
    std::size_t entryCount_ = 0, minEntriesToMove_ = 2;
    float centerIndex_ = 0;  // a fraction while it moves
    std::optional<Glide> glide_;
    float idleTime_ = 0;
    bool movesForward_ = false;
};
