// Brings the app's window in front of other windows.
#pragma once

namespace Window {

void BringToFront();  // from any thread; restores a minimised window

}  // namespace Window
