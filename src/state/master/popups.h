// Popups in the data of the home screen.
#pragma once

#include "state/master/config.h"
#include "state/master/master_table.h"

// The header of the popup that shows more entries of a block of the home screen.
struct MMorePopupHeaderDto : Json::Record {
    int popupId = Needed("mpid");
    std::string imgUrl = Needed("img");
    std::string label = Needed("text");

    std::string ImgUrl() const {
        return MasterDao::SetPathUrl(imgUrl, MasterDao::KEY::m_more_popup_header,
                                     MasterDao::SUB_KEY::image_file_name);
    }
};

class MMorePopupHeaderDao {
public:
    using List = std::vector<Json::Shared<MMorePopupHeaderDto>>;

    MMorePopupHeaderDao() = default;
    explicit MMorePopupHeaderDao(List records) : dtoList_(std::move(records)) {}

    const List& GetDtoList() const { return dtoList_; }
    // Returns the popup's header. Null if there is none.
    Json::Shared<MMorePopupHeaderDto> GetDtoListLayout(int popupId) const {
        const auto found = std::find_if(dtoList_.begin(), dtoList_.end(),
                                        [popupId](const auto& header) { return header->popupId == popupId; });
        return found == dtoList_.end() ? nullptr : *found;
    }
    // Adds headers of popups that have none yet.
    void SetDtoList(const List& setDtoList) {
        for (const auto& header : setDtoList)
            if (!GetDtoListLayout(header->popupId)) dtoList_.push_back(header);
    }

private:
    List dtoList_;
};

// A web page that opens with the home screen.
struct MStartupPopupDto : Json::Record {
    int startupPopupId = Needed("stpid");
    int displayInterval = Needed("di");  // hours until it may be shown again
    std::string url = Needed("url");
};

class MStartupPopupDao : public MasterTable<MStartupPopupDto> {
public:
    using MasterTable::MasterTable;
};
