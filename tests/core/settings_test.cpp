#include "core/settings.h"

#include <gmock/gmock.h>

#include "tests/support/files.h"
#include "tests/support/run.h"

namespace {

Setting<std::string> host{"TEST_HOST", "default"};
Setting<int> patience{"TEST_PATIENCE", 8};

class SettingsTest : public Run {
protected:
    std::optional<std::string> Load(std::string_view text) const {
        const auto file = folder_.Path() / "settings.json";
        std::ofstream(file) << text;
        return Settings::Load(file);
    }

private:
    TemporaryFolder folder_;
};

TEST_F(SettingsTest, ValuesFromAFileReplaceTheDefaultsUntilTheAppEnds) {
    EXPECT_EQ(Load(R"({"TEST_HOST": "http://127.0.0.1:80"})"), std::nullopt);
    EXPECT_EQ(host.Get(), "http://127.0.0.1:80");
    EXPECT_EQ(patience.Get(), 8);
    Frames::EndRun();
    EXPECT_EQ(host.Get(), "default");
}

TEST_F(SettingsTest, ReportsInvalidEntriesInTheFile) {
    EXPECT_THAT(Load(R"({"TEST_HORST": ""})").value_or(""), testing::HasSubstr("TEST_HORST"));
    EXPECT_THAT(Load(R"({"TEST_PATIENCE": "8"})").value_or(""), testing::HasSubstr("TEST_PATIENCE"));
    EXPECT_TRUE(Load("[1]"));
    EXPECT_TRUE(Load("{"));
    EXPECT_TRUE(Settings::Load("/no/such/file"));
}

}  // namespace
