// Texts that scenes leave for the scene of the story, until the app ends.
#pragma once

namespace ScriptEngine::PermanentMemory {

// The keys in use.
inline constexpr std::string_view STORY = "Story";            // the start request: what Config::Parse reads
inline constexpr std::string_view HISTORY = "Story.History";  // Player::HistoryLabels

void Set(std::string_view key, std::string text);
void Set(std::string_view key, const boost::json::object& map);
std::optional<std::string> Get(std::string_view key);
boost::json::object GetHash(std::string_view key);  // empty when the text is no JSON object

}  // namespace ScriptEngine::PermanentMemory
