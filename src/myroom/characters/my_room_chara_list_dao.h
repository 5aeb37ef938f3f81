// Who could live in the reader's room, and with how many keys the reader can let them in.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"
#include "state/user/reader_state.h"

struct MyRoomCharaDto : Json::Record {
    int titleId = Needed("m_title_id");
    int charaId = Needed("m_chara_id");
    int getItemId = Needed("m_get_item_id");                   // as the key opens it
    int exchangeGetItemId = Needed("m_exchange_get_item_id");  // the key, for points
    int exchangeFlag = Needed("exchange_flag");                // 1: there is one
    int point = Needed("point");
    std::string imageFilePath = Needed("img");
    int releaseFlag = Needed("release_flag");  // 1: can live here
    int activeFlag = Needed("active_flag");    // 1: does
    int compelMessageFlag = Needed("compel_message_flag");
    std::string getDate = Needed("get_date");
    int sortNumber = Needed("sort_number");
    int isStoryFlag = Needed("is_story_flag");  // 1: there are stories that affection brings
    int level = Needed("level");
    int totalScore = Needed("total_score");
    int favoriteFlag = Needed("favorite_flag");

    std::string ImageFilePath() const { return MasterDao::SetPathUrl(imageFilePath); }
};

struct MyRoomCharaListDao {
    std::vector<MyRoomCharaDto> charaList;
    int myroomKeyCount = 0;

    // False after a failed call: the reader has been told why.
    static Task<bool> Using();
    void Release(int charaId);  // as the reader has, with a key or for points
};
inline ReaderState<MyRoomCharaListDao> roomCharas;  // what a reply leaves out is as it was
