#include "tests/gacha/gacha_run.h"

namespace {

class GachaEventTest : public GachaRun {};

TEST_F(GachaEventTest, ThePageShowsWhatAHeartCosts) {
    Open(kRunning);
    EXPECT_TRUE(Sees("× 5"));
    EXPECT_TRUE(Sees("× 50"));
    Look("gacha_event");
    Open(kPast);
    EXPECT_TRUE(Sees("300pt"));
    Look("gacha_event_past");
    Open(kOver);
    EXPECT_TRUE(Sees("終了しました"));
    Look("gacha_event_over");
}

}  // namespace
