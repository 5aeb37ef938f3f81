// Records for a small catalogue. A test sets only the fields that matter to it.
#pragma once

#include "state/master/master_dao.h"

namespace Catalogue {

inline Json::Object Join(Json::Object members, Json::Object otherwise) {
    for (auto& [key, value] : otherwise) members.emplace(key, std::move(value));
    return members;
}

inline Json::Object Title(int id, Json::Object members = {}) {
    Json::Object otherwise{
        {"tid", id}, {"dlgrid", 0}, {"common_flag", 0}, {"domain", fmt::format("title{}", id)}};
    for (const char* key :
         {"name", "kana", "img", "intro", "cptn", "release_date", "bg_color1", "bg_color2", "bg_color3",
          "bg_color4", "text_color1", "text_color2", "text_color3", "text_color4"})
        otherwise[key] = "";
    return Join(std::move(members), std::move(otherwise));
}
inline Json::Object Story(int id, int titleId, Json::Object members = {}) {
    return Join(std::move(members), {{"gsid", id}, {"tid", titleId}, {"geid", 1}});
}
inline Json::Object Chara(int id, int titleId) {
    return {{"cid", id},        {"tid", titleId},   {"name", ""}, {"img", ""},
            {"intro_img1", ""}, {"intro_img2", ""}, {"secret", 0}};
}

// Passes the data to the app. Returns true if a part of it is invalid.
inline bool Load(Json::Object masterData) {
    return MasterDao::CheckCommonMasterData({{"common_master_data", std::move(masterData)}});
}

// Hides the story from lists until the reader buys it.
inline void Hide(int story) {
    MGstoryDto hidden = *MasterDao::MGstoryDao()->GetDto(story);
    hidden.storyType = MGstoryDao::TYPE_CAPITALIZATION;
    MGstoryDao::Singleton().setList({std::make_shared<MGstoryDto>(hidden)});
}

}  // namespace Catalogue
