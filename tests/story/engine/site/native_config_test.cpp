/*
 * Tests that a reading position is saved under its GstoryTypeId, can be loaded and cleared by that
 * id, and isn't found under another.
 */
#include "story/engine/site/native_config.h"

#include "platform/files/preferences.h"
#include "tests/support/run.h"

namespace ScriptEngine {
namespace {

class NativeConfigTest : public Run {};

TEST_F(NativeConfigTest, StoresTheReadingPositionOfEachStory) {
    NativeConfig config;
    config.GstoryTypeId = "7";
    config.ScenarioId = "301011";
    config.SheetNumber = 4;
    config.Choiced["3"] = "2";
    config.SaveLocal();
    const auto place = NativeConfig::LoadLocal("7");
    ASSERT_TRUE(place);
    EXPECT_EQ(place->ScenarioId, "301011");
    EXPECT_EQ(place->SheetNumber, 4);
    EXPECT_EQ(place->Choiced, config.Choiced);
    EXPECT_FALSE(NativeConfig::LoadLocal("8"));
    NativeConfig::ClearLocal("7");
    EXPECT_FALSE(NativeConfig::LoadLocal("7"));
    // The key ends with the id that LoadLocal is given. A stored value that can't be decoded
    // counts as no saved position.
    Preferences::Set("ScriptEngine.Config.Local.7", "no code");
    EXPECT_FALSE(NativeConfig::LoadLocal("7"));
}

}  // namespace
}  // namespace ScriptEngine
