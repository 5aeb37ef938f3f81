// Notices that the title screen and the app's return from the background share.
#pragma once

namespace Notices {

// What the reader has received at the passport service, when there is anything.
void ShowTesseraExchangePopup();

}  // namespace Notices
