#include "shell/tutorial/explain.h"

#include "platform/scene/layout.h"
#include "platform/ui/ui.h"

namespace {

// Units.
constexpr float kMargins = 40;
constexpr float kPoint = 12;     // of the balloon, beyond its text
constexpr float kDistance = 8;   // from its point to what is meant
constexpr float kLowest = -220;  // a target further down has the balloon above it

void Point(const Object& veil, const Tutorial::Step& step) {
    Object& balloon = *veil.Child("Balloon");
    Label& label = *balloon.Child("Label")->Get<Label>();
    if (step.text.starts_with('[')) label.SetColor(kWhite);  // it brings its own colours
    label.SetText(step.text);
    const float height = label.Size().y + kMargins;
    auto* back = balloon.Child("Back")->Get<Widget>();
    back->SetHeight(height);
    Vec3 place(0);
    bool isAbove = false;
    if (step.target) {
        place = glm::inverse(veil.World()) * glm::vec4(step.target->WorldPosition(), 1);
        const auto* widget = step.target->Get<Widget>();
        const float half = widget ? widget->Size().y / 2 : 0;
        isAbove = place.y < kLowest;
        const float away = half + kDistance + height / 2;
        place.y += isAbove ? away : -away;
    }
    balloon.SetPosition(0, place.y);
    balloon.Child("Back")->SetRotation({0, 0, isAbove ? 180 : 0});
    label.Host().SetPosition(0, isAbove ? kPoint / 2 : -kPoint / 2);
}

}  // namespace

Task<> Tutorial::Explain(Ref<Object> screen, std::vector<Step> steps) {
    const Ref<Object> veil = Layout::Load("Parts/TutorialVeil")->Instantiate(screen.Get());
    const auto taps = std::make_shared<std::size_t>(0);
    veil->Child("Background")->Get<Button>()->tap.Set([taps] { ++*taps; });
    for (std::size_t i = 0; i < steps.size(); ++i) {
        Point(*veil, steps[i]);
        while (veil && *taps <= i) co_await NextFrame{};
        if (!veil) co_return;
    }
    veil->Destroy();
}
