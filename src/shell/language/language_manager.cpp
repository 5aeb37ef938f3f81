/*
 * Keeps the reader's choice as a number under one key in the preferences, and reads it from there
 * at each call, so no copy here can go stale.
 */
#include "shell/language/language_manager.h"

#include "core/storage/file_utility.h"
#include "platform/files/preferences.h"

namespace {
constexpr char LANGUAGE_CODE_KEY[] = "LANGUAGE_CODE";
}

LanguageManager::LanguageCode LanguageManager::CurrentLanguage() {
    return static_cast<LanguageCode>(
        Preferences::GetInt(LANGUAGE_CODE_KEY, static_cast<int>(LanguageCode::none)));
}

void LanguageManager::SetCurrentLanguage(LanguageCode code) {
    // Choosing the same language again must not cost the reader the downloaded stories.
    if (code == CurrentLanguage()) return;
    Preferences::Set(LANGUAGE_CODE_KEY, static_cast<int>(code));
    FileUtility::DeleteStories();
}

bool LanguageManager::IsDefault() {
    const LanguageCode code = CurrentLanguage();
    return code == LanguageCode::none || code == LanguageCode::jp;
}
