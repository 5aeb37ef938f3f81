#include "reader/page/story_list.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/button.h"

namespace {

constexpr float kAnswerHeight = 60;  // units; long answers need more
constexpr float kAnswerMargins = 20;
constexpr float kArrived = 2;  // units; IsAtEnd() is true this close to the end

// Makes the button taller if the text is long. Returns the height.
float SetAnswer(const Object& button, const std::string& text) {
    Label& label = *button.First<Label>();
    label.SetText(text);
    const float height = std::max(kAnswerHeight, label.TextSize().y + kAnswerMargins);
    button.Get<Widget>()->SetHeight(height);
    label.Host().SetPosition(0, -height / 2);
    return height;
}

}  // namespace

Object& StoryList::Add(const std::string& layout) {
    Object* entry = Layout::Load(layout)->Instantiate(&view->Host());
    entry->SetName(fmt::format("line_{}", nextEntryNumber_++));
    entry->SetPosition(entry->Position().x, nextEntryY_);
    return *entry;
}

void StoryList::UpdateScrollRange() const { view->ContentChanged(); }

void StoryList::Clear() {
    view->Host().DestroyChildren();
    choiceObjects_.clear();
    nextEntryY_ = 0;
    nextEntryNumber_ = 0;
    view->ResetPosition();
}

void StoryList::Ask(const std::shared_ptr<ScriptEngine::ArticleSelector>& selector,
                    ScriptEngine::SelectChoiceHandler choose) {
    if (IsAsking()) return;
    onSelectChoice_ = std::move(choose);
    answersTop_ = nextEntryY_;
    for (int i = 0; i < static_cast<int>(selector->Units.size()); ++i) {
        const auto choice = selector->GetChoice(i);
        if (!choice) continue;
        AddSpace(answerGap);
        Object& button = Add(answerLayout);
        AddSpace(SetAnswer(button, choice->Text.value_or("")));
        button.Get<Button>()->tap.Add(this, [this, i] { Choose(i); });
        choiceObjects_.emplace_back(&button);
    }
    UpdateScrollRange();
}

void StoryList::Choose(int index) {
    for (const Ref<Object>& button : std::exchange(choiceObjects_, {})) {
        button->SetShown(false);
        button->Destroy();
    }
    const auto choose = std::exchange(onSelectChoice_, nullptr);
    if (keepsAnswerSpace) return choose(index);
    nextEntryY_ = answersTop_;
    const Ref self = this;
    choose(index);
    if (self) ReturnToQuestion();
}

// Scrolls back to the question, because the next entries begin there. The reader may have scrolled far down
// to the last answer.
void StoryList::ReturnToQuestion() const {
    UpdateScrollRange();
    // No entry was added, so the chapter is over. It ends when the list has scrolled to its end.
    if (nextEntryY_ == answersTop_) return ScrollToEnd();
    const float beyond = answersTop_ + answerGap - view->Get<Panel>()->ClipRegion()->Top();
    const float offset = std::min(view->Offset() - std::max(beyond, 0.0f), view->MaxOffset());
    if (offset < view->Offset()) view->MoveTo(offset);
}

void StoryList::SetScrolling(bool mayScroll) const { view->SetEnabled(mayScroll); }

bool StoryList::IsAtEnd() const { return view->Offset() >= view->MaxOffset() - kArrived; }

Object* StoryList::MiddleEntry() const {
    const auto* panel = view->Get<Panel>();
    const float middle = panel->ClipCenter().y + panel->ClipOffset().y;
    const auto& entries = view->Host().ChildList();  // from top to bottom
    const auto next =
        std::ranges::find_if(entries, [middle](const auto& entry) { return entry->Position().y <= middle; });
    if (entries.empty()) return nullptr;
    return next == entries.begin() ? next->get() : std::prev(next)->get();
}

static const auto type = ComponentType<StoryList>("StoryList")
                             .Field("view", &StoryList::view)
                             .Field("answer", &StoryList::answerLayout)
                             .Field("answerGap", &StoryList::answerGap)
                             .Field("keepsRoom", &StoryList::keepsAnswerSpace);
