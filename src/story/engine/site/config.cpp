/*
 * Holds the settings of the app and the running story, and converts them from and to dictionaries.
 * Parse reads a map or JSON text into the fields, Merge lays another Config over this one, and
 * ToHash writes some of the fields back under the same keys. The overloads of AssignFromDictionary
 * and AssignToDictionary decide for each type what a missing or unset value does. Instance shares
 * one Config, which it creates on first use.
 */
#include "story/engine/site/config.h"

#include "core/json/json.h"
#include "platform/draw/display.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

RunState<std::shared_ptr<Config>> instance;

// Sets `value` to the enum value that the map names, in upper or lower case.
template <class Enum>
void AssignNamed(const Config::Dictionary& map, std::string_view key, Enum& value) {
    // A missing or unknown name leaves the value as it was. For example, "english" is looked up as
    // "ENGLISH".
    std::string name = StringParse(map, key).value_or("");
    // The inner cast is needed because toupper isn't defined for negative values, which a plain
    // char can have.
    for (char& letter : name) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    value = EnumValue<Enum>(name).value_or(value);
}

}  // namespace

const std::shared_ptr<Config>& Config::Instance() {
    // Creates a default Config if none is set. A SetInstance after this call therefore counts as a
    // duplicate.
    if (!*instance) instance = std::make_shared<Config>();
    return *instance;
}

void Config::SetInstance(std::shared_ptr<Config> config) {
    // Only reports the duplicate. The new Config still replaces the old one.
    if (*instance) Log::Error("DUPLICATED Config.");
    instance = std::move(config);
}

std::string Config::ToString() const {
    const PixelSize screen = Display::Size();
    return fmt::format(
        "api_url={}, width={}, height={}, fit={}, language={}\n\ttemp_dir={}\n\tkmop={}, type={}, "
        "scenario={}\n",
        ApiUrl, screen.width, screen.height, EnumName(DisplayFit), EnumName(TextLanguage), TempDir, KmopUid,
        GstoryTypeId, ScenarioId);
}

// Resets what identifies the scenario and the position in it. The user's data, choices, history
// and display settings stay.
void Config::ClearScenario() {
    SheetLabel.clear();
    GstoryTypeId.clear();
    ScenarioId.clear();
    GotoScenarioId.clear();
    SheetNumber = 0;
    Error = "0";
}

void Config::Merge(const Config& other) {
    CopyIfSet(TempDir, other.TempDir);
    CopyIfSet(TempAudioDir, other.TempAudioDir);
    CopyIfSet(ApiUrl, other.ApiUrl);
    CopyIfSet(SrcUrl, other.SrcUrl);
    CopyIfSet(KmopUid, other.KmopUid);
    CopyIfSet(GstoryTypeId, other.GstoryTypeId);
    CopyIfSet(ScenarioId, other.ScenarioId);
    CopyIfSet(UserFirstName, other.UserFirstName);
    CopyIfSet(UserLastName, other.UserLastName);
    // 0 counts as unset here, so merging can't set the sheet back to 0.
    if (other.SheetNumber > 0) SheetNumber = other.SheetNumber;
    CopyIfSet(Choiced, other.Choiced);
    CopyIfSet(History, other.History);
    CopyIfSet(DisplayFit, other.DisplayFit);
    CopyIfSet(EnableBgm, other.EnableBgm);
    CopyIfSet(TextLanguage, other.TextLanguage);
}

