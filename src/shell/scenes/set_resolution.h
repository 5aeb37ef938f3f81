// The screen's format: portrait for the app, and landscape for most stories.
#pragma once

namespace SetResolution {

enum class Resolution { Portrait, LandScape_Left };

void Set(Resolution fixRes);  // changes the screen's format
bool IsScreenPortrait();      // true if portrait format was set last, whatever the window's shape

// Switches to landscape format, for scenes that always have it.
inline void ResetFirstLeftOrientation() { Set(Resolution::LandScape_Left); }

}  // namespace SetResolution
