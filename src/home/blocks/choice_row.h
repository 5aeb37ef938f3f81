// The buttons for a story whose chapters open over time, if the reader hasn't bought it.
#pragma once

#include "shared/home/home_layouts.h"
#include "shared/story/row_buttons.h"

RowButtons RowButtonsFor(const ScenarioChoiceStoryDto& choice);
