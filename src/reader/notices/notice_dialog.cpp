/*
 * Slides a notice in and puts it away. Open starts a task that moves it a little in each frame and
 * then runs the caller's task; Hide needs no task and takes effect at once.
 */
#include "reader/notices/notice_dialog.h"

namespace {

constexpr float kShare = 0.25f;  // the notice moves this share of the remaining way in each frame

}  // namespace

void NoticeDialog::Hide() {
    Host().SetPosition(Host().Position().x, HIDDEN_POSITION);
    Host().SetShown(false);
}

void NoticeDialog::Open(float place, Task<> then) {
    Host().SetShown(true);
    // A slide that is still running would go on setting the position against the new one.
    StopAllTasks();
    Start(Showing(place, std::move(then)));
}

Task<> NoticeDialog::Showing(float place, Task<> then) {
    const float x = Host().Position().x;
    // With 100 units to go, `left` is 100, 75, 56.25 and so on. It would never reach 0, so the
    // loop ends below one unit and the exact place is set afterwards.
    for (float left = place - Host().Position().y; std::abs(left) >= 1; left -= left * kShare) {
        Host().SetPosition(x, place - left);
        co_await NextFrame{};
    }
    Host().SetPosition(x, place);
    co_await std::move(then);
}
