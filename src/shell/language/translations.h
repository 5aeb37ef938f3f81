// What the server says in the reader's language. Where it has nothing, the original stands.
//
//     SetText(row, "Caption", MTranslateDao::TitleCaption(*title));
#pragma once

#include "core/json/record.h"
#include "platform/run_state.h"
#include "platform/scene/task.h"
#include "shell/calls/fields.h"

struct MTitleDto;

struct MTranslateDto : Json::Record {
    int translateId = Needed("m_translate_id");
    int languageCode = Needed("language_code");
    std::string word = Needed("word");
    int translationType = Needed("translation_type");
    int linkPrimaryId = Needed("link_primary_id");  // of the title, the story or the comment
};

struct MTranslateDao {
    enum Type { TYPE_TITLE_CAPTION = 1, TYPE_GSTORY_CAPTION, TYPE_MYROOM_CHARA_COMMENT };

    // Those of a type, and of what `which` names: {"id", story}. Nothing is asked in the language of the app.
    static Task<> Using(Type type, Fields which = {});

    static std::string TitleCaption(const MTitleDto& title);
    static Task<std::string> StoryCaption(int gstoryId, std::string original);  // asks for it
    const MTranslateDto* GetDtoByCommentId(int commentId) const;                // null: there is none

    std::vector<MTranslateDto> titleCaptionList, charaCommentList;  // of the last replies that had any
    std::optional<MTranslateDto> gstoryCaptionList;                 // of the last request
};
inline RunState<MTranslateDao> translations;

namespace TranslationHelper {
// Where the server has a script in the reader's language. `url`: where the original is. Without `popup`, a
// call that fails isn't told, and the answer is empty.
Task<std::string> GetTranslatedPath(std::string url, int titleId, int gstoryId, bool popup = true);
}  // namespace TranslationHelper
