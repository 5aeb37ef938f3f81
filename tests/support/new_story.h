// Adds a story to those that the reader has, like a reply after a purchase or for a present.
#pragma once

#include "state/user/user_dao.h"

inline void AddOwnedStory(int id) {
    UserDao::CheckCommonUserData({{"common_user_data", {{"purchase_gstory_list", Json::Array{id}}}}});
}
