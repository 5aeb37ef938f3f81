/*
 * Switches a label between the countdown of a break and the touches that are left.
 * SwitchLimitTimeLabel reads the state from MyRoom(), calls ShowBreak or ShowTouches, and keeps
 * the choice in isCountDownFlag_. OnUpdate then refreshes the time and switches again when the
 * break is over. Outside of a break nothing here watches the data, so code that changes it must
 * call SwitchLimitTimeLabel.
 */
#include "myroom/breaks/break_indicator.h"

#include "myroom/breaks/break_notice.h"
#include "myroom/texts.h"
#include "platform/scene/component_types.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "state/user/my_room_dao.h"

namespace {

constexpr float LABEL_TWEEN_SCALE_SMALL = 1.1f, LABEL_TWEEN_SCALE_LARGE = 1.5f;

// Starts enlarged and shrinks to normal size, so the label always ends unscaled.
void Pulse(Object& face, float scale) {
    TweenScale::Begin(face, Vec3(scale, scale, 1), Vec3(1), {.duration = 0.4f, .curve = Curve::EaseOut});
}

// A video helps only if both functions are on, videos are left, and a break is running.
bool CanBeShortened() {
    const FunctionDao& functions = FunctionDao::Singleton();
    return functions.isEnableReward() && functions.isEnableRewardCandy() &&
           MyRoom().rewardRemainingCount > 0 && MyRoom().IsOnBreak();
}

}  // namespace

void BreakIndicator::SwitchLimitTimeLabel(bool withEffect) {
    // Stored so that OnUpdate can notice when the break ends.
    isCountDownFlag_ = MyRoom().IsOnBreak();
    SetShown(Host(), "Time", isCountDownFlag_);
    SetShown(Host(), "Touch", !isCountDownFlag_);
    SetShown(Host(), "RewardIcon", CanBeShortened());
    isCountDownFlag_ ? ShowBreak(withEffect) : ShowTouches(withEffect);
    if (withEffect) changed.Fire();
}

void BreakIndicator::ShowBreak(bool withEffect) {
    ShowTime();
    BreakNotice::Schedule();
    if (withEffect) Pulse(*Host().Child("Time"), LABEL_TWEEN_SCALE_LARGE);
}

void BreakIndicator::ShowTouches(bool withEffect) {
    const MyRoomDao& room = MyRoom();
    SetText(Host(), "Touch/Label",
            fmt::format(Message::MyRoomKareTouchLabel,
                        room.IsAtHighestLevel() ? "-" : std::to_string(room.untilBreak)));
    BreakNotice::Cancel();
    if (!withEffect) return;
    // Fewer touches than the maximum mean that one has counted, which gets the small pulse. The
    // full number, as at the start of a new round, gets the large one.
    const bool hasTouched = room.untilBreak < room.untilBreakMax;
    Pulse(*Host().Child("Touch"), hasTouched ? LABEL_TWEEN_SCALE_SMALL : LABEL_TWEEN_SCALE_LARGE);
}

void BreakIndicator::ShowTime() {
    // The seconds are split into hours, minutes and seconds: 3725 gives 1, 62 % 60 = 2, and 5.
    const auto left = MyRoom().BreakLeft().count();
    SetText(Host(), "Time/TimeLabel",
            fmt::format(Message::UnlimitedTicketCountDown, left / 3600, left / 60 % 60, left % 60));
}

void BreakIndicator::OnUpdate() {
    if (!isCountDownFlag_) return;
    // The switch clears isCountDownFlag_, so the end of a break is handled once.
    MyRoom().IsOnBreak() ? ShowTime() : SwitchLimitTimeLabel(true);
}

static const auto type = ComponentType<BreakIndicator>("BreakIndicator");
