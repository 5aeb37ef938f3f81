// The language in which the reader wants the stories. The app itself speaks Japanese.
#pragma once

namespace LanguageManager {

// As the server numbers them. None: the reader hasn't chosen yet.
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
// The scripts that the device keeps in the old one go.
void SetCurrentLanguage(LanguageCode code);
bool IsDefault();  // nothing has to be translated

}  // namespace LanguageManager
