// Texts for the engine that are kept in memory until the app ends, even after the story's scene has closed.
#pragma once

namespace ScriptEngine::PermanentMemory {

inline constexpr std::string_view STORY = "Story";  // the request that says which story to start, and how
inline constexpr std::string_view HISTORY = "Story.History";  // steps that were read: HistoryLabels()

void Set(std::string_view key, std::string text);
void Set(std::string_view key, const boost::json::object& map);
std::optional<std::string> Get(std::string_view key);
boost::json::object GetHash(std::string_view key);  // the text as a JSON object, or an empty one

}  // namespace ScriptEngine::PermanentMemory
