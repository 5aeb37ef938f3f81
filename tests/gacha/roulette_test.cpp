#include "gacha/gacha.h"
#include "gacha/roulette/roulette_popup.h"
#include "platform/device/rewarded_videos.h"
#include "platform/ui/sight.h"
#include "tests/gacha/gacha_run.h"

namespace {

// Each video is watched to its end at once.
class Videos : public RewardedVideos {
public:
    bool IsAvailable() override { return true; }
    void Show(const std::string&, std::function<void(Event)> onEvent) override {
        onEvent(Event::Rewarded);
        onEvent(Event::Closed);
    }
};

class RouletteTest : public GachaRun {
protected:
    static void Tap(std::string_view button) {
        const Object& shown = *Object::Find("RoulettePopup(Clone)")->Child(button);
        ASSERT_TRUE(WaitUntil([&] { return Sight::AreaOf(shown) != nullptr; })) << "a call is under way";
        GachaRun::Tap(shown);
    }
};

TEST_F(RouletteTest, BringsWhatTheServerHasDrawn) {
    Open(kRunning);
    SetService<RewardedVideos>(std::make_unique<Videos>());
    Object::Create("IronSourceManager", Root())->Add<IronSourceManager>();
    Gacha::ShowRoulette();
    ASSERT_TRUE(Sees("あと3回"));
    Wait(1);
    Look("roulette");
    Tap("ButtonViewing");
    ASSERT_TRUE(Sees("ストップを押してね"));
    Tap("ButtonStop");
    ASSERT_TRUE(Sees("自動的に追加されます", 90));
    Look("roulette_result");
    EXPECT_EQ(User().TotalPoint(), 1260);
}

}  // namespace
