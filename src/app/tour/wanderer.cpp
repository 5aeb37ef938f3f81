#include "app/tour/wanderer.h"

#include "app/tour/finger.h"
#include "app/tour/screen_text.h"
#include "app/tour/story_reader.h"
#include "app/tour/tour_timeout.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"
#include "platform/window.h"

namespace {

constexpr char kTap[] = "tap", kType[] = "type";
constexpr char kNeverTiring[] = "";
constexpr double kSeldom = 0.1;
// The weight of continuing a story. It doesn't decrease with each use, because a chapter needs many taps.
constexpr double kReading = 1;

constexpr const char* kTyped[] = {"さくら", "雨", "冬のお城で会いましょう", "1", "19900101", "a@b.jp"};

// Targets that differ only in a number are of the same kind, such as the chapters of a story.
std::string KindOf(const ScreenText::Target& target) {
    std::string kind = fmt::format("{} {} {}", Scenes::Active(), target.name, target.words);
    std::erase_if(kind, [](char letter) { return letter >= '0' && letter <= '9'; });
    return kind;
}

bool IsStillThere(const JourneyLine& line) {
    if (line.command == kType) return Keyboard::FieldArea().has_value();
    return line.command != kTap ||
           std::ssize(ScreenText::Find(line.words, ScreenText::PlaceFilter::Touchable)) >= line.matchNumber;
}

}  // namespace

std::vector<Wanderer::Choice> Wanderer::Choices() {
    std::vector<Choice> choices;
    for (const ScreenText::Target& target : ScreenText::Targets())
        choices.push_back(
            {{.command = kTap, .words = target.words, .matchNumber = target.matchNumber}, KindOf(target)});
    for (const char* way : {"up", "down", "left", "right"})
        choices.push_back({{.command = "drag", .words = way}, Scenes::Active() + way, kSeldom});
    choices.push_back({{.command = "back"}, Scenes::Active() + "back", kSeldom});
    if (CanContinueStory()) choices.push_back({{.command = "read"}, kNeverTiring, kReading});
    if (Keyboard::FieldArea()) {
        for (const char* text : kTyped) choices.push_back({{.command = kType, .words = text}, text});
    }
    return choices;
}

Wanderer::Choice Wanderer::Pick(const std::vector<Choice>& choices) {
    std::vector<double> weights;
    for (const Choice& choice : choices) {
        const double before = timesChosen_[choice.kind];
        weights.push_back(choice.weight / (1 + before * before));
    }
    return choices[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random_)];
}

JourneyLine Wanderer::NextStep() {
    constexpr float kLook = 1;                  // seconds after which the chosen step must still be possible
    constexpr std::chrono::seconds kChange{5};  // time for a page to close and the scene to accept touches
    if (Window::HasQuit() || !TourTimeout(kChange).WaitUntil(ScreenText::HasTargets))
        return {.command = "restart"};
    for (;;) {
        const Choice choice = Pick(Choices());
        Finger::Wait(kLook);
        // Something that disappears by itself may be missing when the same steps are repeated, so don't touch
        // it.
        if (!IsStillThere(choice.step)) continue;
        if (choice.kind != kNeverTiring) ++timesChosen_[choice.kind];
        return choice.step;
    }
}
