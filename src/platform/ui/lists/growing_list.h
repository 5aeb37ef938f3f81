// Fills a long list without blocking the app: the first rows appear immediately, the others in the next
// frames. It pauses while it is hidden, and must be inside a scroll view.
//
//     GetOrAdd<GrowingList>()->Fill(stories.size(), [=, this](std::size_t i) { AddStory(stories[i]); },
//                                   [this] { Arrange(); });
#pragma once

#include "platform/scene/component.h"

class ScrollView;

class GrowingList : public Component {
public:
    static constexpr std::size_t kRowsPerFrame = 40;  // more than a screen shows

    // Adds `count` rows by calling `add` with each index: some now, and some in each of the next frames. Ends
    // an earlier Fill. `grown` is called after the rows of each frame, and once if there are none. A very
    // long list gets more rows in each frame, because the whole list is arranged each time.
    void Fill(std::size_t count, std::function<void(std::size_t)> add, std::function<void()> grown,
              std::size_t rowsPerFrame = kRowsPerFrame);
    // Restores the scroll offset at which the reader left the list. The list is invisible until it is long
    // enough.
    void ReturnTo(float offset);
    float Offset() const;  // current offset, or the one that is still to be restored
    bool IsComplete() const { return next_ == count_; }

protected:
    void OnUpdate() override;

private:
    void AddRows();
    void RestoreOffset();
    ScrollView& View() const;

    std::size_t next_ = 0, count_ = 0, rowsPerFrame_ = kRowsPerFrame;
    std::function<void(std::size_t)> add_;
    std::function<void()> grown_;
    std::optional<float> offsetToRestore_;
};
