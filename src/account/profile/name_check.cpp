/*
 * Fills the name fields from User() and checks what the reader has typed. InputError tests the
 * nickname, given name and family name in this order with IsName, and returns the message for the
 * first bad one, or null if all are good.
 */
#include "account/profile/name_check.h"

#include "interfaces/account.h"
#include "platform/ui/controls/input_field.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"
#include "story/model/utf.h"

namespace {

constexpr std::string_view PATTERN_SPECIAL = "\\ ^.$*?|()[]{}+-,:;_&#'\"";
constexpr std::string_view WIDE_BLANK = "\u3000";
constexpr int MAX_CHAR_CAPITAL = 6, kLongestNameTyped = 5;  // UTF-16 units

void ShowName(InputField& input, const std::string& name, int longestTyped) {
    input.SetText(name);
    input.SetMaxLength(longestTyped);
}

bool IsName(const InputField& input, const std::string& known, int longest) {
    const std::string& text = input.Text();
    // A name that the reader already has passes unchanged, even if it breaks the rules of
    // checkName. Empty text always fails.
    return (!text.empty() && text == known) || NameCheck::checkName(text, longest);
}

}  // namespace

bool NameCheck::checkName(std::string_view name, std::size_t longest) {
    // Characters outside the basic plane count as two units. The wide blank is searched for as a
    // whole, because find_first_of would match its single UTF-8 bytes, which other Japanese
    // characters share.
    return !name.empty() && ScriptEngine::Utf16Length(name) <= longest &&
           name.find_first_of(PATTERN_SPECIAL) == name.npos && name.find(WIDE_BLANK) == name.npos;
}

void NameInputs::FillFields() const {
    ShowName(nickName, User().nickName, maxNicknameLength);
    ShowName(familyName, User().lastName, kLongestNameTyped);
    ShowName(givenName, User().firstName, kLongestNameTyped);
}

const char* NameInputs::InputError() const {
    if (!IsName(nickName, User().nickName, maxNicknameLength)) return Message::NickNameInputError;
    if (!IsName(givenName, User().firstName, MAX_CHAR_CAPITAL)) return Message::NameInputError;
    if (!IsName(familyName, User().lastName, MAX_CHAR_CAPITAL)) return Message::FirstNameInputError;
    return nullptr;
}
