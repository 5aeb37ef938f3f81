// The characters of the titles.
#pragma once

#include "state/master/config.h"
#include "state/master/master_table.h"

// The picture fields hold file names or paths as the server sent them. The URLs are built at each
// call, so they follow later changes of the config and of the title's record.
struct MCharaDto : Json::Record {
    int charaId = Needed("cid");
    int titleId = Needed("tid");
    std::string name = Needed("name");
    std::string imgUrl = Needed("img");
    std::string introductionImgUrl1 = Needed("intro_img1");
    std::string introductionImgUrl2 = Needed("intro_img2");
    int secretFlag = Needed("secret");  // not used

    std::string ImgUrl() const { return PictureUrl(imgUrl, MasterDao::SUB_KEY::chara_image_file_name); }
    std::string IntroductionImgUrl1() const { return IntroductionPictureUrl(introductionImgUrl1); }
    std::string IntroductionImgUrl2() const { return IntroductionPictureUrl(introductionImgUrl2); }

private:
    std::string IntroductionPictureUrl(const std::string& file) const {
        return PictureUrl(file, MasterDao::SUB_KEY::chara_introduction_image_file_name);
    }
    // The title's id is passed along because the folder can contain the title's domain name. An
    // empty file name gives an empty URL.
    std::string PictureUrl(const std::string& file, MasterDao::SUB_KEY folder) const {
        return MasterDao::SetPathUrl(file, MasterDao::KEY::m_chara, folder, titleId);
    }
};

// The two member pointers name the fields for lookups: charaId for one character, titleId for all
// characters of a title.
class MCharaDao : public MasterTable<MCharaDto, &MCharaDto::charaId, &MCharaDto::titleId> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MCharaDto> GetDto(int charaId) const { return Last<&MCharaDto::charaId>(charaId); }
    List GetDtoListTitle(int titleId) const { return All<&MCharaDto::titleId>(titleId); }
};
