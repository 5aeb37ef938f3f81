// The characters who could live in the reader's room, and the number of keys to unlock them.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"
#include "state/user/reader_state.h"

struct MyRoomCharaDto : Json::Record {
    int titleId = Needed("m_title_id");
    int charaId = Needed("m_chara_id");
    int getItemId = Needed("m_get_item_id");  // item ID of the character, sent to unlock them
    int exchangeGetItemId = Needed("m_exchange_get_item_id");  // ID for buying the character's key
    int exchangeFlag = Needed("exchange_flag");                // 1: the key can be bought
    int point = Needed("point");                               // price of the key, in points
    std::string imageFilePath = Needed("img");
    int releaseFlag = Needed("release_flag");               // 1: the character is unlocked
    int activeFlag = Needed("active_flag");                 // 1: the character lives in the room now
    int compelMessageFlag = Needed("compel_message_flag");  // 1: the character has a message for the reader
    std::string getDate = Needed("get_date");               // not used
    int sortNumber = Needed("sort_number");                 // place in the default order
    int isStoryFlag = Needed("is_story_flag");  // 1: affection unlocks stories with this character
    int level = Needed("level");                // level of the character's affection
    int totalScore = Needed("total_score");     // points of affection, over all levels
    int favoriteFlag = Needed("favorite_flag");

    std::string ImageFilePath() const { return MasterDao::SetPathUrl(imageFilePath); }  // URL of the picture
};

struct MyRoomCharaListDao {
    std::vector<MyRoomCharaDto> charaList;
    int myroomKeyCount = 0;

    // Loads the list into `roomCharas`. Fields that the reply omits keep their values. Returns false if the
    // call has failed; a popup has told the reader why.
    static Task<bool> Using();
    void MarkUnlocked(int charaId);
};
inline ReaderState<MyRoomCharaListDao> roomCharas;
