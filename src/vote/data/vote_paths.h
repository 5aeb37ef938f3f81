// The path of a call that only the votes make.
#pragma once

namespace CairnConfig {
inline constexpr char API_TUTORIAL_VOTE_REGIST[] = "/api/tutorial_vote_regist_api.php";
}
