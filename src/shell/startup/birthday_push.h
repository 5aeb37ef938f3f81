// Notifications for a member's birthday: one on the day, and one a week before.
#pragma once

// Schedules the notifications for the next birthday, or cancels them if there should be none.
void SetBirthdayPush();
