// Loads scenes. Only one scene exists at a time, built from the layout of the same name.
#pragma once

namespace Scenes {

// Replaces the scene at the end of this frame. All objects of the old scene are destroyed before those of the
// new one are created, except objects marked with SurviveScenes.
void Load(std::string name);
const std::string& Active();
bool IsChanging();

void ChangeIfRequested();  // called once per frame by Frames::Tick

}  // namespace Scenes
