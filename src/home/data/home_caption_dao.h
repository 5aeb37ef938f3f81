// Asks the server for the lines below stories' names that the home doesn't have yet.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace HomeCaptionDao {

// {"gstory_id": [101, 102]}. Afterwards they are in HomeData(); nobody is told of failures.
Task<> Using(Json::Object fields);

}  // namespace HomeCaptionDao
