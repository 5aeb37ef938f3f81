/*
 * Runs SetBirthdayPush at chosen dates and checks the delays of the notifications for the birthday
 * and for a week before it. On changes the user, schedules and returns a copy of delays_, which
 * the recorder fills. The map isn't emptied between calls, so a missing entry can also mean that
 * an older one was withdrawn.
 */
#include "shell/startup/birthday_push.h"

#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "state/user/user_dao.h"
#include "tests/support/data_run.h"
#include "tests/support/recorded_notifications.h"

namespace {

using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

constexpr int kBirthday = 100000002, kWeekBefore = 200000003, kDay = 86400;

class BirthdayNotificationTest : public DataRun {
protected:
    BirthdayNotificationTest() {
        SetService<Notifications>(std::make_unique<RecordedNotifications>(delays_));
        EditUser().subscriptionContinuedMonths = 1;
    }
    std::map<int, int> On(const char* now, int birthDay) {
        EditUser().nowDateTime = now;
        EditUser().birthDay = birthDay;
        SetBirthdayPush();
        return delays_;
    }
    std::map<int, int> delays_;  // notification id -> seconds until it is shown
};

TEST_F(BirthdayNotificationTest, IsScheduledForTheNextBirthday) {
    const struct {
        const char* now;
        // birthDay is written as yyyymmdd, and days counts from now: from 1 February it is 10 days
        // to the 11th, and 27 to the 28th.
        int birthDay, days;
    } cases[] = {{"2023-02-01 00:00:00", 20000211, 10},
                 {"2023-02-01 00:00:00", 20000201, 365},  // the birthday is today, so next year's counts
                 {"2023-02-01 00:00:00", 20000131, 364},
                 {"2023-02-01 00:00:00", 20000229, 27}};  // this year has no 29 February
    for (const auto& each : cases) {
        EXPECT_THAT(On(each.now, each.birthDay),
                    UnorderedElementsAre(Pair(kBirthday, each.days * kDay),
                                         Pair(kWeekBefore, (each.days - 7) * kDay)))
            << each.birthDay;
    }
    // Two days less six hours are 172800 - 21600 = 151200 seconds.
    EXPECT_THAT(On("2023-02-01 06:00:00", 20000203),
                UnorderedElementsAre(Pair(kBirthday, 2 * kDay - 6 * 3600)))
        << "the notification for a week before is too late";
}

TEST_F(BirthdayNotificationTest, IsScheduledOncePerYear) {
    On("2023-02-01 00:00:00", 20000211);
    // This empties the recorder but not what the app has saved, so the next call must find the
    // year's notification there.
    delays_.clear();
    EXPECT_THAT(On("2023-02-11 00:00:00", 20000211), IsEmpty())
        << "this year's notification is already scheduled";
    EXPECT_THAT(On("2023-02-12 00:00:00", 20000211), testing::SizeIs(2))
        << "next year's birthday is scheduled";
    delays_.clear();
    EXPECT_THAT(On("2023-02-12 00:00:00", 20001399), IsEmpty()) << "the date is invalid";
    EXPECT_THAT(On("soon", 20000301), IsEmpty());
}

TEST_F(BirthdayNotificationTest, IsOnlyForMembers) {
    On("2023-02-01 00:00:00", 20000211);
    EditUser().subscriptionContinuedMonths = 0;
    // The first call recorded two notifications, so an empty map shows that they were withdrawn.
    EXPECT_THAT(On("2023-02-01 00:00:00", 20000211), IsEmpty());
    EXPECT_EQ(Tacet::TcPermanentData::GetData(PrefsDataKey::USER_BIRTHDAY_DATE_), "");
}

}  // namespace
