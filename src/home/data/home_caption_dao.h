// Loads captions that the home doesn't have yet.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace HomeCaptionDao {

// Loads captions and adds them to HomeData(). The fields tell which stories need one, for example
// {"gstory_id": [101, 102]}. Failures aren't shown to the reader.
Task<> Using(Json::Object fields);

}  // namespace HomeCaptionDao
