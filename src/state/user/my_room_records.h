// What the server tells of the reader's room, record by record.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// Something that the character says when touched.
struct CommentListDto : Json::Record {
    int commentId = Needed("comment_id");
    int faceType = Needed("face_type");
    std::string comment = Needed("comment");  // may hold "[USER_FIRST_NAME]" and "[USER_LAST_NAME]"
    std::string voiceFile = Needed("voice_file");
    std::string startTime = Needed("start_time");  // "22:00:00"; the seconds don't count
    std::string endTime = Needed("end_time");

    // `minute`: "09:30". Within a day both ends belong to the time, across midnight neither does.
    bool FitsAt(std::string_view minute) const;
};

struct CharaImageListDto : Json::Record {
    int faceType = Needed("face_type");
    std::string img = Needed("img");

    std::string Img() const { return MasterDao::SetPathUrl(img); }
};

struct BannerListDto : Json::Record {
    int bannerId = Needed("banner_id");
    std::string img = Needed("img");
    int type = Needed("type");  // what a tap does, as banners of the home number it, and with what
    std::string data = Needed("data");

    std::string ImgUrl() const { return MasterDao::SetPathUrl(img); }
};
