// A strip of cells without end. It goes on by itself from time to time, follows the finger, and comes to rest
// on a cell. A single cell stays where it is. One with ends is a book: it turns when it is asked to.
//
//     carousel->Fill(banners.size(), [&](Object& cell, std::size_t i) { Show(cell, banners[i]); });
//
// The cells are copies of the first template below its object. Between two turns it costs nothing.
#pragma once

#include "platform/ui/lists/draggable.h"
#include "platform/ui/lists/page_dots.h"

class Carousel : public Draggable {
public:
    using Filler = std::function<void(Object& cell, std::size_t entry)>;

    Carousel() { SetAxis(Axis::Horizontal); }

    // In place of what was there. Just enough entries to turn stand there twice, so that there is always a
    // next one: then the filler is called twice for each.
    void Fill(std::size_t entries, const Filler& fill);
    std::size_t Current() const;  // the entry in view, or the one that it is going to
    void GoOn();                  // to the next one

    void SetCell(float width) { cell_ = width; }  // from one cell to the next, in units
    void SetInterval(float seconds) { interval_ = seconds; }
    void SetTurnsFrom(std::size_t entries) { turnsFrom_ = entries; }  // fewer stand still, side by side
    void SetDots(Ref<PageDots> dots) { dots_ = dots; }
    void SetEndless(bool isEndless) { isEndless_ = isEndless; }

protected:
    void OnDisable() override;
    void OnUpdate() override;
    void Hold(const Touch& touch) override;
    void Follow(float way) override;
    void LetGo() override;

private:
    struct Glide {
        float from = 0, to = 0, seconds = 0, passed = 0;
    };

    bool Turns() const { return entries_ >= turnsFrom_; }
    float Within(float place) const;
    void GoTo(float place, float seconds);
    void Go(const Glide& glide);
    void Place(float place);

    float cell_ = 430;       // units
    float interval_ = 5.5f;  // seconds
    bool isEndless_ = true;
    Ref<PageDots> dots_;
    std::vector<Ref<Object>> cells_;
    std::size_t entries_ = 0, turnsFrom_ = 2;
    float place_ = 0;  // in cells: what stands in the middle, from 0 to below their number
    std::optional<Glide> glide_;
    float rested_ = 0;     // seconds
    bool goesOn_ = false;  // the finger moved to the next cell just now
};
