#include "reader/page/story_list.h"

#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/button.h"

namespace {

constexpr float kAnswerHeight = 60;
constexpr float kAnswerGap = 12;
constexpr float kArrived = 2;  // units from the end

}  // namespace

Object& StoryList::Add(const std::string& layout) {
    Object* entry = Layout::Load(layout)->Instantiate(&view->Host());
    entry->SetName(fmt::format("line_{}", _count++));
    entry->SetPosition(entry->Position().x, _Y);
    return *entry;
}

void StoryList::Complete() const { view->ContentChanged(); }

void StoryList::Clear() {
    for (Object* entry : view->Host().Children()) entry->DestroyNow();
    _ChoiceObjects.clear();
    _Y = 0;
    _count = 0;
    view->ResetPosition();
}

void StoryList::Ask(const std::shared_ptr<ScriptEngine::ArticleSelector>& selector,
                    ScriptEngine::SelectChoiceHandler choose) {
    if (IsAsking()) return;
    _OnSelectChoice = std::move(choose);
    question_ = _Y;
    Take(kAnswerGap);
    for (int i = 0; i < static_cast<int>(selector->Units.size()); ++i) {
        const auto choice = selector->GetChoice(i);
        if (!choice) continue;
        Object& button = Add(answer);
        button.First<Label>()->SetText(choice->Text.value_or(""));
        button.Get<Button>()->tap.Add(this, [this, i] { Choose(i); });
        Take(kAnswerHeight + kAnswerGap);
        _ChoiceObjects.emplace_back(&button);
    }
    Complete();
}

// What follows takes the place of the answers.
void StoryList::Choose(int index) {
    for (const Ref<Object>& button : std::exchange(_ChoiceObjects, {})) {
        button->SetShown(false);
        button->Destroy();
    }
    _Y = question_;
    const auto choose = std::exchange(_OnSelectChoice, nullptr);
    choose(index);
}

void StoryList::SetScrolling(bool mayScroll) const { view->SetEnabled(mayScroll); }

bool StoryList::IsAtEnd() const { return view->Offset() >= view->LastOffset() - kArrived; }

Object* StoryList::Middle() const {
    const auto* panel = view->Get<Panel>();
    const float middle = panel->ClipCenter().y + panel->ClipOffset().y;
    const auto& entries = view->Host().ChildList();  // from above to below
    const auto next =
        std::ranges::find_if(entries, [middle](const auto& entry) { return entry->Position().y <= middle; });
    if (entries.empty()) return nullptr;
    return next == entries.begin() ? next->get() : std::prev(next)->get();
}

static const auto type =
    ComponentType<StoryList>("StoryList").Field("view", &StoryList::view).Field("answer", &StoryList::answer);
