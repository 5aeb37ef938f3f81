// What a reply says when the reader has got a story: bought, or as a present.
#pragma once

#include "state/user/user_dao.h"

inline void GetStory(int id) {
    UserDao::CheckCommonUserData({{"common_user_data", {{"purchase_gstory_list", Json::Array{id}}}}});
}
