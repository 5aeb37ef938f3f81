// Records in the server's data of "my room".
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// One sentence that the character says when touched, not a list.
struct CommentListDto : Json::Record {
    int commentId = Needed("comment_id");
    int faceType = Needed("face_type");       // number of the facial expression
    std::string comment = Needed("comment");  // the sentence, with placeholders such as "[USER_FIRST_NAME]"
    std::string voiceFile = Needed("voice_file");
    // May be said from this time on: "22:00:00"; the seconds are ignored.
    std::string startTime = Needed("start_time");
    std::string endTime = Needed("end_time");

    // Whether the sentence may be said at this time, such as "09:30". The start and end minutes are included,
    // unless the period crosses midnight.
    bool CanBeSaidAt(std::string_view minute) const;
};

// One picture of the character, not a list. It shows one facial expression.
struct CharaImageListDto : Json::Record {
    int faceType = Needed("face_type");
    std::string img = Needed("img");

    std::string Img() const { return MasterDao::SetPathUrl(img); }
};

// One banner in "my room", not a list.
struct BannerListDto : Json::Record {
    int bannerId = Needed("banner_id");
    std::string img = Needed("img");
    // What a tap opens, such as a story or a web page: a BannerActions::Action.
    int type = Needed("type");
    std::string data = Needed("data");  // the action's argument: a name, an id or an address

    std::string ImgUrl() const { return MasterDao::SetPathUrl(img); }
};
