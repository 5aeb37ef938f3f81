// Brings the app's window in front of other windows.
#pragma once

namespace Window {

void ComeForward();  // from any thread; restores a minimised window

}  // namespace Window
