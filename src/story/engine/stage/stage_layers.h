// The stage's layers, from the back to the front.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/object.h"
#include "story/model/units/enumerations.h"

namespace ScriptEngine {

// Each has a camera of its own; the value is the camera's depth. Views and touches are on `Overlay`.
enum class CameraLayer {
    Back = 10,
    BackEffect = 11,
    Main = 20,
    Front = 30,
    MainEffect = 31,
    Overlay = 40,
    UI = 50,
    Debug = 100
};
BOOST_DESCRIBE_ENUM(CameraLayer, Back, BackEffect, Main, Front, MainEffect, Overlay, UI, Debug)

// A panel of a layer, and what fills it.
struct PanelInfo {
    CameraLayer Layer;
    std::string PanelName;
    std::function<void(Object& panel)> OnSetupPanel;
};

}  // namespace ScriptEngine
