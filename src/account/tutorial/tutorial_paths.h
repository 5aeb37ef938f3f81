// What only the introduction pages need.
#pragma once

namespace CairnConfig {
inline constexpr char API_GET_TUTORIAL_INTRODUCTION[] = "/api/get_tutorial_introduction_api.php";
inline constexpr char PANEL_TUTORIAL_INTRO[] = "Prefabs/Panel/Tutorial/TutorialIntroPanel";
}  // namespace CairnConfig
