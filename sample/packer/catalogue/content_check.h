// What can be wrong with content files that are read without a mistake, and what the server would read
// wrongly.
#pragma once

#include "core/json/witness.h"
#include "sample/content/content.h"
#include "sample/packer/mistake.h"

namespace StoryPacker {

// By the records that the server makes of the files: keys that are missing, or have another kind of value.
void CheckRecords(const Sample::Content& content, Mistakes& mistakes);

// Keys that nobody has asked for: what they say would be without effect.
void NameUnknownKeys(const Sample::Content& content, const Json::Witness& witness, Mistakes& mistakes);

// What the files tell of one another: numbers that stand twice, stories and drawings that aren't there.
void CheckSense(const Sample::Content& content, const std::filesystem::path& drawings, Mistakes& mistakes);

}  // namespace StoryPacker
