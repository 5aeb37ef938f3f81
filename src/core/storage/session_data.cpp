#include "core/storage/session_data.h"

#include "platform/log.h"

namespace {

constexpr int kNoScore = std::numeric_limits<int>::min();
constexpr int kFirstBranchScore = 9;
constexpr std::size_t kKeys = static_cast<std::size_t>(SessionDataKey::HOME_RENEWAL) + 1;

// Enums this long can't be described with a macro; but the compiler spells out the key in the function's
// name.
template <SessionDataKey key>
constexpr std::string_view Name() {
    constexpr std::string_view function = __PRETTY_FUNCTION__;
    constexpr std::string_view type = "SessionDataKey::";
    constexpr std::size_t begin = function.rfind(type) + type.size();
    return function.substr(begin, function.find_first_of(";]", begin) - begin);
}

template <std::size_t... numbers>
std::string_view Name(SessionDataKey key, std::index_sequence<numbers...>) {
    static constexpr std::array names{Name<static_cast<SessionDataKey>(numbers)>()...};
    return names[static_cast<std::size_t>(key)];
}

}  // namespace

namespace SessionData {

void Detail::ReportOtherType(SessionDataKey key) {
    Log::Error("【SessionData】保持データと要求データの型が異なります：{}",
               Name(key, std::make_index_sequence<kKeys>()));
}

void Delete(SessionDataKey key) { Detail::dataMap->erase(key); }
void DeleteAll() { Detail::dataMap->clear(); }

void ScenarioSessionDataClear() {
    using enum SessionDataKey;
    for (const SessionDataKey key : {SCRIPT_ID, STORY_TITLE_ID, STORY_GSTORY_ID, STORY_SCENARIO_ID,
                                     STORY_CHAPTER_ID, TUTORIAL_TITLE_TOKEN_ID, SCORE_BASE_LIST})
        Delete(key);
    Set(NEXT_CHAPTER_ID, 0);
    Set(CHAPTER_ID, 0);
    Set(SCORE, kNoScore);
    Set(BRANCH_SCORE, kFirstBranchScore);
}

}  // namespace SessionData
