/*
 * Lets the reader pick a language from a pull-down list. Choose opens the popup and waits until it
 * closes; in the meantime OnCreate fills the list and OnChangePullDown applies each choice at once
 * through LanguageManager.
 */
#include "account/language/language_popup.h"

#include "account/language/texts.h"
#include "platform/scene/component_types.h"
#include "shell/language/language_manager.h"
#include "shell/language/translations.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

using LanguageManager::languageMap;

Task<> LanguagePopup::Choose() {
    const auto before = LanguageManager::CurrentLanguage();
    const CloseSignal closing;
    CommonPopupManager::ShowPopup("Prefabs/Popup/LanguagePopup", closing.AsCallback());
    co_await closing.Wait();
    // Only the languages before opening and after closing count, so switching away and back loads
    // nothing.
    if (LanguageManager::CurrentLanguage() != before)
        co_await MTranslateDao::Using(MTranslateDao::TYPE_TITLE_CAPTION);
}

void LanguagePopup::OnCreate() {
    std::vector<std::string> names;
    for (const auto& language : languageMap) names.emplace_back(language.name);
    languages->SetItems(names);
    const auto now =
        std::ranges::find(languageMap, LanguageManager::CurrentLanguage(), &LanguageManager::Language::code);
    if (now != std::end(languageMap))
        languages->Select(now->name);
    else
        SetText(languages->Host(), "Label", Message::LanguageDefault);
}

void LanguagePopup::OnChangePullDown() {
    // The list holds only names, so the way back to a code is by name. Names in languageMap must
    // differ, because the first match wins.
    const auto chosen =
        std::ranges::find(languageMap, languages->SelectedText(), &LanguageManager::Language::name);
    if (chosen != std::end(languageMap)) LanguageManager::SetCurrentLanguage(chosen->code);
}

static const auto type = ComponentType<LanguagePopup>("LanguagePopup")
                             .Field("languages", &LanguagePopup::languages)
                             .Method("OnChangePullDown", &LanguagePopup::OnChangePullDown);
