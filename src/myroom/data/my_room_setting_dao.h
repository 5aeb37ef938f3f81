// Changes who lives in the reader's room, or the items in it:
//
//     if (co_await MyRoomSettingDao::Using({{"chara_id", id}})) …
#pragma once

#include "core/json/record.h"
#include "shell/calls/common_web_request.h"

namespace MyRoomSettingDao {

// Values of the field "setting_type". The field "setting_id" has the ID of the item to use. To change several
// items, send two lists of the same length.
enum Setting {
    CLOSET_ITEM_TYPE_DRESS = 1,
    CLOSET_ITEM_TYPE_COMMENT,
    CLOSET_ITEM_TYPE_BG,
    CLOSET_ITEM_TYPE_BGM
};

// Returns true if the server has accepted the change.
inline Task<bool> Using(Json::Object fields) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_SETTING, std::move(fields));
    int settingResult = 0;
    if (data) Json::Reader(*data, "room setting").Optional("setting_result").Into(settingResult);
    co_return settingResult == 1;
}

}  // namespace MyRoomSettingDao
