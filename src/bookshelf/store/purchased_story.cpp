/*
 * Turns one story of a server's reply into a table row. The reply must have a positive ID; other
 * gaps are filled with defaults, and a story that the catalogue lacks is still returned.
 */
#include "bookshelf/store/purchased_story.h"

#include "core/json/record.h"
#include "state/master/master_dao.h"

namespace {

// Stands in for a missing or unreadable date, as the table declares `get_date` and `release_date`
// NOT NULL. It is earlier than real dates, so such a story doesn't count as the latest purchase if
// another has a date.
constexpr DateTime kNoDate = std::chrono::local_days(std::chrono::year(1) / 1 / 1);

struct PurchasedDto : Json::Record {
    int gstoryId = Needed("m_gstory_id", NotNull);
    std::string caption = Optional("caption", AsText);
    std::string getDate = Optional("get_date");
    std::string releaseDate = Optional("release_date");
    std::string playDate = Optional("play_date");
    int titleId = Optional("m_title_id");
    std::string charaName = Optional("chara_name", AsText);
    int readStatus = Optional("read_status");
};

}  // namespace

std::optional<UBookshelfPurchased> UBookshelfPurchased::Read(const Json::Value& reply) {
    const auto dto = Json::To<std::optional<PurchasedDto>>(reply);
    if (!dto || dto->gstoryId <= 0) return std::nullopt;
    UBookshelfPurchased story;
    story.gstory_id = dto->gstoryId;
    story.caption = dto->caption;
    story.get_date = Dates::Parse(dto->getDate).value_or(kNoDate);
    story.release_date = Dates::Parse(dto->releaseDate).value_or(kNoDate);
    story.play_date = Dates::Parse(dto->playDate).value_or(kNoDate);
    story.title_id = dto->titleId;
    story.chara_name = dto->charaName;
    story.read_status = dto->readStatus;
    story.AddCatalogueData();
    return story;
}

// Changes nothing unless the catalogue has the story, so a row keeps its earlier texts and image
// after the catalogue drops it.
bool UBookshelfPurchased::AddCatalogueData() {
    const auto known = MasterDao::MGstoryDao()->GetDto(gstory_id);
    if (!known) return false;
    story_name = known->name;
    detail = known->detail;
    story_type = known->storyType;
    image_url = known->ImgUrl();
    return true;
}
