// Notices for the birthday of a member: one on the day, one a week before.
#pragma once

// Schedules them for the next birthday, or cancels them.
void SetBirthdayPush();
