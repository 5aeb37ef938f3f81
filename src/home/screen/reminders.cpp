#include "home/screen/reminders.h"

#include "shared/home/home_dao.h"
#include "shell/texts/message.h"
#include "state/user/local_push_helper.h"

namespace {

// Of a notice, plus the number of the series of presents.
constexpr int kBeginnerTag = 20'000'000;
constexpr int kComeBackTag = 1'000'000;
constexpr int kComeBackRemindTag = 10'000'000;

void Reserve(const char* message, int seconds, int tag) {
    if (seconds != 0)
        LocalPushHelper::ReserveLocalPush(message, seconds, tag);
    else
        LocalPushHelper::CancelLocalPush(tag);
}

}  // namespace

void ReserveLoginReminders() {
    for (const BeginnerLoginBonusDto& bonus : HomeData().beginnerLoginBonusList) {
        const auto& series = bonus.bonusInfo;
        Reserve(Message::LocalPushRemindBeginnerBonus, series.remindPushTime, series.seriesId + kBeginnerTag);
    }
    for (const ComeBackBonusDto& bonus : HomeData().comeBackBonusList) {
        const auto& series = bonus.bonusInfo;
        Reserve(Message::LocalPushComeBack, series.comebackPushTime, series.seriesId + kComeBackTag);
        Reserve(Message::LocalPushRemindComeBack, series.remindPushTime,
                series.seriesId + kComeBackRemindTag);
    }
}
