#include "platform/ui/lists/growing_list.h"

void GrowingList::Fill(std::size_t count, std::function<void(std::size_t)> add, std::function<void()> grown,
                       std::size_t inFrame) {
    next_ = 0;
    count_ = count;
    inFrame_ = inFrame;
    add_ = std::move(add);
    grown_ = std::move(grown);
    Grow();
}

void GrowingList::OnUpdate() {
    if (!IsComplete()) Grow();
}

void GrowingList::Grow() {
    for (const std::size_t end = std::min(next_ + inFrame_, count_); next_ < end;) add_(next_++);
    grown_();
}
