/*
 * Remembers the orientation set last and turns the window to it.
 */
#include "shell/scenes/set_resolution.h"

#include "platform/run_state.h"
#include "platform/window.h"

namespace {
RunState<SetResolution::Resolution> DeviceOrientation;
}

void SetResolution::Set(Resolution fixRes) {
    // Stored first, because IsScreenPortrait reads it in the next statement.
    DeviceOrientation = fixRes;
    Window::SetOrientation(IsScreenPortrait() ? Window::Orientation::Portrait
                                              : Window::Orientation::Landscape);
}

bool SetResolution::IsScreenPortrait() { return *DeviceOrientation == Resolution::Portrait; }
