// Popups that open both on the title screen and when the reader returns to the app.
#pragma once

namespace Notices {

// Shows the result of the reader's purchases in Tessera. Opens nothing if there are none.
void ShowTesseraExchangePopup();

}  // namespace Notices
