// Presents that wait for a reader until they take them out of their gift box:
//
//     const Present present{.name = "100ポイント", .from = "チャレンジ", .points = 100};
//     PutIntoGiftBox(request.user, request.now, present);
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct Present {
    std::string name, from;
    int points = 0, hearts = 0, story = 0;  // any of them
    int worth = 0;                          // points for a reader who has the story by then
    std::string icon = "contents/gift/heart.png";
    std::chrono::days keeps{90};
};

void PutIntoGiftBox(User& user, DateTime now, const Present& present);
bool IsInGiftBox(const User& user, int story, DateTime now);  // and can still be taken out

}  // namespace Sample
