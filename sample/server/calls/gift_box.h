// Presents that stay in a reader's gift box until they take them:
//
//     const Present present{.name = "100ポイント", .from = "チャレンジ", .points = 100};
//     PutIntoGiftBox(request.user, request.now, present);
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct Present {
    std::string name, from;
    int points = 0, hearts = 0, story = 0;  // any combination
    int worth = 0;                          // points instead of the story if the reader already owns it
    std::string icon = "contents/gift/heart.png";
    std::chrono::days keeps{90};
};

void PutIntoGiftBox(User& user, DateTime now, const Present& present);
bool IsInGiftBox(const User& user, int story, DateTime now);  // and hasn't expired

}  // namespace Sample
