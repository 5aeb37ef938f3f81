/*
 * Sets upperFloors->LeadNewReader to FirstSteps::Lead when the app starts.
 */
#include "account/tutorial/first_steps.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

namespace {

const AtStart bindings([] { upperFloors->LeadNewReader = FirstSteps::Lead; });

}  // namespace
