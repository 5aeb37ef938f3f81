// The reader's options: the reading speed, and the settings that are saved on the device.

#include "story/engine/site/error.h"
#include "story/engine/site/play_setting.h"
#include "story/engine/site/site_config.h"
#include "story/engine/site/text_progress.h"
#include "tests/support/data_run.h"

namespace ScriptEngine {
namespace {

class ReadingOptions : public DataRun {};
using EngineErrorTest = DataRun;

TEST_F(ReadingOptions, ChangeTheReadingSpeed) {
    // Replaces the whole shared instance. The 300 returns as the wait of AUTO_LOW in the table,
    // while fields not named here take their defaults.
    Site::TextBoxConfig::Instance() = {.WaitAutoLow = 300};
    using enum TextSpeed;
    // Each row holds a speed, what it becomes after each of the three changes, and its two values.
    // The next automatic speed wraps around, from AUTO_HIGH to AUTO_LOW, and speeds that aren't
    // automatic keep their place. SKIP and AUTO_BACK have no manual partner, so they become
    // MANUAL_LOW.
    const struct {
        TextSpeed speed, automatic, manual, next;
        float characters, wait;
    } cases[] = {
        {MANUAL_LOW, AUTO_LOW, MANUAL_LOW, MANUAL_LOW, 75, 5},
        {MANUAL_HIGH, AUTO_HIGH, MANUAL_HIGH, MANUAL_HIGH, 75, 5},
        {AUTO_LOW, AUTO_LOW, MANUAL_LOW, AUTO_NORMAL, 75, 300},
        {AUTO_HIGH, AUTO_HIGH, MANUAL_HIGH, AUTO_LOW, 75, 20},
        {SKIP, SKIP, MANUAL_LOW, SKIP, 100, 10},
        {AUTO_BACK, AUTO_BACK, MANUAL_LOW, AUTO_BACK, 100, 200},
    };
    for (const auto& [speed, automatic, manual, next, characters, wait] : cases) {
        const auto after = [speed = speed](void (TextProgress::*change)()) {
            // Each change starts from a fresh object, so that the three results don't build on
            // each other.
            TextProgress progress{speed};
            (progress.*change)();
            return progress.CurrentSpeed;
        };
        EXPECT_EQ(after(&TextProgress::ChangeManual2Auto), automatic);
        EXPECT_EQ(after(&TextProgress::ChangeAuto2Manual), manual);
        EXPECT_EQ(after(&TextProgress::ChangeNextAuto), next);
        EXPECT_EQ(TextProgress{speed}.CurrentSpeedValue(), characters);
        EXPECT_EQ(TextProgress{speed}.CurrentWaitValue(), wait);
    }
}

TEST_F(ReadingOptions, AreSavedOnTheDevice) {
    auto setting = PlaySetting::Load();
    EXPECT_TRUE(setting->EnableVibrate);
    EXPECT_TRUE(setting->BgmOnOFf);
    EXPECT_EQ(setting->BackBoardColor, (Color{1, 1, 1, 0.5f}));
    // Red, green and blue differ from the defaults too, which shows below that they return to 1.
    setting->BackBoardColor = {0, 0, 0, 0.25f};
    setting->EnableVibrate = setting->BgmOnOFf = false;
    setting->SeVolume = 0;
    setting->VoiceVolume = 0.25f;
    setting->PlayMode = PlaySetting::E_PlayMode::novel;
    setting->Save();
    // Comes between saving and loading, so that the values have to survive the start of a new run.
    BeginNewRun();
    setting = PlaySetting::Load();
    EXPECT_FALSE(setting->EnableVibrate || setting->BgmOnOFf);
    EXPECT_EQ(setting->BackBoardColor, (Color{1, 1, 1, 0.25f}));  // only the alpha is saved
    // A saved volume of 0 must stay 0 and not turn into a default. BgmVolume wasn't changed, so
    // the whole 0.5 is its share.
    EXPECT_EQ(setting->SeVolume + setting->BgmVolume, 0.5f);
    EXPECT_EQ(setting->VoiceVolume, 0.25f);
    EXPECT_EQ(setting->PlayMode, PlaySetting::E_PlayMode::novel);
}

TEST_F(EngineErrorTest, TheRetryCallbackOfAnErrorRunsOnlyOnce) {
    Error::Item item = Error::Get(Error::DOWNLOAD_STORY);
    int retries = 0;
    // Adds 1 only if the callback receives the item with the expected code, so the count checks
    // both the call and its argument.
    item.OnRetry.Add([&retries](const Error::Item& one) { retries += one.Code == Error::DOWNLOAD_STORY; });
    item.InvokeRetry();
    item.InvokeRetry();
    EXPECT_EQ(retries, 1);
    // A newly fetched item has no callback: adding one to the copy above didn't change what Get
    // returns.
    EXPECT_FALSE(Error::Get(Error::DOWNLOAD_STORY).IsEnableRetry());
    // An unknown code gives an item with the code -1.
    EXPECT_EQ(Error::Get(1).Code, -1);
}

}  // namespace
}  // namespace ScriptEngine
