// Helpers for the fuzzers of stories.
#pragma once

#include "story/model/package/loader.h"

namespace ScriptEngine {

inline std::string Serialize(const StoryBody& story) { return boost::json::serialize(story.ToHash()); }

// Aborts if a story has changed after it was written and read again.
inline void ExpectSame(const StoryBody& story, const StoryResult& again, std::string_view written) {
    const std::string before = Serialize(story);
    const std::string after = again ? Serialize(**again) : again.error().ToString();
    if (before == after) return;
    const auto [here, there] = std::mismatch(before.begin(), before.end(), after.begin(), after.end());
    const std::size_t place = here - before.begin();
    const std::size_t start = place < 100 ? 0 : place - 100;
    fmt::print(stderr, "{}\nbefore: {}\nafter: {}\n", written, before.substr(start, 300),
               after.substr(std::min(start, after.size()), 300));
    std::abort();
}

}  // namespace ScriptEngine
