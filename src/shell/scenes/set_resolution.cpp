#include "shell/scenes/set_resolution.h"

#include "platform/run_state.h"
#include "platform/window.h"

namespace {
RunState<SetResolution::Resolution> DeviceOrientation;
}

void SetResolution::Set(Resolution fixRes) {
    DeviceOrientation = fixRes;
    Window::SetShape(IsScreenPortrait() ? Window::Shape::Portrait : Window::Shape::Landscape);
}

bool SetResolution::IsScreenPortrait() { return *DeviceOrientation == Resolution::Portrait; }
