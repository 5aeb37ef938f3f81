// The way of the app's window before those of other apps.
#pragma once

namespace Window {

void ComeForward();  // from any thread, and also when it is minimised

}  // namespace Window
