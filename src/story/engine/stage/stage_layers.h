// The stage's layers and the panels on them, from back to front.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/object.h"

namespace ScriptEngine {

// Each layer with panels has its own camera, with this value as its depth. The stage's touch area is on
// `Overlay`.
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

struct PanelInfo {
    CameraLayer Layer;
    std::string_view PanelName;
    void (*OnSetupPanel)(Object& panel);  // adds the panel's objects; null if it stays empty
};

std::span<const PanelInfo> StagePanels();

// The name of a stage object: its layer, channel or effect in lower case.
template <class Name>
std::string ObjectName(Name value) {
    std::string name(::EnumName(value));
    for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return name;
}

}  // namespace ScriptEngine
