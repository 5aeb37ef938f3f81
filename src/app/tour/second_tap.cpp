#include "app/tour/second_tap.h"

#include "app/tour/finger.h"
#include "app/tour/words.h"
#include "platform/ui/to_be_read.h"
#include "platform/ui/ui.h"
#include "shell/scenes/story_scenes.h"

SecondTap::SecondTap() {
    for (const Object* root : ObjectLife::Roots())
        for (const ToBeRead* each : root->All<ToBeRead>()) known_.emplace_back(&each->Host());
}

std::string SecondTap::At(Vec2 place) const {
    const TouchArea* area = Touches::FindArea(place);
    const auto* question = area ? area->Host().Nearest<ToBeRead>() : nullptr;
    const bool isNew = question && Words::Responds(area->Host()) &&
                       std::ranges::count(known_, Ref<Object>(&question->Host())) == 0;
    // In a story all that comes up is a question, but for its notices.
    const bool isAnswer = isNew && (area->Get<Answers>() || (StoryScenes::IsOpen() && !area->Get<Closes>()));
    const std::string answer = isAnswer ? fmt::format("the second tap answers {} of {}", area->Host().Name(),
                                                      question->Host().Name())
                                        : "";
    bool counts = false;
    const int listener = Touches::Handlers().Add([&counts](const Touch& touch) {
        counts = counts || (touch.phase == Touch::Phase::Ended && touch.mayTap);
    });
    Finger::Tap(place);
    Touches::Handlers().Remove(listener);
    return counts ? answer : "";
}
