// The screen's format: portrait for the app, and landscape for most stories.
#pragma once

namespace SetResolution {

enum class Resolution { Portrait, LandScape_Left };

void Set(Resolution fixRes);  // changes the screen's format
bool IsScreenPortrait();      // true if portrait format was set last, whatever the window's shape

// For scenes that always have landscape format.
inline void ResetFirstLeftOrientation() { Set(Resolution::LandScape_Left); }

}  // namespace SetResolution
