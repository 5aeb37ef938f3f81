// Loads scenes. Only one scene exists at a time, built from the layout of the same name.
#pragma once

namespace Scenes {

// Replaces the scene at the end of this frame. All objects of the old scene are destroyed before those of the
// new one are created, except objects marked with SurviveScenes.
void Load(std::string name);
const std::string& Active();  // name of the current scene
bool IsChanging();            // true if the scene is replaced at the end of this frame

void ChangeIfRequested();  // replaces the scene if Load was called; called once per frame by Frames::Tick

}  // namespace Scenes
