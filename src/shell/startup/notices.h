// Popups that open both on the title screen and when the reader returns to the app.
#pragma once

namespace Notices {

// Shows what the reader has received through their passport account, if there is anything.
void ShowTesseraExchangePopup();

}  // namespace Notices
