// The language in which the reader wants to read stories. The app itself is in Japanese.
#pragma once

namespace LanguageManager {

// Languages, with the server's numbers. `none`: the reader hasn't chosen a language yet.
enum class LanguageCode { none = -1, en, fr, de, jp };

struct Language {
    const char* name;
    LanguageCode code;
};
inline constexpr Language languageMap[] = {{"ENGLISH", LanguageCode::en},
                                           {"FRENCH", LanguageCode::fr},
                                           {"GERMAN", LanguageCode::de},
                                           {"JAPANESE", LanguageCode::jp}};

LanguageCode CurrentLanguage();
// Also deletes the downloaded stories, because they are in the old language.
void SetCurrentLanguage(LanguageCode code);
bool IsDefault();  // true if captions aren't translated: Japanese, or no language is chosen

}  // namespace LanguageManager
