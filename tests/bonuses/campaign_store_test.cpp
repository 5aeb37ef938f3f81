/*
 * Feeds a campaign list, keyed by title ID as the server sends it, into the shared campaign store
 * and checks the lists it derives for running and obtained campaigns. One reading of the JSON
 * serves all checks, so the dates are chosen to tell the rules apart.
 */
#include <gmock/gmock.h>

#include "shared/rewards/campaign_title_list_dao.h"
#include "tests/support/run.h"

using testing::ElementsAre;

namespace {

using DateOf = CampaignTitleListDao::CampaignDate;

// Doubled braces come out of fmt::format as single ones. An empty last argument means that the
// reader hasn't obtained the campaign.
std::string Campaign(int title, int enabled, int released, const char* start, const char* end,
                     const char* got) {
    return fmt::format(R"({{"campaign_id":1,"title_id":{},"name":"n","enable_flag":{},"release_flag":{},
        "start_date":"{}","end_date":"{}","get_date":"{}"}})",
                       title, enabled, released, start, end, got);
}

class CampaignStoreTest : public Run {
protected:
    static std::vector<std::string> Lines(const std::vector<CampaignTitleListDao::TitleDate>& dates) {
        std::vector<std::string> lines;
        for (const auto& [title, date] : dates) lines.push_back(fmt::format("{} {}", title, date));
        return lines;
    }
};

TEST_F(CampaignStoreTest, GroupsRunningAndObtainedCampaignsByTitle) {
    // The entry with nothing but campaign_id 3 is dropped with a warning, and the others of title
    // 12 are kept.
    campaignsAndCoupons->ReadCampaigns(*Json::Parse(
        fmt::format(R"({{"12":[{},{},{{"campaign_id":3}},{}],"5":[{}],"4":[{}]}})",
                    Campaign(12, 1, 0, "01-05", "02-01", ""), Campaign(12, 1, 0, "01-20", "01-31", ""),
                    Campaign(12, 1, 1, "01-21", "01-22", "01-25"),
                    Campaign(5, 0, 1, "01-01", "01-02", "01-03"), Campaign(4, 0, 0, "01-01", "01-02", ""))));
    // Title 12 has running campaigns from 01-05 and 01-20, so the newest start is 01-20. The
    // obtained one starts on 01-21 but doesn't count here, just as its end on 01-22 doesn't count
    // below.
    EXPECT_THAT(Lines(campaignsAndCoupons->GetCurrentTitleList(DateOf::NewestStart)),
                ElementsAre("12 01-20"));
    EXPECT_THAT(Lines(campaignsAndCoupons->GetCurrentTitleList(DateOf::NearestEnd)), ElementsAre("12 01-31"));
    // Title 4 is neither enabled nor released, so it is in none of these lists.
    EXPECT_THAT(Lines(campaignsAndCoupons->GetHistoryTitleList()), ElementsAre("12 01-25", "5 01-03"));
    EXPECT_EQ(campaignsAndCoupons->GetDtoCurrentList(12).size(), 3);
    EXPECT_TRUE(campaignsAndCoupons->GetDtoCurrentList(13).empty());
    EXPECT_EQ(TakeWarnings().size(), 1) << "one of the campaigns is invalid";
}

}  // namespace
