// Titles: series of stories. Each has its own colours, pictures and folder on the server.
#pragma once

#include "core/net/colors.h"
#include "state/master/config.h"
#include "state/master/master_table.h"

struct MTitleDto : Json::Record {
    int titleId = Needed("tid");
    std::string name = Needed("name");
    std::string kana = Needed("kana");          // how the name is pronounced
    std::string imgUrl = Needed("img");         // file of the picture with the title's lettering
    std::string introImgUrl = Needed("intro");  // file of the cover, without the lettering
    std::string caption = Needed("cptn");
    Color bgColor1 = ColorOr(Needed("bg_color1"), CairnConfig::COLOR_NAVY);  // covers and panels
    // Buttons. bgColor2 is for the button that unlocks a story for members.
    Color bgColor4 = ColorOr(Needed("bg_color4"), ColorOr(Needed("bg_color2"), CairnConfig::COLOR_NAVY));
    Color bgColor2 = ColorOr(Needed("bg_color2"), bgColor4);
    Color bgColor3 = Needed("bg_color3");                                        // not used
    Color textColor1 = TextColorOn(Needed("bg_color1"), Needed("text_color1"));  // on covers and panels
    // On buttons. memberTextColor is for the button with bgColor2.
    Color textColor2 = TextColorOn(ColorOr(Needed("bg_color4"), Needed("bg_color2")), Needed("text_color2"));
    Color memberTextColor =
        TextColorOn(ColorOr(Needed("bg_color2"), Needed("bg_color4")), Needed("text_color2"));
    Color textColor3 = Needed("text_color3");  // not used
    Color textColor4 = Needed("text_color4");  // not used
    // The colours as the server sends them, such as "#ff8800".
    std::string textColor1Str = Needed("text_color1");
    std::string textColor2Str = Needed("text_color2");
    std::string textColor3Str = Needed("text_color3");  // not used
    std::string textColor4Str = Needed("text_color4");  // not used
    std::string releaseDate = Needed("release_date");
    std::string domainName = Needed("domain");  // the title's folder on the server
    int dlgroupId = Needed("dlgrid");           // group of downloads with the files that all its stories use
    int commonFlag = Needed("common_flag");     // not 0: hides the title from all lists

    std::string ImgUrl() const { return PictureUrl(imgUrl, MasterDao::SUB_KEY::thumbnail_file_name); }
    std::string IntroImgUrl() const {
        return PictureUrl(introImgUrl, MasterDao::SUB_KEY::introduction_file_name);
    }
    // Colours as they are written in the texts of labels: "[ff8800]".
    std::string TextColor1Str() const { return ToLabelTag(textColor1Str); }
    std::string TextColor2Str() const { return ToLabelTag(textColor2Str); }
    std::string TextColor3Str() const { return ToLabelTag(textColor3Str); }  // not used
    std::string TextColor4Str() const { return ToLabelTag(textColor4Str); }  // not used

private:
    std::string PictureUrl(const std::string& file, MasterDao::SUB_KEY folder) const {
        return MasterDao::SetPathUrl(file, MasterDao::KEY::m_title, folder, titleId);
    }
    static std::string ToLabelTag(std::string color) {
        std::erase(color, '#');
        return "[" + color + "]";
    }
};

class MTitleDao : public MasterTable<MTitleDto, &MTitleDto::titleId> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MTitleDto> GetDto(int titleId) const { return Last<&MTitleDto::titleId>(titleId); }
    // Returns the titles that lists show.
    List GetDtoList() const {
        List listed;
        std::copy_if(mDtoList.begin(), mDtoList.end(), std::back_inserter(listed),
                     [](const auto& title) { return title->commonFlag == 0; });
        return listed;
    }
};
