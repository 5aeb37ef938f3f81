// The call for a whole list, as the app and the sample server know it.
#pragma once

namespace CairnConfig {
inline constexpr char API_GET_SEEMORE_INFO[] = "/api/get_seemore_info_api.php";
}
