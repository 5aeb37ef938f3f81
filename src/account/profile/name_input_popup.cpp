/*
 * Takes the reader's family and given name, typed or picked at random, saves them and goes on to
 * the play scene. OnPressOkButton checks both names and starts SaveNameAndStart, which changes
 * User() only after the server has replied. The family name is in `firstNameInput` but is saved as
 * lastName, and the given name the other way round, so take care not to swap them.
 */
#include "account/profile/name_input_popup.h"

#include <random>

#include "account/profile/name_check.h"
#include "core/net/cairn_config.h"
#include "interfaces/story_end.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

namespace {

// Limits typing, the check and the hint's colour alike.
constexpr int MAX_CHAR_CAPITAL = 5;
// Family names, as they go into `firstNameInput`. The samples are checked like typed names, so
// each must pass checkName.
constexpr std::array sampleFirstNameList{"佐藤", "鈴木", "高橋", "田中", "伊藤",
                                         "渡辺", "山本", "中村", "小林", "加藤"};
constexpr std::array sampleLastNameList{"美咲", "さくら", "葵",   "結衣",   "彩花",
                                        "七海", "千尋",   "真央", "ひかり", "小春"};

template <class List>
std::string AnyOf(const List& names) {
    // Static, so the generator is seeded once and not at each tap. The distribution includes both
    // ends: 10 names need 0 to 9, and an empty list isn't allowed.
    static std::mt19937 random{std::random_device{}()};
    return names[std::uniform_int_distribution<std::size_t>(0, names.size() - 1)(random)];
}

}  // namespace

void NameInputPopup::OnCreate() {
    for (const Ref<InputField>& input : {firstNameInput, lastNameInput}) {
        input->SetMaxLength(MAX_CHAR_CAPITAL);
        // Captures the pointer, because `input` refers to the loop's temporary list, which is gone
        // when the text changes.
        input->changed.Add([this, field = input.Get()] { ShowLimit(*field); });
    }
    NoticeLabel->SetText(FunctionDao::Singleton().isEnableBeginnerReading() ? Message::NameNotice : "");
}

void NameInputPopup::ShowLimit(const InputField& field) {
    constexpr Color kQuiet{109 / 255.0f, 106 / 255.0f, 128 / 255.0f, 1},
        kReached{229 / 255.0f, 42 / 255.0f, 144 / 255.0f, 1};
    // Finds the hint by name: a field's object called "A" needs a hint called "ALimit", so both
    // must be renamed together.
    Label& hint = *Host().Child(field.Host().Name() + "Limit")->Get<Label>();
    // At 4 characters the hint is still quiet; at 5 it changes colour.
    hint.SetColor(field.Length() >= MAX_CHAR_CAPITAL ? kReached : kQuiet);
}

void NameInputPopup::OnPressOkButton() {
    const std::string &familyName = firstNameInput->Text(), &givenName = lastNameInput->Text();
    const auto isName = [](const std::string& text) { return NameCheck::checkName(text, MAX_CHAR_CAPITAL); };
    if (isName(familyName) && isName(givenName))
        StartOnce(SaveNameAndStart(familyName, givenName));
    else
        CommonPopupManager::ShowSmallPopupMessage(Message::NameInputError);
}

// Takes copies, because the fields can change or disappear during the call.
Task<> NameInputPopup::SaveNameAndStart(std::string familyName, std::string givenName) {
    const Json::Tree reply = co_await CommonWebRequest::Api(
        CairnConfig::API_POST_PROFILE, {{"first_name", givenName}, {"last_name", familyName}});
    if (!reply) co_return;  // the reader can try again
    EditUser().lastName = familyName;
    EditUser().firstName = givenName;
    // Needs this component, so it comes before the popup closes.
    CommonSceneManager::GotoPlayScene(*this);
    CommonPopupManager::ClosePopup();
}

void NameInputPopup::OnPressSampleButton() {
    // The two picks are independent, so 10 family names and 10 given names make 100 pairs.
    firstNameInput->SetText(AnyOf(sampleFirstNameList));
    lastNameInput->SetText(AnyOf(sampleLastNameList));
}

void NameInputPopup::OnCloseButton() {
    Start(ReturnToLastScene());
    CommonPopupManager::ClosePopup();
}

static const auto type = ComponentType<NameInputPopup>("NameInputPopup")
                             .Field("firstNameInput", &NameInputPopup::firstNameInput)
                             .Field("lastNameInput", &NameInputPopup::lastNameInput)
                             .Field("NoticeLabel", &NameInputPopup::NoticeLabel)
                             .Method("OnPressOkButton", &NameInputPopup::OnPressOkButton)
                             .Method("OnPressSampleButton", &NameInputPopup::OnPressSampleButton)
                             .Method("OnCloseButton", &NameInputPopup::OnCloseButton);
