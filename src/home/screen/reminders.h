// Notifications of the device that remind the reader of the presents of each day.
#pragma once

void ReserveLoginReminders();  // schedules the reminders in the home's data, and cancels outdated ones
