/*
 * Fetches translated texts and script addresses from the server, and falls back to the original
 * where there is none. Using fills the shared `translations`, one list or caption per kind of
 * text, and the lookups read from there without a call of their own; StoryCaption does both in one
 * step. GetTranslatedPath stores nothing and asks the server at each call.
 */
#include "shell/language/translations.h"

#include "shell/calls/common_web_request.h"
#include "shell/language/language_manager.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"

using LanguageManager::LanguageCode;

namespace {

const MTranslateDto* Find(const std::vector<MTranslateDto>& list, int id) {
    const auto found = std::ranges::find(list, id, &MTranslateDto::linkPrimaryId);
    return found == list.end() ? nullptr : &*found;
}

// Returns the server's name for the language. Null if the original script is used: for English, or if the
// reader hasn't chosen a language.
const char* ScriptLanguage() {
    // Differs from IsDefault: Japanese readers see captions untranslated but need a translated
    // script, while English readers need translated captions and get the script as it is.
    switch (LanguageManager::CurrentLanguage()) {
        case LanguageCode::fr:
            return "fr";
        case LanguageCode::de:
            return "de";
        case LanguageCode::jp:
            return "jp";
        default:
            return nullptr;
    }
}

}  // namespace

Task<> MTranslateDao::Using(Type type, Fields which) {
    // Cleared before the early returns, so that StoryCaption falls back to the original after a
    // failed call or in a default language, instead of showing the caption of the story before.
    translations->gstoryCaptionList = std::nullopt;
    if (LanguageManager::IsDefault()) co_return;
    Json::Object fields = which.Take();
    fields["language_code"] = static_cast<int>(LanguageManager::CurrentLanguage());
    fields["translation_type"] = static_cast<int>(type);
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_TRANSLATION, fields);
    if (!data) co_return;
    Json::Reader reply(*data, "translations");
    using enum Json::Rule;
    reply.Nullable("title_caption", IfFits | AtLeastOne).Into(translations->titleCaptionList);
    reply.Nullable("gstory_caption", IfFits).Into(translations->gstoryCaptionList);
    reply.Nullable("myroom_chara_comment", IfFits | AtLeastOne).Into(translations->charaCommentList);
    if (!reply.Ok()) co_await CommonPopupManager::Tell(Message::DataUnreadable);
}

std::string MTranslateDao::TitleCaption(const MTitleDto& title) {
    // The list outlives a change of language, so a reader who goes back to Japanese would still
    // get translated captions without this check.
    const auto* translated =
        LanguageManager::IsDefault() ? nullptr : Find(translations->titleCaptionList, title.titleId);
    return translated ? translated->word : title.caption;
}

Task<std::string> MTranslateDao::StoryCaption(int gstoryId, std::string original) {
    co_await Using(TYPE_GSTORY_CAPTION, {{"id", gstoryId}});
    co_return translations->gstoryCaptionList ? translations->gstoryCaptionList->word : original;
}

const MTranslateDto* MTranslateDao::GetDtoByCommentId(int commentId) const {
    return Find(charaCommentList, commentId);
}

Task<std::string> TranslationHelper::GetTranslatedPath(std::string url, int titleId, int gstoryId,
                                                       bool popup) {
    const char* language = ScriptLanguage();
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    if (!language || !title) co_return url;
    Fields fields{{"src_file_path", url},
                  {"lang", language},
                  {"contents", title->domainName},
                  {"gstory_id", std::to_string(gstoryId)}};
    const char* call = CairnConfig::API_GET_TRANSLATE_STORY;
    const Json::Tree data = co_await (popup ? CommonWebRequest::Api(call, std::move(fields))
                                            : CommonWebRequest::AsynchronousAPI(call, std::move(fields)));
    if (!data && !popup) co_return "";
    std::string domain, path;
    if (data) {
        Json::Reader reply(*data, "translated script");
        reply.Nullable("translated_domain").Into(domain);
        reply.Nullable("translated_file_path").Into(path);
    }
    // Both parts are needed, and they are joined as they come, with no slash added. After a failed
    // call with `popup`, both are still empty, so this returns `url`.
    co_return domain.empty() || path.empty() ? url : domain + path;
}
