#include <gmock/gmock.h>

#include "gacha/data/gacha_event_top_dao.h"
#include "sample/server/belongings.h"
#include "tests/support/story_run.h"

namespace {

class GachaEventTest : public StoryRun {
protected:
    void Open(int seriesId) {
        SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID, seriesId);
        Go(SceneName::GachaEventTopScene);
        ASSERT_TRUE(WaitUntil([seriesId] { return GachaEventTopDao::Find(seriesId) && ShowsPicture(); }));
        Wait(1);
    }

private:
    static bool ShowsPicture() {
        const Object* page = Object::Find("Page");
        return page && page->Child("Picture/Texture")->Get<Texture>()->GetPicture();
    }
};

TEST_F(GachaEventTest, ThePageShowsWhatAHeartCosts) {
    Open(1);
    EXPECT_TRUE(Sees("× 3"));
    EXPECT_TRUE(Sees("× 30"));
    Look("gacha_event");
    Open(2);
    EXPECT_TRUE(Sees("300pt"));
    Look("gacha_event_past");
    Open(3);
    EXPECT_TRUE(Sees("終了しました"));
    Look("gacha_event_over");
}

}  // namespace
