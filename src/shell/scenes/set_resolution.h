// Which way the screen is held: upright for the app, on its side for most stories.
#pragma once

class SetResolution {
public:
    enum class Resolution { Portrait, LandScape_Left };

    static void Set(Resolution fixRes);
    static bool IsScreenPortrait();  // what was set last, whatever shape the window has

    // For the scenes that are always on their side.
    static void ResetFirstLeftOrientation() { Set(Resolution::LandScape_Left); }
    static void SettingFirstLeftOrientation() {}
};
