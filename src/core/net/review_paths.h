// Paths of calls that only the pages of readers use. They stand beside api_paths.h.
#pragma once

namespace CairnConfig {

inline constexpr char API_REVIEW_USER_PAGE[] = "/api/review_user_page_api.php";

}  // namespace CairnConfig
