/*
 * Keeps texts by key in one table. Objects are stored as serialized JSON, so Get can also read
 * what the second Set wrote. GetHash returns a separate object, and changes to it reach the table
 * only through another Set.
 */
#include "story/engine/site/permanent_memory.h"

#include "core/json/json.h"
#include "platform/run_state.h"

namespace ScriptEngine::PermanentMemory {
namespace {
RunState<std::map<std::string, std::string, std::less<>>> table;
}  // namespace

void Set(std::string_view key, std::string text) {
    // A second Set with the same key replaces the text.
    table->insert_or_assign(std::string(key), std::move(text));
}

void Set(std::string_view key, const boost::json::object& map) { Set(key, boost::json::serialize(map)); }

std::optional<std::string> Get(std::string_view key) {
    const auto found = table->find(key);
    return found == table->end() ? std::nullopt : std::optional(found->second);
}

boost::json::object GetHash(std::string_view key) {
    const Json::Tree tree = Json::Parse(Get(key).value_or(""));
    boost::json::object map;  // a copy, because the tree's memory is freed with the tree
    if (const auto* found = tree ? tree->if_object() : nullptr) map = *found;
    return map;
}

}  // namespace ScriptEngine::PermanentMemory
