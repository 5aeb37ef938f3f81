// Notices of the device that ask the reader to come back for the presents of each day.
#pragma once

void ReserveLoginReminders();  // as the home data say; earlier ones are taken back
