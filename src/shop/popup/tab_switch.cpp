/*
 * Lets the reader switch between lists that share one scroll view. Choose notes the target in
 * next_ and starts Change, which fades the old list out, loads the new one and fades it in. While
 * next_ is set, other choices are ignored, and OnDisable settles a change that was cut short.
 */
#include "shop/popup/tab_switch.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"

namespace {

constexpr float kSlide = 0.2f;  // seconds, for the bar's slide and the new list's fade

}  // namespace

void TabSwitch::AddTab(Tab tab) {
    // Each tab has its own allocation, so chosen_ and next_ stay valid when the vector grows.
    tabs_.push_back(std::make_unique<Tab>(std::move(tab)));
    const Tab& added = *tabs_.back();
    added.list->SetShown(false);
    added.button->Get<Button>()->tap.Add(this, [this, id = added.id] { Choose(id); });
}

std::optional<int> TabSwitch::Chosen() const { return chosen_ ? std::optional(chosen_->id) : std::nullopt; }

void TabSwitch::Choose(int id) {
    if (next_ || tabs_.empty()) return;
    const auto found = std::ranges::find_if(tabs_, [id](const auto& tab) { return tab->id == id; });
    const Tab* next = (found == tabs_.end() ? tabs_.front() : *found).get();
    if (next == chosen_) return;
    next_ = next;
    Start(Change(next));
}

Task<> TabSwitch::Change(const Tab* next) {
    Object& panel = scroll_->Host();
    Highlight(*next, true);
    const bool isFirst = !chosen_;
    if (isFirst) {
        bar_->SetPosition(next->button->Position());
    } else {
        Highlight(*chosen_, false);
        TweenPosition::Begin(*bar_, next->button->Position(), {.duration = kSlide, .curve = Curve::EaseOut});
        TweenAlpha::Begin(panel, 0, {.duration = kSlide / 2});
        co_await Seconds{kSlide / 2};
        chosen_->list->SetShown(false);
    }
    // The old list is already hidden and the new one not yet shown, so the reader never sees a
    // list being filled.
    if (next->load) co_await next->load();
    ShowList(*next);
    TweenAlpha::Begin(panel, 0, 1, {.duration = kSlide});
    co_await Seconds{kSlide};
    // Taps count again only from here: after 0.1 + 0.2 seconds plus the loading time, or 0.2 plus
    // loading for the first tab.
    next_ = nullptr;
}

void TabSwitch::ShowList(const Tab& next) {
    next.list->SetShown(true);
    next.list->Get<Arrangement>()->Reposition();
    scroll_->ResetPosition();
    chosen_ = &next;
}

void TabSwitch::Highlight(const Tab& tab, bool isChosen) const {
    for (TweenColor* color : tab.button->All<TweenColor>(SearchScope::All))
        isChosen ? color->PlayForward() : color->PlayBackward();
}

// Cancels a running change. The previous tab stays chosen, unless the new list is already visible.
void TabSwitch::OnDisable() {
    const Tab* next = std::exchange(next_, nullptr);
    if (!next || !scroll_ || !next->button) return;
    TweenAlpha::Set(scroll_->Host(), 1);
    // ShowList has already run, so only the fade had to be completed.
    if (next == chosen_) return;
    Highlight(*next, false);
    // The first tab was still loading. With nothing chosen, the next Choose starts afresh.
    if (!chosen_) return;
    Highlight(*chosen_, true);
    chosen_->list->SetShown(true);
    bar_->SetPosition(chosen_->button->Position());
}

static const auto type = ComponentType<TabSwitch>("TabSwitch").Field("bar", &TabSwitch::SetBar);
