// The calls of the bundles.
#pragma once

namespace CairnConfig {
inline constexpr char API_GET_BUNDLE_DETAIL[] = "/api/bundle_detail_api.php";
}  // namespace CairnConfig
