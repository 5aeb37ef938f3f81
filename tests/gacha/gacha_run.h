// Test fixture for the sample server's events: one is running, one is over and can be opened again, one is
// over for good, and one is for readers with a plan.
#pragma once

#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "gacha/data/gacha_play_dao.h"
#include "sample/server/readers/belongings.h"
#include "tests/support/story_run.h"

class GachaRun : public StoryRun {
protected:
    static constexpr int kRunning = 1, kPast = 2, kOver = 3, kForMembers = 4;

    // Each play gives the first of the most frequent items.
    GachaRun() { server_->Set("dice", 0); }

    void Open(int seriesId) {
        SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID, seriesId);
        Go(SceneName::GachaEventTopScene);
        ASSERT_TRUE(WaitUntil([seriesId] { return GachaEventTopDao::Find(seriesId) && ShowsPicture(); }));
        Wait(1);
    }
    static void SkipEffect(bool skips = true) {
        Tacet::TcPermanentData::SetData(PrefsDataKey::GACHA_EVENT_SKIP_EFFECT, skips ? "1" : "0");
    }
    static void TapButton(const char* button) { Tap(*Object::Find("ScrollPanel")->Child(button)); }
    static void Confirm() {
        ASSERT_TRUE(Sees("ハートを贈りますか"));
        TapText("OK");
    }

private:
    static bool ShowsPicture() {
        const Object* page = Object::Find("Page");
        const Object* picture = page ? page->Child("Picture/Texture") : nullptr;
        return picture && picture->Get<Texture>()->GetPicture();
    }
};
