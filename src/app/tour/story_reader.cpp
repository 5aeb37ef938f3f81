#include "app/tour/story_reader.h"

#include "app/tour/finger.h"
#include "platform/draw/display.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/on_screen.h"
#include "reader/page/story_page.h"
#include "shell/texts/message.h"
#include "story/engine/views/game_dialog.h"
#include "story/engine/views/selector/gestures/drag_object.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/text_dialog.h"

namespace {

using ScriptEngine::NGameDialog;
using ScriptEngine::NSelectorController;
using ScriptEngine::NTextDialog;

constexpr std::array<std::string_view, 2> kGoOn{"YesButton", "NextButton"};
constexpr float kReading = 1;  // seconds before answering, because new answers ignore taps at first
// Seconds after a tap on an answer until the answers have disappeared, or a popup asks how to pay.
constexpr float kDeparture = 1.7f;

const StoryList* Page() {
    const auto* page = Object::FindFirst<StoryPage>();
    return page ? &*page->list : nullptr;
}

// Returns the buttons of a question. Empty until all of them are visible.
std::vector<Object*> ChoicesOf(const StoryList& page) {
    std::vector<Object*> choices;
    for (const Button* button : page.view->Host().All<Button>()) {
        if (!OnScreen::FindTapArea(button->Host())) return {};
        choices.push_back(&button->Host());
    }
    return choices;
}

std::vector<Object*> Choices() {
    if (const StoryList* page = Page()) return ChoicesOf(*page);
    const auto* selector = NSelectorController::Singleton();
    if (!selector) return {};
    std::vector<Object*> choices;
    for (const Button* button : selector->Host().All<Button>()) {
        if (button->IsEnabled() && OnScreen::FindTapArea(button->Host())) choices.push_back(&button->Host());
    }
    return choices;
}

// Returns "speaker: text", as in the text box.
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

bool CanContinueStory() {
    const auto* stage = NGameDialog::Singleton();
    return stage && OnScreen::FindTapArea(stage->Host());
}

bool IsInGame() {
    return std::ranges::any_of(std::array{"FindFriend(Clone)", "EvidenceList(Clone)"}, [](const char* game) {
        const Object* object = Object::Find(game);
        return object && object->IsActive();
    });
}

bool ContinueTutorial() {
    const Object* veil = Object::Find("TutorialVeil(Clone)");
    const Object* background = veil ? veil->Child("Background") : nullptr;
    return background && background->IsActive() && Finger::Tap(*background);
}

bool StoryReader::DoStep() {
    return ContinueTutorial() || DeclineOffer() || Answer() || AnswerByDragging() || TurnPage() ||
           ContinueStory();
}

bool StoryReader::DeclineOffer() {
    const Ref<const Object> panel = Object::Find("AllChoicePanel");
    if (!panel || !panel->IsActive()) return false;
    Finger::Wait(kReading);  // the panel may close in the meantime
    return isGoalReached_() || (panel && Finger::Tap(*panel->Child("PlayButton")));
}

bool StoryReader::Answer() {
    auto choices = Choices();
    if (choices.empty()) return false;
    Finger::WaitUntilStill(*choices.back());  // the answers slide in one after the other
    Finger::Wait(kReading);
    choices = Choices();
    if (choices.empty()) return false;
    if (isGoalReached_()) return true;
    const auto goesOn = [](const Object* choice) { return std::ranges::count(kGoOn, choice->Name()) > 0; };
    const auto yes = std::ranges::find_if(choices, goesOn);
    if (yes != choices.end()) return Finger::Tap(**yes);
    output_.SavePicture();
    const Object& choice = *Pick(choices);
    output_.AddLine("> " + TextOf(choice));
    isBeforeFirstText_ = true;
    Finger::Tap(choice);
    Finger::Wait(kDeparture);
    return true;
}

bool StoryReader::AnswerByDragging() {
    constexpr float kWay = 0.3f;  // length of the drag, as a share of the screen's height
    const auto* selector = NSelectorController::Singleton();
    std::vector<Object*> handles;
    if (selector)
        for (auto* handle : selector->Host().All<ScriptEngine::Selector::DragObject>())
            handles.push_back(&handle->Host());
    if (handles.empty()) return false;
    if (isGoalReached_()) return true;
    output_.SavePicture();
    isBeforeFirstText_ = true;
    const float way = kWay * static_cast<float>(Display::Size().height);
    if (const auto place = OnScreen::PlaceOf(*Pick(handles))) Finger::Drag(*place, {0, -way});
    Finger::Wait(kDeparture);
    return true;
}

Object* StoryReader::Pick(const std::vector<Object*>& choices) {
    const std::size_t wanted =
        answeredCount_ < answers_.size() ? static_cast<std::size_t>(answers_[answeredCount_]) : 1;
    ++answeredCount_;
    return choices[std::clamp<std::size_t>(wanted, 1, choices.size()) - 1];
}

// Scrolls novels and comics, and taps through chats and notices.
bool StoryReader::TurnPage() {
    constexpr float kWay = 0.3f;  // length of the drag, as a share of the screen's height
    const StoryList* page = Page();
    if (!page) return false;
    const auto isYes = [](std::string_view text) { return text == Message::Yes; };
    if (const Label* yes = OnScreen::FindLabel(isYes)) return Finger::Tap(yes->Host());
    const auto [width, height] = Display::Size();
    const Vec2 middle = Vec2(width, height) / 2.0f;
    if (!page->IsAsking()) Finger::Tap(middle);
    if (RecordLines()) return true;
    page = Page();
    if (page->IsAsking() && page->IsAtEnd()) return false;  // a touch would restart the delay of the answers
    Finger::Drag(middle, {0, kWay * static_cast<float>(height)});
    return RecordLines();
}

// Returns true if the page has changed or closed.
bool StoryReader::RecordLines() {
    if (const StoryList* page = Page()) Finger::WaitUntilStill(page->view->Host());
    const StoryList* page = Page();
    if (!page) return true;
    const std::vector<Object*> lines = page->view->Host().Children();
    const std::size_t before = std::exchange(linesRead_, lines.size());
    for (std::size_t line = before; line < lines.size(); ++line) output_.AddLine(TextOf(*lines[line]));
    const float offset = page->view->Offset();
    return std::exchange(pagePosition_, offset) != offset || lines.size() != before;
}

bool StoryReader::ContinueStory() {
    const auto* stage = NGameDialog::Singleton();
    const auto* selector = NSelectorController::Singleton();
    // Don't tap the stage while a question is open: after each touch, an answer that costs hearts ignores
    // taps for a second.
    const bool isAsked = selector && selector->IsShown();
    if (!stage || isAsked) return false;
    const bool isNew = RecordText();
    Finger::Tap(stage->Host());
    return isNew;
}

bool StoryReader::RecordText() {
    const auto* box = NTextDialog::Singleton();
    if (!box || !box->Host().IsActive()) return false;
    if (!box->IsFullTextShown()) {
        lastText_.clear();  // a text that is being typed is new, even if it is equal to the last one
        return false;
    }
    const std::string text = Shown(*box);
    if (text.empty() || text == lastText_) return false;
    output_.AddLine(text);
    if (std::exchange(isBeforeFirstText_, false)) output_.SavePicture();
    lastText_ = text;
    return true;
}
