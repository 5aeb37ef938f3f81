// The blocks on a tab of the home, and the stories and banners in them, as the server sends them.
#pragma once

#include "core/json/record.h"
#include "core/net/home_layout_type.h"

// A block of the home.
struct MHomeLayoutDto : Json::Record {
    int homeLayoutId = Needed("hlid");
    E_HomeLayoutType homeLayoutType = Needed("type");
    // The block's name in reports. The type `image` also shows it. A block with the name "Recommend" lists
    // the stories that the reader has opened.
    std::string name = Needed("name");
    int category = Needed("category");           // 1: several tabs show the block
    std::string displayLabel = Needed("label");  // text of the block's header
    int sortNumber = Needed("sort");
    std::string imagePath = Needed("img");       // a picture in the block, for example behind its stories
    std::string iconImagePath = Needed("icon");  // a small picture in the block's header
    int popupId = Needed("mpid");                // id of the header of its "see more" popup; 0 for none
    std::string bannerImagePath = Optional("bnimg");  // the picture of a block of the type `image`

    // Addresses of the pictures; empty if there is none.
    std::string ImagePath() const;
    std::string IconImagePath() const;
    std::string BannerImagePath() const;

    bool IsSame(const MHomeLayoutDto& other) const { return homeLayoutId == other.homeLayoutId; }
};

// Tells when the next chapter opens, for a story whose chapters open over time.
struct ScenarioChoiceStoryDto : Json::Record {
    int firstScenarioId = Optional("first_scenario_id");
    std::string nowTime = Optional("now_time");  // the server's clock
    std::string nextReleaseTime = Optional("next_release_time");
    int nextChapterId = Optional("next_chapter_id");
    std::string chapterName = Optional("chapter_name");  // name of the next chapter
    int nextScenarioId = Optional("next_scenario_id");
    int nowChapterNo = Optional("now_chapter_no");  // number of the next chapter; not used by the app
    int allChapterNo = Optional("all_chapter_no");  // number of chapters in the story
};

// A story or title in a block.
struct MHomeLayoutBannerDto : Json::Record {
    int homeLayoutId = Needed("hlid");
    int titleId = Optional("tid");
    int gstoryId = Needed("gsid");
    int rewardFlag = Optional("reward_flag");    // 1: it has the label "特典" (extra)
    std::string endDate = Optional("end_date");  // end of the time in which the story is free
    // When the next chapter opens; nullopt if the story's chapters don't open over time.
    std::optional<ScenarioChoiceStoryDto> scenarioChoiceDto = Nullable("scenario_choice_data", IfFits);

    bool IsSame(const MHomeLayoutBannerDto& other) const {
        return homeLayoutId == other.homeLayoutId && titleId == other.titleId && gstoryId == other.gstoryId &&
               endDate == other.endDate;
    }
};

// A picture that opens something when it is tapped.
struct MAnnounceBannerDto : Json::Record {
    int homeAnounceId = Needed("habid");
    int homeLayoutId = Needed("hlid");
    std::string imgUrl = Needed("img");        // file name of the picture
    int actionType = Needed("type");           // what a tap does: a BannerActions::Action
    std::string actionData = Needed("data");   // a name, an id or an address, depending on the action
    int abtestId = Optional("abid");           // the test in which the banner takes part; 0 for none
    int bannerType = Optional("banner_type");  // kind of banner, only for reports of taps

    std::string ImgUrl() const;
    std::string ImgFileNameForCount() const;  // file name without folder and extension, for reports

    bool IsSame(const MAnnounceBannerDto& other) const {
        return homeLayoutId == other.homeLayoutId && homeAnounceId == other.homeAnounceId &&
               actionType == other.actionType && actionData == other.actionData;
    }
};

// Records in the order in which they arrived.
template <class Dto>
class HomeRecords {
public:
    using List = std::vector<Json::Shared<Dto>>;

    HomeRecords() = default;
    explicit HomeRecords(List records) : dtoList_(std::move(records)) {}

    const List& GetDtoList() const { return dtoList_; }
    // Adds the records that this list doesn't have yet.
    void SetDtoList(const List& setDtoList) {
        for (const auto& added : setDtoList) {
            const auto isSame = [&added](const auto& record) { return record->IsSame(*added); };
            if (std::ranges::none_of(dtoList_, isSame)) dtoList_.push_back(added);
        }
    }

private:
    List dtoList_;
};

template <class Dto>
class HomeBlockRecords : public HomeRecords<Dto> {
public:
    using HomeRecords<Dto>::HomeRecords;

    typename HomeRecords<Dto>::List GetDtoListLayout(int layoutId) const {
        typename HomeRecords<Dto>::List found;
        std::ranges::copy_if(this->GetDtoList(), std::back_inserter(found),
                             [layoutId](const auto& record) { return record->homeLayoutId == layoutId; });
        return found;
    }
};
using MHomeLayoutBannerDao = HomeBlockRecords<MHomeLayoutBannerDto>;  // stories and titles
using MAnnounceBannerDao = HomeBlockRecords<MAnnounceBannerDto>;

class MHomeLayoutDao : public HomeRecords<MHomeLayoutDto> {
public:
    static constexpr int HOME_LAYOUT_COMMON_TYPE = 1;  // category of the blocks that several tabs show

    using Dto = Json::Shared<MHomeLayoutDto>;
    using HomeRecords::HomeRecords;

    Dto GetDtoListLayout(int layoutId) const;  // the block with this id; null if there is none
    Dto GetDtoListLayoutType(E_HomeLayoutType layoutType) const;  // the first block of this type, or null
    List GetDtoListCommonCategoryList() const;
};
