/*
 * Adds rows in batches, the first within Fill and one more per update until all are there. After
 * each batch `grown` runs, then a saved scroll offset is tried again. Fill drops such an offset,
 * so ReturnTo has to come after it.
 */
#include "platform/ui/lists/growing_list.h"

#include "platform/ui/lists/scroll_view.h"

namespace {
constexpr std::size_t kMostFrames = 12;
}

void GrowingList::Fill(std::size_t count, std::function<void(std::size_t)> add, std::function<void()> grown,
                       std::size_t rowsPerFrame) {
    if (std::exchange(offsetToRestore_, {}))
        View().Get<Panel>()->SetAlpha(1);  // the previous rows may still have been invisible
    next_ = 0;
    count_ = count;
    // Limits the fill to 12 batches: 1200 rows give 1200 / 12 + 1 = 101 per batch.
    rowsPerFrame_ = std::max(rowsPerFrame, count / kMostFrames + 1);
    add_ = std::move(add);
    grown_ = std::move(grown);
    AddRows();
}

void GrowingList::OnUpdate() {
    if (!IsComplete()) AddRows();
}

void GrowingList::AddRows() {
    for (const std::size_t end = std::min(next_ + rowsPerFrame_, count_); next_ < end;) add_(next_++);
    grown_();
    // Comes after grown_, which may arrange the new rows and so change MaxOffset.
    RestoreOffset();
}

void GrowingList::ReturnTo(float offset) {
    offsetToRestore_ = offset;
    RestoreOffset();
}

void GrowingList::RestoreOffset() {
    if (!offsetToRestore_) return;
    ScrollView& view = View();
    const bool isThere = IsComplete() || view.MaxOffset() >= *offsetToRestore_;
    view.Get<Panel>()->SetAlpha(isThere ? 1 : 0);
    // A complete list that is shorter than before goes to its end instead.
    if (isThere) view.MoveTo(std::min(*std::exchange(offsetToRestore_, {}), view.MaxOffset()));
}

float GrowingList::Offset() const { return offsetToRestore_.value_or(View().Offset()); }

ScrollView& GrowingList::View() const { return *Host().Nearest<ScrollView>(); }
