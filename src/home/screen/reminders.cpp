/*
 * Goes through the beginner and comeback bonuses in the home's data and hands each push time to
 * Reserve, which schedules a notification or, for a time of 0, cancels the one with the same type
 * and series.
 */
#include "home/screen/reminders.h"

#include "shared/home/home_dao.h"
#include "shell/texts/message.h"
#include "state/user/local_push_helper.h"

namespace {

using namespace LocalPushHelper;

void Reserve(const char* message, int seconds, LOCALPUSH_TYPE type, int seriesId) {
    if (seconds != 0)
        ReserveLocalPush(message, seconds, type, seriesId);
    else
        CancelLocalPush(type, seriesId);
}

}  // namespace

void ReserveLoginReminders() {
    for (const BeginnerLoginBonusDto& bonus : HomeData().beginnerLoginBonusList) {
        const auto& series = bonus.bonusInfo;
        Reserve(Message::LocalPushRemindBeginnerBonus, series.remindPushTime, RemindBeginnerBonus,
                series.seriesId);
    }
    for (const ComeBackBonusDto& bonus : HomeData().comeBackBonusList) {
        const auto& series = bonus.bonusInfo;
        Reserve(Message::LocalPushComeBack, series.comebackPushTime, ComeBack, series.seriesId);
        // The two times are independent: with a comebackPushTime of 3600 and a remindPushTime of
        // 0, the first reminder is scheduled and the second cancelled.
        Reserve(Message::LocalPushRemindComeBack, series.remindPushTime, RemindComeBack, series.seriesId);
    }
}
