/*
 * Plays a sample video and checks its countdown and the events it reports.
 */
#include "app/sample_videos.h"

#include "tests/support/screen.h"

namespace {

class SampleVideosTest : public Screen {};

TEST_F(SampleVideosTest, RewardTheReaderAfterThreeSeconds) {
    Root();
    std::vector<RewardedVideos::Event> events;
    SampleVideos().Show("3", [&events](RewardedVideos::Event event) { events.push_back(event); });
    EXPECT_TRUE(Sees("あと3秒", 0));
    Wait(2.8f);
    EXPECT_TRUE(events.empty());
    // Now 3.3 seconds have passed. The reward has to come before the closing.
    Wait(0.5f);
    EXPECT_EQ(events, std::vector({RewardedVideos::Event::Rewarded, RewardedVideos::Event::Closed}));
    EXPECT_FALSE(Sees("広告", 0));
}

}  // namespace
