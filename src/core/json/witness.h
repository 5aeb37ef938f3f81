// Sees records being read, for authors who write the text by hand: which part of it doesn't fit, and which
// keys nobody asks for.
#pragma once

#include "core/json/json.h"

namespace Json {

class Witness {
public:
    using Keys = std::set<std::string, std::less<>>;
    struct Misfit {
        const void* part = nullptr;  // the value that doesn't fit, or the object that lacks one
        std::string what;            // `"name" is missing`
    };

    Witness() : before_(std::exchange(current_, this)) {}
    ~Witness() { current_ = before_; }
    Witness(const Witness&) = delete;

    const std::map<const Object*, Keys>& Asked() const { return asked_; }
    const std::optional<Misfit>& FirstMisfit() const { return misfit_; }

    // For the readers.
    static void SeeKey(const Object* object, std::string_view key) {
        for (Witness* each = current_; each; each = each->before_) each->asked_[object].emplace(key);
    }
    static void SeeMisfit(const Object* object, std::string_view key, std::string_view what) {
        const Value* value = current_ && object ? object->if_contains(key) : nullptr;
        const void* part = value ? static_cast<const void*>(value) : object;
        for (Witness* each = current_; each; each = each->before_)
            if (!each->misfit_) each->misfit_ = {part, fmt::format("\"{}\" {}", key, what)};
    }

private:
    static inline constinit thread_local Witness* current_ = nullptr;

    Witness* before_;
    std::map<const Object*, Keys> asked_;
    std::optional<Misfit> misfit_;
};

}  // namespace Json