// Later calls add to earlier ones: for most fields, a key that the map lacks keeps the present
// value.
void Config::Parse(const Dictionary& map) {
    AssignFromDictionary(map, TEMP_DIR, TempDir);
    AssignFromDictionary(map, TEMP_AUDIO_DIR, TempAudioDir);
    AssignFromDictionary(map, DOMAIN_PARAM, ApiUrl);
    AssignFromDictionary(map, SOURCE_PARAM, SrcUrl);
    AssignFromDictionary(map, KMOP_UID_PARAM(), KmopUid);
    AssignFromDictionary(map, GSTORY_TYPE_PARAM(), GstoryTypeId);
    AssignFromDictionary(map, SCENARIO_PARAM, ScenarioId);
    // This field is written even if the key is missing, because the overload for numbers then
    // assigns its default.
    AssignFromDictionary(map, SHEET_PARAM, SheetNumber);
    AssignFromDictionary(map, SHEET_LABEL, SheetLabel);
    AssignFromDictionary(map, CHOICE_PARAM, Choiced);
    AssignFromDictionary(map, HISTORY_PARAM, History);
    AssignNamed(map, DISPLAY_FIT_PARAM, DisplayFit);
    AssignFromDictionary(map, FIRST_NAME_PARAM, UserFirstName);
    AssignFromDictionary(map, LAST_NAME_PARAM, UserLastName);
    AssignFromDictionary(map, ENABLE_BGM_PARAM, EnableBgm);
    AssignNamed(map, LANGUAGE_PARAM, TextLanguage);
}

void Config::Parse(std::string_view json) {
    const Json::Tree tree = Json::Parse(json);
    // Text that can't be parsed, or whose top level isn't an object, changes nothing.
    if (const auto* map = tree ? tree->if_object() : nullptr) Parse(*map);
}

// Unset values are left out, so the map holds only keys with something to say. The sheet number 0
// does count as a value and is written.
Config::Dictionary Config::ToHash() const {
    Dictionary map;
    AssignToDictionary(map, KMOP_UID_PARAM(), KmopUid);
    AssignToDictionary(map, GSTORY_TYPE_PARAM(), GstoryTypeId);
    AssignToDictionary(map, SCENARIO_PARAM, ScenarioId);
    AssignToDictionary(map, SHEET_PARAM, SheetNumber);
    AssignToDictionary(map, SHEET_LABEL, SheetLabel);
    AssignToDictionary(map, CHOICE_PARAM, Choiced);
    AssignToDictionary(map, HISTORY_PARAM, History);
    return map;
}

void Config::AssignFromDictionary(const Dictionary& map, std::string_view key, std::string& value) {
    CopyIfSet(value, StringParse(map, key).value_or(""));
}

void Config::AssignFromDictionary(const Dictionary& map, std::string_view key, int& value, int otherwise) {
    const std::string text = StringParse(map, key).value_or("");
    // Missing or empty text gives the default, but text that isn't a number gives 0: "12" becomes
    // 12 and "abc" becomes 0.
    value = text.empty() ? otherwise : ToInt(text).value_or(0);
}

void Config::AssignFromDictionary(const Dictionary& map, std::string_view key, Dictionary& value) {
    const auto* found = map.if_contains(key);
    // A missing key or a null keeps the old dictionary. Any other value that isn't an object
    // empties it.
    if (!found || found->is_null()) return;
    value = found->is_object() ? found->get_object() : Dictionary();
}

void Config::AssignFromDictionary(const Dictionary& map, std::string_view key, Tribool& value) {
    const auto number = ToInt(StringParse(map, key).value_or(""));
    if (!number) return;
    // 1 and 0 mean true and false, and another number such as 2 resets the value to NONE. Without
    // a number, the line above has already returned and the value is kept.
    value = *number == 1 ? Tribool::TRUE : *number == 0 ? Tribool::FALSE : Tribool::NONE;
}

void Config::AssignToDictionary(Dictionary& map, std::string_view key, const std::string& value) {
    if (!value.empty()) map[key] = value;
}

void Config::AssignToDictionary(Dictionary& map, std::string_view key, int value) {
    // Negative numbers count as unset and are left out.
    if (value >= 0) map[key] = value;
}

void Config::AssignToDictionary(Dictionary& map, std::string_view key, const Dictionary& value) {
    if (!value.empty()) map[key] = value;
}

void Config::AssignToDictionary(Dictionary& map, std::string_view key, Tribool value) {
    // Writes the same "1" and "0" that AssignFromDictionary reads. NONE is left out, so reading
    // the map back keeps the reader's own value.
    if (value != Tribool::NONE) map[key] = value == Tribool::TRUE ? "1" : "0";
}

}  // namespace ScriptEngine
