// Which way the screen is held: upright for the app, on its side for most stories.
#pragma once

namespace SetResolution {

enum class Resolution { Portrait, LandScape_Left };

void Set(Resolution fixRes);
bool IsScreenPortrait();  // what was set last, whatever shape the window has

// For the scenes that are always on their side.
inline void ResetFirstLeftOrientation() { Set(Resolution::LandScape_Left); }

}  // namespace SetResolution
