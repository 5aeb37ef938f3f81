// What the sample's content files say. Each feature has its own: all .json below sample/ are read as one.
#pragma once

#include "core/json/record.h"
#include "core/json/witness.h"
#include "sample/content/mistake.h"

namespace Sample {

// Objects are merged, lists joined; any other value takes the place of the one before.
void Merge(const Json::Object& from, Json::Object& into);

class Content {
public:
    // A file, or a folder with any number of them. Files that aren't JSON are left out.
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
        const auto take = [&](const Json::Value& value, auto& into) {
            const Json::Witness witness;
            Json::Reader reader(value, key);
            Json::FieldBase(reader, key, &value, Json::Rule::Usual).Into(into);
            if (reader.Error().empty()) return true;
            const Json::Witness::Misfit misfit = witness.FirstMisfit().value_or(Json::Witness::Misfit());
            mistakes.insert(MistakeAt(misfit.part ? misfit.part : &value, misfit.what));
            return false;
        };
        if constexpr (requires { requires Json::IsRecord<typename T::value_type>; }) {
            if (const Json::Array* list = from.if_array()) {
                for (const Json::Value& element : *list) {
                    std::optional<typename T::value_type> record;
                    if (take(element, record)) taken.push_back(std::move(*record));
                }
                return taken;
            }
        }
        take(from, taken);
        return taken;
    }

    // Keys that stand twice in an object: the second one's value would take the first one's place.
    Mistakes RepeatedKeys() const;

    // What no file says follows from something else (CompleteTitles): its mistakes are told there.
    bool IsWritten(const void* part) const { return SpotOf(part).line > 0; }

    // About a part of what was read: a value, or the object in it.
    Mistake MistakeAt(const void* part, std::string what) const;

private:
    struct Spot {
        std::filesystem::path file;
        int line;
    };
    Mistakes FindSpots() const;
    const Spot& SpotOf(const void* part) const;

    std::filesystem::path source_;
    std::vector<std::filesystem::path> files_;  // that are part of it
    Json::Value all_ = Json::Object();
    mutable std::unordered_map<const void*, Spot> spots_;  // once somebody asks: few files have mistakes
};

}  // namespace Sample
