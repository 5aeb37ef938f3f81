/*
 * Show loads the screen and starts Play as a coroutine on its camera, which counts down, removes
 * the screen and reports the result.
 */
#include "app/sample_videos.h"

#include "platform/scene/layout.h"
#include "platform/ui/ui.h"

namespace {

constexpr int kSeconds = 3;

// `onEvent` is taken by value, because the coroutine outlives the call of Show.
Task<> Play(Object& screen, std::function<void(RewardedVideos::Event)> onEvent) {
    auto* left = screen.First<Label>();
    for (int seconds = kSeconds; seconds > 0; --seconds) {
        left->SetText(fmt::format("広告の見本です。あと{}秒", seconds));
        co_await Seconds{1};
    }
    screen.Destroy();
    onEvent(RewardedVideos::Event::Rewarded);
    onEvent(RewardedVideos::Event::Closed);
}

}  // namespace

void SampleVideos::Show(const std::string&, std::function<void(Event)> onEvent) {
    Object* screen = Layout::Load("Parts/SampleVideo")->Instantiate(&Object::FindFirst<UIRoot>()->Host());
    screen->Get<Camera>()->Start(Play(*screen, std::move(onEvent)));
}
