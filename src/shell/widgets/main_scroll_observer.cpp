#include "shell/widgets/main_scroll_observer.h"

namespace {
constexpr float kNear = 0.5f;  // units; a list that is this close to its end counts as at its end
}  // namespace

void MainScrollObserver::OnCreate() {
    GetOrAdd<ScrollView>()->dragStarted.Add(this, [this] { wasDragged_ = true; });
}

void MainScrollObserver::Reset() {
    wasDragged_ = false;
    dragvalueCount_ = 0;
}

void MainScrollObserver::OnUpdate() {
    if (!wasDragged_) return;
    const auto& list = *Get<ScrollView>();
    if (list.Offset() < list.MaxOffset() - kNear || ++dragvalueCount_ <= frames) return;
    Reset();
    OnScrollDown.Fire();
}
