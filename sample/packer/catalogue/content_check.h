// What can be wrong with content files that are read without a mistake, and what the server would read
// wrongly.
#pragma once

#include "core/json/witness.h"
#include "sample/content/content.h"
#include "sample/packer/catalogue/catalogue.h"

namespace StoryPacker {

// Whether each story and each chapter has a number of its own: phones know by it what their readers have
// bought and read.
bool CheckNumbers(const Sample::Content& content, Mistakes& mistakes);

// By the records that the server makes of the files: keys that are missing, or have another kind of value.
void CheckRecords(const Sample::Content& content, Mistakes& mistakes);

// Keys that nobody has asked for: what they say would be without effect.
void NameUnknownKeys(const Sample::Content& content, const Json::Witness& witness, Mistakes& mistakes);

// What the files tell of one another: numbers that stand twice, stories and drawings that aren't there.
void CheckSense(const Sample::Content& content, const std::filesystem::path& drawings, Mistakes& mistakes);

// What is right in itself, but no reader would ever read, see, hear or open it.
void CheckReach(const Sample::Content& content, const Catalogue& catalogue, Mistakes& mistakes);

// Calls `visit` with each object of a list; none where there is no list.
template <class Visit>
void Each(const Json::Object& object, std::string_view key, Visit visit) {
    const Json::Value* list = object.if_contains(key);
    if (!list || !list->is_array()) return;
    for (const Json::Value& element : list->get_array())
        if (const Json::Object* part = element.if_object()) visit(*part);
}

}  // namespace StoryPacker
