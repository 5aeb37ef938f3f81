/*
 * Reads the headers below src that open the Message namespace, collects the names of their text
 * constants, and fails if a name occurs twice.
 */
#include <gtest/gtest.h>

#include <regex>

#include "platform/files/files.h"
#include "tests/support/files.h"

namespace {

// The compiler doesn't notice two features that define the same name, as no file includes both.
TEST(TextsTest, NoTwoMessageConstantsShareAName) {
    const std::regex text(R"(inline constexpr char (\w+)\[\])");
    std::map<std::string, std::filesystem::path> places;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(SourceFolder() / "src")) {
        if (entry.path().extension() != ".h") continue;
        const std::string content = Files::Read(entry.path()).value_or("");
        if (content.find("namespace Message {") == std::string::npos) continue;
        for (std::sregex_iterator found(content.begin(), content.end(), text), end; found != end; ++found) {
            // emplace keeps the first entry, so `place` names the header that had the name before.
            const auto [place, isNew] = places.emplace((*found)[1], entry.path());
            EXPECT_TRUE(isNew) << (*found)[1] << " is in " << place->second << " and " << entry.path();
        }
    }
    // Fails if a wrong folder or pattern finds hardly anything.
    EXPECT_GT(places.size(), 100u);
}

}  // namespace
