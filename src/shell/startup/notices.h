// Popups that open both on the title screen and when the reader returns to the app.
#pragma once

namespace Notices {

// Shows the presents that the reader has received through Tessera, the passport account. Opens nothing if
// there are none.
void ShowTesseraExchangePopup();

}  // namespace Notices
