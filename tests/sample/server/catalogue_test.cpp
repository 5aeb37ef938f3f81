/*
 * Writes a small catalogue file into a temporary folder, reads it back through Catalogue, and
 * checks which records are kept, how they are ordered and what is logged about a bad one.
 */
#include "sample/server/catalogue.h"

#include <gmock/gmock.h>

#include "platform/files/files.h"
#include "platform/log.h"
#include "sample/server/stories/offers.h"
#include "tests/support/files.h"

namespace {

using namespace Sample;
using testing::ElementsAre;

class CatalogueTest : public testing::Test {
protected:
    CatalogueTest() {
        listener_ = Log::AddListener([this](Log::Level, std::string_view text) { log_.emplace_back(text); });
    }
    // The listener holds a pointer to this fixture. It must be removed here, before log_ is
    // destroyed, or a later log line would write into a dead vector.
    ~CatalogueTest() override { Log::RemoveListener(listener_); }

    Catalogue Read(std::string_view text) const {
        EXPECT_FALSE(Files::Write(folder_.Path() / "catalogue.json", text));
        return Catalogue(folder_.Path());
    }

    std::vector<std::string> log_;

private:
    TemporaryFolder folder_;
    int listener_;
};

TEST_F(CatalogueTest, AnInvalidRecordIsSkipped) {
    const Catalogue catalogue =
        Read(R"({"offers": [{"story": 101, "point": 10}, {"point": 20}, {"story": 301, "point": 30}]})");
    // Of three records, the middle one has no story. The other two stay, and the log gets one line
    // for it.
    EXPECT_EQ(catalogue.Read<std::vector<Offer>>("offers").size(), 2u);
    EXPECT_THAT(log_, ElementsAre("offers: \"story\" is missing"));
}

TEST_F(CatalogueTest, HomeBlocksAreOrderedByTheirSortNumber) {
    const auto feed = Read(R"({"feeds": {"free": [{"type": 5, "sort": 1}, {"type": 2}]}})").Feed();
    ASSERT_EQ(feed.size(), 2u);
    EXPECT_EQ(feed[0].type, E_HomeLayoutType::storyLayoutType);
    EXPECT_EQ(feed[1].type, E_HomeLayoutType::titleWithCaptionLayoutType);
}

}  // namespace
