// Translations from the server into the reader's language. If there is none, the original text is used.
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
    int translationType = Needed("translation_type");  // what the text belongs to: MTranslateDao::TYPE_...
    int linkPrimaryId = Needed("link_primary_id");     // id of the title, story or character's comment
};

struct MTranslateDao {
    enum Type { TYPE_TITLE_CAPTION = 1, TYPE_GSTORY_CAPTION, TYPE_MYROOM_CHARA_COMMENT };

    // Loads the translations of a type, or only those that `which` names: {"id", story}. Loads nothing if the
    // reader's language is Japanese, or if they haven't chosen one.
    static Task<> Using(Type type, Fields which = {});

    static std::string TitleCaption(const MTitleDto& title);
    static Task<std::string> StoryCaption(int gstoryId, std::string original);
    const MTranslateDto* GetDtoByCommentId(int commentId) const;  // null if there is none

    // Translations from the last reply that contained any.
    std::vector<MTranslateDto> titleCaptionList, charaCommentList;
    std::optional<MTranslateDto> gstoryCaptionList;  // a story's caption, if the last call loaded one
};
inline RunState<MTranslateDao> translations;

namespace TranslationHelper {
// Returns the address of a script in the reader's language. `url`: the original, which is returned if there
// is no translation. Without `popup`, a failed call isn't reported, and the result is empty.
Task<std::string> GetTranslatedPath(std::string url, int titleId, int gstoryId, bool popup = true);
}  // namespace TranslationHelper
