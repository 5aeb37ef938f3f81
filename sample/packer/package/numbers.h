// The numbers of stories and chapters. What readers have bought and read is noted by them.
#pragma once

#include "sample/packer/catalogue/catalogue.h"
#include "sample/packer/package/plan.h"

namespace StoryPacker {

// Notes them for the next run, and names those that have changed since the last one: most follow from the
// places in a title's lists. An "id" that an author writes is always right.
void KeepNumbers(const std::vector<Title>& titles, Plan& plan);

}  // namespace StoryPacker
