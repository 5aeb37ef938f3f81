// The screen's orientation: portrait for the app, and landscape for most stories. Despite its name, it
// doesn't change how many pixels the screen has.
#pragma once

namespace SetResolution {

enum class Resolution { Portrait, LandScape_Left };

void Set(Resolution fixRes);
bool IsScreenPortrait();  // true if portrait format was set last, whatever the window's shape

// Turns the screen to landscape format, for scenes that always have it.
inline void ResetFirstLeftOrientation() { Set(Resolution::LandScape_Left); }

}  // namespace SetResolution
