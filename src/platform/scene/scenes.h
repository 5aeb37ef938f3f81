// The scenes of the app: one is there at a time, made from the layout of its name.
#pragma once

namespace Scenes {

// Replaces the scene at the end of this frame. All objects of the old one have ended before the first of the
// new one is created; those that survive scenes stay.
void Load(std::string name);
const std::string& Active();
bool IsChanging();  // the current scene ends with this frame

void Change();  // the step of the frame

}  // namespace Scenes
