// Adds a story to the reader's stories, like the server's reply after a purchase.
#pragma once

#include "state/user/user_dao.h"

inline void AddOwnedStory(int id) {
    UserDao::CheckCommonUserData({{"common_user_data", {{"purchase_gstory_list", Json::Array{id}}}}});
}
