/*
 * Loads the characters from the server into the shared `roomCharas`, and marks one of them as
 * unlocked in memory without another call.
 */
#include "myroom/characters/my_room_chara_list_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

Task<bool> MyRoomCharaListDao::Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_CHARA_LIST);
    if (!data) co_return false;
    Json::LenientReader reply(*data, "characters");
    reply.Read("chara_list", roomCharas->charaList);
    reply.Nullable("myroom_key_count").Into(roomCharas->myroomKeyCount);
    co_return true;
}

// An ID that isn't in the list changes nothing.
void MyRoomCharaListDao::MarkUnlocked(int charaId) {
    const auto chara = std::ranges::find(charaList, charaId, &MyRoomCharaDto::charaId);
    if (chara != charaList.end()) chara->releaseFlag = 1;
}
