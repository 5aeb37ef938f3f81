// The path of the call that only the developers' tools use. It stands beside api_paths.h.
#pragma once

namespace CairnConfig {

inline constexpr char API_DEBUG_BUTTON[] = "/api/debug_button_api.php";

}  // namespace CairnConfig
