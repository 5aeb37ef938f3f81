// An item that readers can get in gacha events: a story, a picture, music, or something for a character's
// room.
#pragma once

#include "core/json/record.h"
#include "state/master/master_dao.h"

enum class GACHA_ITEM_TYPE {
    STORY = 1,
    ILLUST = 2,  // a picture
    BGM = 8,
    MYROOM_CHARA_DRESS = 16,
    MYROOM_CHARA_COMMENT_PACK = 17,  // new lines for a character in the room
    MYROOM_BG_IMAGE = 18,
};
enum class GACHA_RATE { NONE, NORMAL, RARE, SUPER_RARE };  // how rare an item is

struct GachaItem : Json::Record {
    std::string itemName = Optional("item_name").Or<std::string>(Optional("name"));
    std::string itemDetails = Optional("item_details");
    std::string itemImage = Optional("item_image");
    GACHA_RATE rate = Optional("rate");
    GACHA_ITEM_TYPE itemType = Optional("item_type");
    int mGstoryId = Optional("m_gstory_id");  // the story's ID, if the item is a story
    // Path of the picture or music that the reader gets.
    std::string downloadFileName = Optional("download_file_name");
    int releasCharaId = Optional("releas_chara_id");  // ID of the character whose room it is for
    bool myroomReleasFlag = Optional("myroom_releas_flag", AsFlag);  // the reader can visit the character

    // URL of the item's picture. Empty if there is none.
    std::string GetItemImageUrl() const {
        return itemType == GACHA_ITEM_TYPE::STORY ? StoryPicture(mGstoryId)
                                                  : MasterDao::SetPathUrl(itemImage);
    }
    // URL of the picture or music that the reader gets. For music, only a path on the content server, because
    // Album::PlayMusic expects that.
    std::string GetDownloadFileUrl() const {
        return itemType == GACHA_ITEM_TYPE::BGM ? downloadFileName : MasterDao::SetPathUrl(downloadFileName);
    }

    // URL of the story's picture. Empty if the catalogue doesn't have the story.
    static std::string StoryPicture(int gstoryId) {
        const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
        return story ? story->ImgUrl() : "";
    }
};

struct GachaItemProgress : Json::Record {
    int maxGetCount = Optional("max_get_count");  // number of items in the event
    int getCount = Optional("get_count");

    float CollectedShare() const {  // from 0 to 1
        return maxGetCount > 0 ? static_cast<float>(getCount) / static_cast<float>(maxGetCount) : 0;
    }
};
