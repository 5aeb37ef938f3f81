#include "doors/account.h"

#include "story/model/utf.h"

namespace {

constexpr std::string_view PATTERN_SPECIAL = "\\ ^.$*?|()[]{}+-,:;_&#'\"";
constexpr std::string_view WIDE_BLANK = "\u3000";

}  // namespace

bool NameCheck::checkName(std::string_view name, std::size_t longest) {
    return !name.empty() && ScriptEngine::Utf16Length(name) <= longest &&
           name.find_first_of(PATTERN_SPECIAL) == name.npos && name.find(WIDE_BLANK) == name.npos;
}
