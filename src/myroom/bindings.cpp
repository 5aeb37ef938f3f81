#include "myroom/myroom.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "state/user/my_room_dao.h"
#include "storydetail/storydetail.h"

void Room::ShowExchangeOffer(const ClosetItemDto& item, TAB, std::function<void()> closed) {
    StoryDetail::ShowExchange({.id = item.exchangeGetItemId}, std::move(closed));
}

static const AtStart bindings([] { upperFloors->MyRoomCharaId = [] { return MyRoom().charaId; }; });
