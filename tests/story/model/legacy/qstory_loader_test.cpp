/*
 * Checks the loader of the older binary format in both directions. Full stories are saved and
 * loaded again in each version and encoding, while handmade bytes pin down the format itself, the
 * tolerated irregularities and the failure messages. `File` puts the outer layout around a script,
 * so most cases spell out only the elements they are about.
 */
#include "story/model/legacy/qstory_loader.h"

#include <gtest/gtest.h>

#include "tests/story/model/legacy/full_legacy_story.h"

namespace ScriptEngine::Legacy {
namespace {

using namespace std::string_literals;

// A file with this script, which must be shorter than 200 bytes, and these resources.
std::string File(const std::string& body, const std::string& resources = "") {
    // These five bytes stand before the first element and count towards the script's length.
    const std::string script = "\x03\x01\x11\0\xFF"s + body;
    // The length has four bytes, highest first, after the leading \x01. Only the last one is
    // filled in here, which is why the script must stay short: an empty body gives 0, 0, 0, 5.
    return "\x01\0\0\0"s + static_cast<char>(script.size()) + script + resources;
}

std::string ResourcesOf(const QStory& story) {
    std::string all;
    for (const auto& [name, resource] : story.Resources)
        all += fmt::format("{}({})={} ", name, resource.Ext, resource.Data);
    return all;
}

struct Form {
    const char* name;
    ZephVer version;
    Charset charset;
};

class LegacyFormat : public testing::TestWithParam<Form> {};

TEST_P(LegacyFormat, SavingAndLoadingKeepsTheWholeStory) {
    const auto [name, version, charset] = GetParam();
    const QStoryLoader loader(version, charset);
    // A story for version 2.3 leaves out what that version can't store, or the comparison below
    // would fail.
    const QStory story = FullLegacyStory(version == ZephVer::VER_30);
    const auto file = loader.Save(story);
    ASSERT_TRUE(file) << file.error().ToString();
    const auto again = loader.Load(*file);
    ASSERT_TRUE(again) << again.error().ToString();
    // The XML form stands in for a comparison of all fields. The resources are compared
    // separately.
    EXPECT_EQ(SaveXml(*again), SaveXml(story));
    EXPECT_EQ(ResourcesOf(*again), ResourcesOf(story));
    // Fixed text besides the comparison, so that a change of both sides in the same way is
    // noticed. The `s` suffix keeps the zero byte.
    EXPECT_EQ(ResourcesOf(*again), "ren.png(png)=\0picture\xFF ren1.mp3(mp3)= "s);
}

INSTANTIATE_TEST_SUITE_P(Forms, LegacyFormat,
                         testing::Values(Form{"Version23", ZephVer::VER_23, Charset::Utf8},
                                         Form{"Version30", ZephVer::VER_30, Charset::Utf8},
                                         Form{"ShiftJis", ZephVer::VER_30, Charset::ShiftJis}),
                         [](const auto& form) { return form.param.name; });

TEST(QStoryLoader, ReadsItsFileFormat) {
    // <game><game_id>42</game_id><scenarios><scenario><scenario_no>1, then one text of two lines
    const std::string story = "\x45\x46\x03\x34\x32\0\x01\x50\x51\x52\x03\x31\0\x01\x75\x76"s;
    // The literal is split after \x03, because the hex escape would otherwise take in the letter
    // A. The outer elements are never closed, and the story still loads.
    const std::string text =
        "\x87\x03"
        "A[NEXT][NEXT]B\n[NEXT]\0\x01"s;
    const auto read = QStoryLoader(ZephVer::VER_30)
                          .Load(File(story + text,
                                     "\0\0\0\x02"
                                     "voice1.mp3xy"s));
    ASSERT_TRUE(read) << read.error().ToString();
    EXPECT_EQ(read->GameId, 42);
    // [NEXT] separates lines. The empty piece between two marks and the lone line break give no
    // line. The text has no number, so its key is 0.
    EXPECT_EQ(read->Sheets.at(1).Texts.at(0).Lines, (std::vector<std::string>{"A", "B"}));
    EXPECT_EQ(ResourcesOf(*read), "voice1.mp3(mp3)=xy ");
}

TEST(QStoryLoader, ReadsVersion23WithAndWithoutARootElement) {
    const std::string number = "\x46\x03\x34\x32\0\x01"s;
    // The body either starts directly with the game's number or has it inside a root element, \x45
    // to \x01.
    for (const std::string& body : {number, "\x45"s + number + "\x01"}) {
        const auto story = QStoryLoader(ZephVer::VER_23).Load(File(body));
        ASSERT_TRUE(story) << story.error().ToString();
        EXPECT_EQ(story->GameId, 42);
    }
}

TEST(QStoryLoader, ReadsWindowsShiftJis) {
    // The bytes 87 40 are ① and 81 60 is the full-width tilde. FF is no character and 82 lacks its
    // second byte, so each gives one U+FFFD; the zero that ends the string isn't swallowed by the
    // 82.
    const std::string name = "\x45\x47\x03\x87\x40~\x81\x60\xFF\x82\0\x01"s;  // ends in mid-character
    const auto story = QStoryLoader(ZephVer::VER_30, Charset::ShiftJis).Load(File(name));
    ASSERT_TRUE(story) << story.error().ToString();
    EXPECT_EQ(story->GameName, "①~～\uFFFD\uFFFD");
}

TEST(QStoryLoader, ReportsWhatIsBrokenAndWhere) {
    const std::string text = "\x76\x87\x03x\0\x01\x01"s;  // a text element without its number
    const std::string scenario = "\x45\x51\x75"s;
    // Positions in the file count from after its first byte: the length takes 0 to 3 and an empty
    // script 4 to 8, so resources start at 9. A resource has a length of 4 bytes and a name of 10,
    // so its data starts at 23. The nesting error counts within the script instead: after the 5
    // header bytes, the 33rd element is byte 37. Texts and sheets without a number count as 0, so
    // two of them collide.
    const struct {
        std::string file;
        const char* failure;
    } cases[] = {
        {"", "The file is cut short @ byte 0"},
        {"\x01\0\0"s, "The file is cut short @ byte 0"},
        {"\x01\0\0\0\x09\x03"s, "The file is cut short @ byte 4"},
        {"\x01\xFF\xFF\xFF\xFF\x03"s, "The file is cut short @ byte 4"},
        {"\x01\0\0\0\x03\x03\x01\x11"s, "The script is shorter than its header @ byte 0"},
        {File("", "\0\0\0"s), "The file is cut short @ byte 9"},
        {File("",
              "\0\0\0\x05"
              "name567.90data"s),
         "The file is cut short @ byte 23"},
        {File("", "\x80\0\0\0name567.90data"s), "The file is cut short @ byte 23"},
        {File(std::string(33, '\x45')), "The script is nested too deeply @ byte 37"},
        {File("\x45\x01\x45\x01"), "The script has two roots"},
        {File(scenario + "\x76\x01"), "A text has no text_text @ sheet 0, text 0"},
        {File(scenario + text + text), "Two texts have the same number @ sheet 0, text 0"},
        {File("\x45\x51\x01\x51\x01"), "Two sheets have the same number @ sheet 0"},
    };
    for (const auto& [file, failure] : cases) {
        const auto story = QStoryLoader(ZephVer::VER_30).Load(file);
        ASSERT_FALSE(story) << failure;
        EXPECT_EQ(story.error().ToString(), failure);
    }
}

TEST(QStoryLoader, RefusesToSaveTextsThatItCannotEncode) {
    const QStoryLoader loader(ZephVer::VER_30, Charset::ShiftJis);
    QStory story;
    story.GameName = "♥";
    EXPECT_EQ(loader.Save(story).error().ToString(), "The script has a character that the encoding lacks");
    // The name must be encodable again, or saving would stop at it before it reaches the resource.
    // "evening.jpeg" has 12 bytes, and the field for names has 10.
    story.GameName = "";
    story.Resources.Set("evening.jpeg", Resource("evening.jpeg", ""));
    EXPECT_EQ(loader.Save(story).error().ToString(),
              "This resource name is too long, or can't be encoded @ evening.jpeg");
}

}  // namespace
}  // namespace ScriptEngine::Legacy
