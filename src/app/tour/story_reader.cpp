#include "app/tour/story_reader.h"

#include "app/tour/finger.h"
#include "platform/draw/display.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/sight.h"
#include "story/engine/views/game_dialog.h"
#include "story/engine/views/selector/gestures/drag_object.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/text_dialog.h"

namespace {

using ScriptEngine::NGameDialog;
using ScriptEngine::NSelectorController;
using ScriptEngine::NTextDialog;

constexpr char kYes[] = "YesButton";
constexpr float kDeparture =
    1.7f;  // seconds until choices are gone, or a question about one of them is there

std::vector<Object*> Choices() {
    const auto* selector = NSelectorController::Singleton();
    if (!selector) return {};
    std::vector<Object*> choices;
    for (const Button* button : selector->Host().All<Button>()) {
        if (button->IsEnabled() && Sight::AreaOf(button->Host())) choices.push_back(&button->Host());
    }
    return choices;
}

// "speaker: text", as it stands in the box.
std::string Shown(const NTextDialog& box) {
    const std::string text = TextOf(box.GridText->Host());
    const bool isNamed = box.LabelName && box.LabelName->ShownAlpha() > 0 && !box.LabelName->Text().empty();
    return isNamed ? fmt::format("{}: {}", box.LabelName->Text(), text) : text;
}

}  // namespace

std::string TextOf(const Object& object) {
    std::string text;
    for (const Label* label : object.All<Label>()) text += label->Text();
    return text;
}

const Object* FindTextInBox() {
    const auto* box = NTextDialog::Singleton();
    return box && box->Host().IsActive() && box->IsFullTextShown() ? &box->GridText->Host() : nullptr;
}

bool CanReadOn() {
    const auto* stage = NGameDialog::Singleton();
    return stage && Sight::AreaOf(stage->Host());
}

bool TapExplanation() {
    const Object* veil = Object::Find("TutorialVeil(Clone)");
    const Object* background = veil ? veil->Child("Background") : nullptr;
    return background && background->IsActive() && Finger::Tap(*background);
}

bool StoryReader::Act() { return TapExplanation() || Answer() || Pull() || ReadOn(); }

bool StoryReader::Answer() {
    auto choices = Choices();
    if (choices.empty()) return false;
    Finger::RestUntilStill(*choices.back());  // they slide in one after the other
    choices = Choices();
    if (choices.empty()) return false;
    if (isThere_()) return true;
    const auto yes = std::ranges::find(choices, kYes, &Object::Name);
    if (yes != choices.end()) return Finger::Tap(**yes);
    notes_.Picture();
    const Object& choice = *Pick(choices);
    notes_.Line("> " + TextOf(choice));
    isSceneNew_ = true;
    Finger::Tap(choice);
    Finger::Rest(kDeparture);
    return true;
}

// A question whose answers are dragged or thrown, and not tapped.
bool StoryReader::Pull() {
    constexpr float kWay = 0.3f;  // of the screen's height
    const auto* selector = NSelectorController::Singleton();
    std::vector<Object*> handles;
    if (selector)
        for (auto* handle : selector->Host().All<ScriptEngine::Selector::DragObject>())
            handles.push_back(&handle->Host());
    if (handles.empty()) return false;
    if (isThere_()) return true;
    notes_.Picture();
    isSceneNew_ = true;
    const float way = kWay * static_cast<float>(Display::Size().height);
    if (const auto place = Sight::PlaceOf(*Pick(handles))) Finger::Drag(*place, {0, -way});
    Finger::Rest(kDeparture);
    return true;
}

Object* StoryReader::Pick(const std::vector<Object*>& choices) {
    const std::size_t wanted = asked_ < answers_.size() ? static_cast<std::size_t>(answers_[asked_]) : 1;
    ++asked_;
    return choices[std::clamp<std::size_t>(wanted, 1, choices.size()) - 1];
}

bool StoryReader::ReadOn() {
    const auto* stage = NGameDialog::Singleton();
    if (!stage) return false;
    const bool isNew = NoteText();
    Finger::Tap(stage->Host());
    return isNew;
}

bool StoryReader::NoteText() {
    const auto* box = NTextDialog::Singleton();
    if (!box || !box->Host().IsActive()) return false;
    if (!box->IsFullTextShown()) {
        last_.clear();  // what is being typed is new, though it may read the same
        return false;
    }
    const std::string text = Shown(*box);
    if (text.empty() || text == last_) return false;
    notes_.Line(text);
    if (std::exchange(isSceneNew_, false)) notes_.Picture();
    last_ = text;
    return true;
}
