// Buttons, labels and banners of title pages.
#pragma once

#include "core/net/colors.h"
#include "state/master/config.h"
#include "state/master/master_table.h"

// A button on the top page of a title.
struct MTitleLayoutDto : Json::Record {
    // What the button opens: a web page, a movie, the title's introduction, pictures, or a web page with the
    // credits. Newer servers may send other types.
    enum class TYPE { TITLE_WEBVIEW = 1, TITLE_MOVIE, PROLOGUE, TITLE_DETAIL, TITLE_CREDIT };

    int titleId = Needed("tid");
    TYPE type = Needed("type");
    std::string name = Needed("name");
    std::string imgUrl = Needed("img");
    std::string file = Needed("file");

    std::string ImgUrl() const {
        using namespace MasterDao;
        return SetPathUrl(imgUrl, KEY::m_title_layout, SUB_KEY::button_image_file_name, titleId);
    }
    // Returns what the button opens, depending on `type`: a web page, the id of a story, or the path of a
    // film or picture. SetPathUrl() makes a URL of the path.
    std::string File() const;
};

class MTitleLayoutDao : public MasterTable<MTitleLayoutDto, &MTitleLayoutDto::titleId> {
public:
    using MasterTable::MasterTable;

    List GetDtoListTitle(int titleId) const { return All<&MTitleLayoutDto::titleId>(titleId); }
};

struct MTitleIntroductionLabelDto : Json::Record {
    int titleId = Needed("tid");
    std::string label = Needed("label");
    Color bgColor = ColorOr(Needed("bg_color"), CairnConfig::COLOR_NAVY);
    Color textColor = TextColorOn(Needed("bg_color"), Needed("text_color"));
};

class MTitleIntroductionLabelDao
    : public MasterTable<MTitleIntroductionLabelDto, &MTitleIntroductionLabelDto::titleId> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MTitleIntroductionLabelDto> GetDto(int titleId) const {
        return First<&MTitleIntroductionLabelDto::titleId>(titleId);
    }
};

// A picture in the carousel of a title page.
struct MTitleAnnounceBannerDto : Json::Record {
    // What a tap does with `actionData`.
    enum class ACTION_TYPE {
        NONE,
        SCENE,       // opens a scene by its name
        STORY_PLAY,  // plays a chapter
        TITLE_PAGE,
        GSTORY_POPUP,  // opens the details of a story
        WEB_BROWSER,   // opens a page outside the app
        WEB_VIEW,      // opens a page inside the app
        CAMPAIGN_PAGE  // lists all campaigns
    };

    std::string imgUrl = Needed("img");
    ACTION_TYPE actionType = Needed("type");
    std::string actionData = Needed("data");
    int tutorialId = Needed("tflg");  // 1: this banner is the title's tutorial
    int titleId = Needed("tid");

    std::string ImgUrl() const {
        using namespace MasterDao;
        return SetPathUrl(imgUrl, KEY::m_title_announce_banner, SUB_KEY::image_file_name, titleId);
    }
};

class MTitleAnnounceBannerDao
    : public MasterTable<MTitleAnnounceBannerDto, &MTitleAnnounceBannerDto::titleId> {
public:
    using MasterTable::MasterTable;

    List GetDtoListTitle(int titleId) const;  // none if the title isn't in the catalogue
};
