// Pictures in the catalogue: for the title screen, and icons for the profiles of readers.
#pragma once

#include "state/master/config.h"
#include "state/master/master_table.h"

// A picture of the title screen.
struct MTopImageDto : Json::Record {
    int topImageId = Needed("topid");
    int imageType = Needed("imgtype");  // shown to readers with this UserDao::playerType
    std::string img = Needed("img");

    std::string Img() const {
        return MasterDao::SetPathUrl(img, MasterDao::KEY::m_top_image, MasterDao::SUB_KEY::image_file_name);
    }
};

class MTopImageDao : public MasterTable<MTopImageDto, &MTopImageDto::imageType> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MTopImageDto> GetDto(int imageType) const {
        return First<&MTopImageDto::imageType>(imageType);
    }
};

struct MProfileImageDto : Json::Record {
    int profileImageId = Needed("m_profile_image_id");
    std::string img = Needed("image_file_name");

    std::string Img() const { return MasterDao::SetPathUrl(img); }
};

class MProfileImageDao : public MasterTable<MProfileImageDto, &MProfileImageDto::profileImageId> {
public:
    using MasterTable::MasterTable;

    // Returns the icon's URL. Empty if there is no such icon.
    std::string GetProfileImage(int profileImageId) const {
        const auto icon = Last<&MProfileImageDto::profileImageId>(profileImageId);
        return icon ? icon->Img() : "";
    }
    // The URLs of all icons, by id.
    std::map<int, std::string> GetDtoDic() const {
        std::map<int, std::string> urls;
        for (const auto& icon : mDtoList) urls[icon->profileImageId] = icon->Img();
        return urls;
    }
};
