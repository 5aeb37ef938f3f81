// Notifications for a member's birthday: one on the day, and one a week before.
#pragma once

// Schedules them for the next birthday, or cancels them.
void SetBirthdayPush();
