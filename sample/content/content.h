// What the sample's content files say. Each feature has its own: all .json below sample/ are read as one.
#pragma once

#include "core/json/record.h"
#include "core/json/witness.h"
#include "sample/content/merge.h"
#include "sample/content/mistake.h"

namespace Sample {

// The home's tabs: each has its list in "feeds".
inline constexpr std::string_view kHomeTabs[] = {"feature", "free", "hidden", "home", "new"};

class Content {
public:
    // A file, or a folder with any number of them. Files that aren't JSON are left out, and what
    // is of another kind than in the others.
    explicit Content(std::filesystem::path source, Mistakes& mistakes);

    const Json::Object& All() const { return all_.get_object(); }

    // The value under a key of the files. Without one, or with one that doesn't fit, nothing is in it.
    template <class T>
    T Read(std::string_view key, Mistakes& mistakes) const {
        const Json::Value* value = All().if_contains(key);
        return value ? Take<T>(*value, key, mistakes) : T();
    }
    // The records of a list: one that can't be read costs the others nothing.
    template <class T>
    T Take(const Json::Value& from, std::string_view key, Mistakes& mistakes) const {
        T taken{};
        if constexpr (requires { requires Json::IsRecord<typename T::value_type>; }) {
            if (const Json::Array* list = from.if_array()) {
                for (const Json::Value& element : *list)
                    if (auto record = TakePart<typename T::value_type>(element, key, mistakes))
                        taken.push_back(std::move(*record));
                return taken;
            }
        }
        Fill(from, key, taken, mistakes);
        return taken;
    }
    // One record of a list, unless it can't be read.
    template <class T>
    std::optional<T> TakePart(const Json::Value& element, std::string_view key, Mistakes& mistakes) const {
        std::optional<T> record;
        if (element.is_object() && Fill(element, key, record, mistakes)) return record;
        if (!element.is_object())
            mistakes.insert(
                MistakeAt(&element, fmt::format("each part of \"{}\" is {}", key, KindOf(Json::Object()))));
        return std::nullopt;
    }

    // Keys that stand twice in an object: the second one's value would take the first one's place.
    Mistakes RepeatedKeys() const;

    // What no file says follows from something else (CompleteTitles): its mistakes are told there.
    bool IsWritten(const void* part) const { return SpotOf(part).line > 0; }

    // About a part of what was read: a value, or the object in it.
    Mistake MistakeAt(const void* part, std::string what) const;

private:
    template <class T>
    bool Fill(const Json::Value& from, std::string_view key, T& into, Mistakes& mistakes) const {
        const Json::Witness witness;
        Json::Reader reader(from, key);
        Json::FieldBase(reader, key, &from, Json::Rule::Usual).Into(into);
        if (reader.Error().empty()) return true;
        mistakes.insert(Explain(from, witness.FirstMisfit().value_or(Json::Witness::Misfit())));
        return false;
    }

    Mistake Explain(const Json::Value& from, const Json::Witness::Misfit& misfit) const;

    struct Spot {
        std::filesystem::path file;
        int line;
    };
    Mistakes FindSpots() const;
    const Spot& SpotOf(const void* part) const;

    std::filesystem::path source_;
    std::vector<std::filesystem::path> files_;  // that are part of it
    Json::Value all_;
    mutable std::unordered_map<const void*, Spot> spots_;  // once somebody asks: few files have mistakes
};

}  // namespace Sample
