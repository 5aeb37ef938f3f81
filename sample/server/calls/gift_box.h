// Presents that stay in a reader's gift box until they take them:
//
//     const Present present{.name = "100ポイント", .giver = "チャレンジ", .points = 100};
//     PutIntoGiftBox(request.user, request.now, present);
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct Present {
    std::string name, giver;                       // the present and who gives it, as texts for the reader
    int points = 0, hearts = 0, storyId = 0;       // any combination; storyId 0: no story
    int pointsIfOwned = 0;                         // given instead if the reader already owns the story
    std::string icon = "contents/gift/heart.png";  // path on the server
    std::chrono::days keptFor{90};
};

void PutIntoGiftBox(User& user, DateTime now, const Present& present);
bool IsInGiftBox(const User& user, int story, DateTime now);

}  // namespace Sample
