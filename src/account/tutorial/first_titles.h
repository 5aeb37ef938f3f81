// Titles and genres that the server offers to new readers:
//
//     const auto titles = co_await TutorialTitleListDao::Using();
//     if (titles.empty()) co_return Leave();  // there are none, or the call failed
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

struct TutorialTitleListDto : Json::Record {
    int titleId = Needed("m_title_id");
    std::string caption = Needed("caption");
    int sortNumber = Needed("sort_number");
    int displayFlag = Needed("display_flag");
    std::string thumbnailFileName = Needed("thumbnail_file_name");
    std::string webviewFileName = Needed("webview_file_name");
    std::string activeSchemeName = Optional("active_scheme_name");  // URL scheme of the title's older app

    bool IsForBeginners() const { return displayFlag == 1; }
    // URL of the title's picture.
    std::string ThumbnailFileName() const {
        using namespace MasterDao;
        return SetPathUrl(thumbnailFileName, KEY::m_title, SUB_KEY::introduction_file_name, titleId);
    }
};

namespace TutorialTitleListDao {

Task<std::vector<TutorialTitleListDto>> Using();  // loads the titles, without duplicates and unknown ones

}  // namespace TutorialTitleListDao

// A genre, shown as a picture.
struct TutorialSelectDto : Json::Record {
    int id = Needed("m_tutorial_select_id");
    std::string thumbnailFileName = Needed("thumbnail_file_name", AsText);
    // Priority when the app chooses the genres: the genre with the highest value is always one of them.
    int recommendPriority = Needed("recommend_priority");

    // URL of the genre's picture.
    std::string ThumbnailFileName() const { return MasterDao::SetPathUrl(thumbnailFileName); }
};

namespace TutorialSelectDao {

Task<std::vector<TutorialSelectDto>> Using();

}  // namespace TutorialSelectDao
