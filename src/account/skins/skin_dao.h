// The looks that the server offers for the bars.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

struct SkinDto : Json::Record {
    int skinId = Needed("m_skin_id");  // the number of its background, too
    std::string name = Needed("name");
    std::string imgFileName = Needed("image_file_name");
    std::string menuColor = Needed("menu_color");  // of the texts and buttons: "#0E143A"
    int sortNo = Needed("sort_number");

    std::string ImgUrl() const { return MasterDao::SetPathUrl(imgFileName); }
};

namespace SkinDao {
Task<std::vector<SkinDto>> Using();  // in their order; none where the call failed
}
