// What a frame costs.
#include <benchmark/benchmark.h>

#include "platform/scene/frames.h"
#include "platform/ui/ui.h"
#include "platform/window.h"

namespace {

// Compares frames in which 300 widgets change, with and without drawing, to frames in which
// nothing changes or many tasks wait. Rows sets up the window and its widgets and has them drawn
// once, so the loops start from a finished layout. Its destructor ends the run, which the
// benchmark without Rows does itself.
constexpr int kWidgets = 300;

// Rows of a frame, an icon and a text, as lists have them.
class Rows {
public:
    explicit Rows(int count) {
        Window::OpenInMemory({960, 1708});
        Object* root = Object::Create("UIRoot");
        root->Add<UIRoot>();
        Object::Create("MainCamera", root)->Add<Camera>();
        for (int i = 0; i < count; ++i) {
            Object* object = Object::Create(fmt::format("Row{}", i), root);
            // Three columns at -150, 0 and 150, each widget 2.7 units from the one before, from
            // -400 to about 407.
            object->SetPosition(static_cast<float>(i % 3) * 150 - 150, static_cast<float>(i) * 2.7f - 400);
            widgets_.push_back(AddWidget(*object, i));
        }
        Frames::Tick();
        Window::Picture();
    }
    ~Rows() { Frames::EndRun(); }

    void Move() {
        // The first move goes left and the second right, so the widgets change in each frame but
        // do not drift away.
        const float way = ++moves_ % 2 == 0 ? 1 : -1;
        for (Widget* widget : widgets_) {
            const Vec3& place = widget->Host().Position();
            widget->Host().SetPosition(place.x + way, place.y);
        }
    }

private:
    static Widget* AddWidget(Object& object, int number) {
        // The remainder chooses the kind: 0 a card, 1 a heart, 2 a text. Of 300 widgets, 100 are
        // of each kind.
        if (number % 3 == 2) {
            auto* label = object.Add<Label>();
            label->SetText("今夜のおすすめ");
            label->SetFontSize(14);
            return label;
        }
        auto* sprite = object.Add<Sprite>();
        sprite->SetName(number % 3 == 0 ? "card" : "heart");
        sprite->SetSize(number % 3 == 0 ? Vec2(140, 40) : Vec2(24, 24));
        return sprite;
    }

    // Not owned: the widgets belong to their objects, and the pointers are used only until the run
    // ends.
    std::vector<Widget*> widgets_;
    int moves_ = 0;
};

void FrameWithAllWidgetsChanging(benchmark::State& state) {
    Rows rows(kWidgets);
    for (auto _ : state) {
        rows.Move();
        Frames::Tick();
    }
}
BENCHMARK(FrameWithAllWidgetsChanging)->Unit(benchmark::kMicrosecond);

void FrameWithAllWidgetsChangingDrawnInMemory(benchmark::State& state) {
    Rows rows(kWidgets);
    for (auto _ : state) {
        rows.Move();
        Frames::Tick();
        // Adds the drawing to the same work as above, so the difference between the two results is
        // its cost.
        benchmark::DoNotOptimize(Window::Picture());
    }
}
BENCHMARK(FrameWithAllWidgetsChangingDrawnInMemory)->Unit(benchmark::kMicrosecond);

void FrameWithNoWidgetChanging(benchmark::State& state) {
    const Rows rows(kWidgets);
    for (auto _ : state) Frames::Tick();
}
BENCHMARK(FrameWithNoWidgetChanging)->Unit(benchmark::kMicrosecond);

// Waits for about 30 years, so no task resumes while frames are measured.
Task<> WaitLong() { co_await Seconds{1e9f}; }

// Has nothing of its own; it is there to start the tasks on.
class Idler : public Component {};

void FrameWithTasksWaiting(benchmark::State& state) {
    auto* idler = Object::Create("idler")->Add<Idler>();
    // The tasks are started before the loop, so only the cost of keeping 10,000 of them waiting is
    // measured.
    for (int i = 0; i < 10'000; ++i) idler->Start(WaitLong());
    for (auto _ : state) Frames::Tick();
    Frames::EndRun();
}
BENCHMARK(FrameWithTasksWaiting)->Unit(benchmark::kMicrosecond);

}  // namespace
