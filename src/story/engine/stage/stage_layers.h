// The stage's layers and the panels on them, from back to front.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/object.h"

namespace ScriptEngine {

// The stage's layers. Each layer with panels has its own camera, with this value as its depth. The stage's
// touch area is on `Overlay`.
enum class CameraLayer {
    Back = 10,        // the background
    BackEffect = 11,  // particles behind the characters
    Main = 20,        // the characters
    Front = 30,       // pictures in front of the characters
    MainEffect = 31,  // particles in front of the characters
    Overlay = 40,     // transitions, flashes and the spinner
    UI = 50,          // the views in the scene's layout, such as the text box
    Debug = 100       // the panel for developers
};
BOOST_DESCRIBE_ENUM(CameraLayer, Back, BackEffect, Main, Front, MainEffect, Overlay, UI, Debug)

// A panel of the stage: a group of objects on one layer, such as the pictures of the characters.
struct PanelInfo {
    CameraLayer Layer;
    std::string_view PanelName;
    void (*OnSetupPanel)(Object& panel);  // adds the panel's objects; null if it stays empty
};

std::span<const PanelInfo> StagePanels();

// Returns the value's name in lower case. This is how the stage's objects are named: each after its layer,
// sound channel or effect.
template <class Name>
std::string LowerCaseName(Name value) {
    std::string name(::EnumName(value));
    for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return name;
}

}  // namespace ScriptEngine
