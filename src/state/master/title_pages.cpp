/*
 * Works out what a title page's button opens, and lists a title's banners only while the catalogue
 * has that title.
 */
#include "state/master/title_pages.h"

#include "state/master/master_dao.h"

std::string MTitleLayoutDto::File() const {
    using namespace MasterDao;
    constexpr KEY key = KEY::m_title_layout;
    constexpr SUB_KEY subKey = SUB_KEY::file_data;
    switch (type) {
        case TYPE::TITLE_WEBVIEW:
        case TYPE::PROLOGUE:
        case TYPE::TITLE_CREDIT:
            return file;
        case TYPE::TITLE_MOVIE:
            return GetSrcFilePath(key, subKey, titleId, 0) + file;
        // Handles TITLE_DETAIL and also unknown types of newer servers, so a type such as 9 is
        // treated as a picture.
        default:
            return GetSrcFilePath(key, subKey, titleId, 0) + SetCacheType(key, subKey, file);
    }
}

MTitleAnnounceBannerDao::List MTitleAnnounceBannerDao::GetDtoListTitle(int titleId) const {
    return MasterDao::MTitleDao()->GetDto(titleId) ? All<&MTitleAnnounceBannerDto::titleId>(titleId) : List();
}
