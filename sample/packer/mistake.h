// What is wrong with the stories' sources.
#pragma once

#include "sample/content/mistake.h"

namespace StoryPacker {

using Sample::Mistake;
using Sample::Mistakes;

}  // namespace StoryPacker
