#include "core/net/cairn_config.h"
#include "myroom/myroom.h"
#include "platform/at_start.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/upper_floors.h"
#include "state/user/my_room_dao.h"
#include "storydetail/storydetail.h"

void Room::ShowCharaList() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_CHARA_LIST); }
void Room::ShowCloset(int, TAB) { CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_CLOSET); }
void Room::ShowExchangeOffer(const ClosetItemDto& item, TAB, std::function<void()> closed) {
    StoryDetail::ShowExchange({.id = item.exchangeGetItemId}, std::move(closed));
}
void Room::ShowBonusChance(int) { CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_BONUS_CHANCE); }

static const AtStart bindings([] { upperFloors->MyRoomCharaId = [] { return MyRoom().charaId; }; });
