// The skins that the server offers for the header and the footer.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

struct SkinDto : Json::Record {
    int skinId = Needed("m_skin_id");  // also the number of its background picture
    std::string name = Needed("name");
    std::string imgFileName = Needed("image_file_name");
    std::string menuColor = Needed("menu_color");  // colour of texts and buttons, such as "#0E143A"
    int sortNo = Needed("sort_number");

    std::string ImgUrl() const { return MasterDao::SetPathUrl(imgFileName); }
};

namespace SkinDao {
Task<std::vector<SkinDto>> Using();  // loads the skins, sorted for display; empty if that failed
}
