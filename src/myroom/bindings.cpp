/*
 * Lets the resident code ask for the ID of the room's character, read anew at each call.
 */
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "state/user/my_room_dao.h"

static const AtStart bindings([] { upperFloors->MyRoomCharaId = [] { return MyRoom().charaId; }; });
