/*
 * Stores the reader's position as encoded JSON in the preferences, under a key made from the
 * story's id. SaveLocal takes the id from GstoryTypeId, so LoadLocal and ClearLocal find the entry
 * only with the same id.
 */
#include "story/engine/site/native_config.h"

#include "core/json/json.h"
#include "core/net/encrypt_utility.h"
#include "platform/files/preferences.h"

namespace ScriptEngine {
namespace {

std::string GetPreferenceKey(std::string_view gstoryType) {
    return fmt::format("ScriptEngine.Config.Local.{}", gstoryType);
}

}  // namespace

void NativeConfig::SaveLocal() const {
    // The story's id isn't part of the stored object, so a loaded configuration doesn't contain
    // it.
    Dictionary place;
    AssignToDictionary(place, SCENARIO_PARAM, ScenarioId);
    AssignToDictionary(place, SHEET_PARAM, SheetNumber);
    AssignToDictionary(place, CHOICE_PARAM, Choiced);
    Preferences::Set(GetPreferenceKey(GstoryTypeId), EncryptUtility::Encode(boost::json::serialize(place)));
}

std::shared_ptr<Config> NativeConfig::LoadLocal(std::string_view gstoryType) {
    const auto text = EncryptUtility::Decode(Preferences::GetText(GetPreferenceKey(gstoryType)));
    // Text that can't be decoded is parsed as empty text, and so ends in the same null result as
    // invalid JSON.
    const Json::Tree place = Json::Parse(text.value_or(""));
    if (!place || !place->is_object()) return nullptr;
    auto config = std::make_shared<Config>();
    config->Parse(place->get_object());
    return config;
}

void NativeConfig::ClearLocal(std::string_view gstoryType) {
    Preferences::Delete(GetPreferenceKey(gstoryType));
}

}  // namespace ScriptEngine
