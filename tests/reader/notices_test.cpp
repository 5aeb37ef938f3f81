/*
 * Checks three notices of the reader: one for unlocked items, and a dial and a bar for the love
 * score. The last two need pictures from the title's folder, so their tests write small ones with
 * AddPictures, call Recreate and only then fetch the singleton, since the earlier notices have
 * been destroyed. After that they call Show with different values and compare the parts.
 */
#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "reader/notices/love_dialog.h"
#include "reader/notices/love_rod_dialog.h"
#include "reader/notices/secret_dialog.h"
#include "reader/options/personal_config.h"
#include "tests/reader/play_screen.h"

namespace {

class StoryNoticesTest : public PlayScreen {
protected:
    static void AddPictures(std::initializer_list<const char*> names) {
        // The title set here has to match the folder of title 1 below, where the notices look for
        // their pictures.
        SessionData::Set(SessionDataKey::TITLE_ID, 1);
        const auto folder = FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc, "1");
        std::filesystem::create_directories(folder);
        for (const char* name : names) Image(8, 8, 0xffffffff).SavePng(folder / name);
    }
    // Creates the notices again, because they load their pictures only when they are created.
    static void Recreate() {
        Object::Find("Notices")->DestroyNow();
        Layout::Load("Reader/Notices")->Instantiate(Root());
    }
};

TEST_F(StoryNoticesTest, TheNoticeForAnUnlockedItemStaysUntilItIsConfirmed) {
    auto* notice = NSecretDialog::Singleton();
    // clear wins if both numbers name a picture: 2 and 3 give pop_clear_illust. A clear of 5 names
    // none, so 5 and 4 fall back to pop_secret_voice.
    const struct {
        int clear, secret;
        const char* picture;  // null if no notice appears
    } cases[]{{1, 0, "pop_clear_movie"},
              {2, 3, "pop_clear_illust"},
              {3, 0, "pop_clear_story"},
              {4, 0, "pop_clear_voice"},
              {0, 1, "pop_secret_movie"},
              {0, 2, "pop_secret_illust"},
              {0, 3, "pop_secret_story"},
              {5, 4, "pop_secret_voice"},
              {0, 0, nullptr},
              {5, 0, nullptr}};
    for (const auto& each : cases) {
        notice->Show(each.clear, each.secret);
        ASSERT_EQ(notice->IsShowing(), each.picture != nullptr) << each.clear << each.secret;
        if (!each.picture) continue;
        Wait(1);
        EXPECT_EQ(notice->PopSprite->PictureName(), each.picture);
        TapText("はい");
        EXPECT_FALSE(notice->IsShowing());
    }
}

TEST_F(StoryNoticesTest, TheNeedleOfTheDialTurnsToTheLoveScore) {
    NLoveDialog::Singleton()->Show(5, 9);
    EXPECT_FALSE(NLoveDialog::Singleton()->IsShowing());  // the title has no pictures for the dial
    AddPictures({"object_needle.png", "object_display.png", "bg_pop_top.png", "bg_pop_bottom.png"});
    Recreate();
    auto* dial = NLoveDialog::Singleton();
    dial->Show(PersonalConfig::NO_SCORE, 9);
    EXPECT_FALSE(dial->IsShowing());
    // The needle stops at the ends of the dial: 5 turns it to 40 degrees, while 25 and -3 lie
    // beyond the ends and rest at -90 and 90.
    for (const auto& [score, angle] : {std::pair(5, 40.0f), std::pair(25, -90.0f), std::pair(-3, 90.0f)}) {
        dial->Show(score, 9);
        Wait(4);
        EXPECT_NEAR(dial->NeedleObject->Host().Rotation().z, angle, 0.1f) << score;
        EXPECT_EQ(dial->BranchObject->Host().Rotation().z, -90);
        Tap({400, 225});
        EXPECT_FALSE(dial->IsShowing());
    }
}

TEST_F(StoryNoticesTest, TheLoveScoreBarHasASectionForEachRank) {
    AddPictures({"rod_object_needle.png", "rod_object_bg.png", "rod_object_n.png", "rod_object_h.png",
                 "rod_object_sh.png", "rod_object_label_n.png", "rod_object_label_h.png",
                 "rod_object_label_sh.png"});
    Recreate();
    auto* bar = NLoveRodDialog::Singleton();
    const auto parts = [bar] {
        std::vector<float> widths;
        for (const auto& segment : bar->segments)
            if (segment.part->Host().IsShown()) widths.push_back(segment.part->Size().x);
        return widths;
    };
    bar->Show(12, 20, {10, 15});
    Wait(3);
    // The sections share a width of 360: 0 to 10 out of 20 gives 180, while 10 to 15 and 15 to 20
    // give 90 each.
    EXPECT_EQ(parts(), (std::vector<float>{180, 90, 90}));
    // From the left end at -180 the needle moves 12 / 20 * 360 = 216 to the right.
    EXPECT_NEAR(bar->NeedleObject->Host().Position().x, 36, 0.1f);  // a score of 12 out of 20
    bar->Show(12, 20, {5, 20});  // the third rank begins at the end of the bar
    EXPECT_EQ(parts(), (std::vector<float>{90, 270}));
    bar->Show(12, 20, {0, 15});  // 0: the story has no second rank, but a third one
    EXPECT_EQ(parts(), (std::vector<float>{270, 90}));
    EXPECT_FALSE(bar->segments[1].part->Host().IsShown());
    // Hidden first, so that the check below can tell that Show did not open the bar for a total of
    // 0.
    bar->Hide();
    bar->Show(3, 0, {5});
    EXPECT_FALSE(bar->IsShowing());
}

}  // namespace
