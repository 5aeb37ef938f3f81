// The characters whom the reader can meet today, from the home data.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// A daily character: one who gives a free chapter each day.
struct DailyFreeListDto : Json::Record {
    int dailyFreeId = Needed("m_daily_free_id");  // id of the character's offer
    std::string name = Needed("name");
    std::string imageFileName = Needed("image_file_name");
    bool isFirstFlag = Needed("is_first_flag");               // the reader hasn't met this character yet
    bool isCharaUpdateFlag = Needed("is_chara_update_flag");  // the character is new today

    std::string ImgUrl() const {
        return MasterDao::SetPathUrl(imageFileName, MasterDao::KEY::m_daily_free,
                                     MasterDao::SUB_KEY::image_file_name);
    }
};

// The next character whom the reader can meet.
struct NewDailyFreeInfoDto : Json::Record {
    int dailyFreeId = Needed("m_daily_free_id");
    bool isConfirmFlag = Optional("is_confirm_flag");  // ask the reader before today's character changes
};

struct DailyFreeDto : Json::Record {
    std::optional<NewDailyFreeInfoDto> newDailyFreeInfo = Nullable("new_daily_free_info");
    std::vector<DailyFreeListDto> dailyFreeList = Nullable("daily_free_list");
};
