// Fills a long list without holding up the screen: the first rows are there at once, the others come with the
// next frames. While it is hidden, it waits. It stands within a scroll view.
//
//     GetOrAdd<GrowingList>()->Fill(stories.size(), [=, this](std::size_t i) { AddStory(stories[i]); },
//                                   [this] { Arrange(); });
#pragma once

#include "platform/scene/component.h"

class ScrollView;

class GrowingList : public Component {
public:
    static constexpr std::size_t kRows = 40;  // more than a screen shows

    // Instead of what it was filling. `grown` follows the rows of each frame, and comes once where there are
    // none. Of a very long list more come at a time, as all of it is laid out each time.
    void Fill(std::size_t count, std::function<void(std::size_t)> add, std::function<void()> grown,
              std::size_t inFrame = kRows);
    // So far was the list scrolled when the reader left it. It shows itself once it is long enough.
    void ReturnTo(float offset);
    float Offset() const;  // or where it is still returning to
    bool IsComplete() const { return next_ == count_; }

protected:
    void OnUpdate() override;

private:
    void Grow();
    void Return();
    ScrollView& View() const;

    std::size_t next_ = 0, count_ = 0, inFrame_ = kRows;
    std::function<void(std::size_t)> add_;
    std::function<void()> grown_;
    std::optional<float> offset_;  // where it has to return to
};
