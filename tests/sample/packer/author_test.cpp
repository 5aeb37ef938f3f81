// The packer's messages about mistakes that authors make in their files.
#include <gmock/gmock.h>

#include <csignal>

#include "core/json/json.h"
#include "platform/files/files.h"
#include "sample/packer/package/outputs.h"
#include "sample/packer/package/pack.h"
#include "tests/support/files.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

// A small set of content that packs without mistakes, keyed by the path below the source folder.
// Its parts depend on each other: the game cup.txt refers to tea/1.txt and uses the pictures room
// and ren, and ren.svg contains room.svg. Tests swap phrases in these texts and expect exact line
// numbers, so a new line break or an earlier copy of a phrase breaks them. For example, the first
// "id": 7 must stay the title's, not that of story 701.
const std::map<fs::path, std::string> kTitle{
    {"stories/tea/title.json", R"({
  "titles": [{
    "id": 7, "domain": "tea", "name": "Tea", "kana": "tea", "caption": "", "introduction": "",
    "released": "2026-12-25", "jacket": "room", "logo": "room", "background_colours": ["#000", "#000", "#000", "#000"],
    "character": {"name": "Ren", "picture": "ren"},
    "cast": {"Ren": {"name": "Ren", "picture": "ren"}},
    "stories": [{"id": 701,
      "name": "Green tea", "detail": "", "message": "",
      "chapters": [
        {"id": 7011, "name": "1", "screenplay": "1.txt"},
        {"id": 7012, "name": "2", "screenplay": "2.txt"}
      ]
    }]
  }],
  "offers": [{"story": 701, "point": 100, "trial": 1}],
  "feeds": {"new": [{"type": 2, "stories": [701]}]},
  "pictures": [{"drawing": "room", "width": 8, "height": 8, "file": "contents/tea/room.png"}],
  "films": [{"file": "dlc/tea.mp4", "seconds": 1, "drawings": ["room"], "music": "rain"}]
}
)"},
    {"stories/tea/1.txt", "# One\n> place room\nNight.\n"},
    {"stories/tea/2.txt", "# Two\n> place room\nRen：Tea?\n"},
    {"stories/pictures/room.svg",
     "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\">\n<path d=\"M0 0H8V8Z\"/>\n</svg>\n"},
    {"stories/pictures/ren.svg",
     "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\">\n<image href=\"room.svg\"/>\n</svg>\n"},
    {"stories/pictures/cup.svg",
     "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"><path d=\"M0 0H8V8Z\"/></svg>\n"},
    {"seekstory/cup.txt",
     "# A cup\n> before tea/1.txt\n> music rain\n== evidence cup room\nA cup\n== person Ren ren\nJob：Tea\n"
     "> find cup\n"}};

// Gives each test its own source folder with the files of kTitle. A test edits them with Write or
// Change, calls Pack, and checks the mistakes or the target folder, which packing creates.
class AuthorTest : public testing::Test {
protected:
    AuthorTest() {
        for (const auto& [file, text] : kTitle) Write(file, text);
    }

    void Write(const fs::path& file, std::string_view text) {
        ASSERT_FALSE(Files::Write(source_ / file, text));
    }
    void Change(const fs::path& file, std::string_view from, std::string_view to) {
        // Starts from the text in kTitle, not from the file on disk, so a second Change of the
        // same file undoes the first. Just the first match is replaced. A phrase that isn't found
        // fails the test, which would otherwise pack unchanged content.
        std::string text = kTitle.at(file);
        const std::size_t place = text.find(from);
        ASSERT_NE(place, text.npos) << from;
        Write(file, text.replace(place, from.size(), to));
    }

    // The mistakes as they are printed, but with short paths.
    std::vector<std::string> Pack() {
        std::vector<std::string> lines;
        for (const Mistake& mistake : PackStories(source_, target_)) {
            std::string line = mistake.ToString();
            // Searches again after each cut, since a message can hold two paths, as for an id used
            // in two files. With the source /x/sample, "/x/sample/stories/tea/2.txt:1" becomes
            // "stories/tea/2.txt:1"; the + 1 below removes the slash.
            for (std::size_t at = 0; (at = line.find(source_.string() + "/")) != line.npos;)
                line.erase(at, source_.string().size() + 1);
            lines.push_back(std::move(line));
        }
        return lines;
    }

    // Gives each output file with its time of change, so two calls show what a run rewrote. The
    // iterator throws if target_ doesn't exist, so a successful Pack has to come first.
    std::map<std::string, fs::file_time_type> Written() const {
        std::map<std::string, fs::file_time_type> times;
        for (const auto& entry : fs::recursive_directory_iterator(target_))
            if (entry.is_regular_file())
                times[entry.path().lexically_relative(target_)] = entry.last_write_time();
        return times;
    }

    // Has to be declared before the two paths: members are initialised in this order, and both
    // paths are built from it.
    TemporaryFolder folder_;
    fs::path source_ = folder_.Path() / "sample";
    fs::path target_ = folder_.Path() / "content";
};

// One edit of one file, from one phrase to another, and the single message it must lead to.
struct MistakeCase {
    const char *file, *from, *to;
    const char* message;

    // GoogleTest finds this function by its name and uses it to print the parameter of a failed
    // case.
    friend void PrintTo(const MistakeCase& test, std::ostream* out) { *out << test.message; }
};

class AuthorMistakeTest : public AuthorTest, public testing::WithParamInterface<MistakeCase> {};

TEST_P(AuthorMistakeTest, IsReportedWithItsFileAndLine) {
    const auto& [file, from, to, message] = GetParam();
    Change(file, from, to);
    // Matching exactly one element also rules out follow-up mistakes. The target folder mustn't
    // appear, because a mistake has to stop the packer before it writes there.
    EXPECT_THAT(Pack(), ElementsAre(message));
    EXPECT_FALSE(fs::exists(target_));
}

constexpr char kJson[] = "stories/tea/title.json", kDrawing[] = "stories/pictures/room.svg",
               kText[] = "stories/tea/2.txt", kGame[] = "seekstory/cup.txt";

INSTANTIATE_TEST_SUITE_P(
    Cases, AuthorMistakeTest,
    testing::Values(
        // Files that aren't JSON or UTF-8
        MistakeCase{kJson, "\"tea\",", "\"tea\"", "stories/tea/title.json:3: this isn't JSON: syntax error"},
        MistakeCase{kJson, "\n}\n", "\n", "stories/tea/title.json:19: this isn't JSON: incomplete JSON"},
        MistakeCase{kJson, "\n}\n", "\n}}\n", "stories/tea/title.json:19: this isn't JSON: extra data"},
        MistakeCase{kJson, "Green tea", "\x82\xA0",
                    "stories/tea/title.json:8: this isn't UTF-8: save the file in that encoding"},
        // Missing or wrong values in the JSON file
        MistakeCase{kJson, ", \"message\": \"\"", "",
                    "stories/tea/title.json:1: Story: \"message\" is missing"},
        MistakeCase{kJson, ", \"screenplay\": \"2.txt\"", "",
                    "stories/tea/title.json:1: the chapter 7012 needs a screenplay"},
        MistakeCase{kJson, "\"point\": 100", "\"point\": \"much\"",
                    "stories/tea/title.json:1: Offer: \"point\" isn't a whole number that fits"},
        MistakeCase{kJson, "[{\"type\": 2, \"stories\": [701]}]", "{\"type\": 2, \"stories\": [701]}",
                    "stories/tea/title.json:1: the file: \"new\" isn't a list"},
        MistakeCase{kJson, "\"offers\"", "\"ofers\"",
                    "stories/tea/title.json:1: unknown key \"ofers\" in a file with titles; known keys are "
                    "titles, offers, "
                    "endings, feeds, pictures, films, sounds, master"},
        MistakeCase{kJson, "\"detail\"", "\"form\": \"roman\", \"detail\"",
                    "stories/tea/title.json:1: no such form: roman; use novel, chat or comic"},
        MistakeCase{kJson, "\"id\": 7", "\"id\": 10000",
                    "stories/tea/title.json:1: the title id 10000 must be from 1 to 9999"},
        MistakeCase{kJson, "\"id\": 701,", "\"id\": 1000000,",
                    "stories/tea/title.json:1: the story id 1000000 must be from 1 to 999999"},
        MistakeCase{kJson, "\"id\": 7012", "\"id\": 0",
                    "stories/tea/title.json:1: the chapter id 0 must be from 1 to 999999100"},
        MistakeCase{kJson, "\"id\": 7011", "\"id\": 7012",
                    "stories/tea/title.json:1: the chapter 7012 is already used in stories/tea/title.json"},
        MistakeCase{kJson, "\"seconds\": 1", "\"seconds\": 0",
                    "stories/tea/title.json:1: dlc/tea.mp4 needs seconds and drawings"},
        MistakeCase{
            kJson, "\"chapters\"", "\"chapters\": [], \"former\"",
            "stories/tea/title.json:1: the title 7 needs stories, each with a chapter that has no \"love\""},
        // Missing files
        MistakeCase{kJson, "2.txt", "3.txt", "stories/tea/3.txt:1: can't be read"},
        MistakeCase{kJson, "\"jacket\": \"room\"", "\"jacket\": \"rom\"",
                    "stories/tea/title.json:1: no such picture: rom"},
        MistakeCase{kJson, "\"music\": \"rain\"", "\"music\": \"sun\"",
                    "stories/tea/title.json:1: no such music: sun"},
        MistakeCase{
            kJson, "\"offers\"", "\"sounds\": {\"bell\": \"bell.ogg\"}, \"offers\"",
            "stories/tea/title.json:1: no such sound in assets/sounds, neither in BGM nor in SE: bell.ogg"},
        // Mistakes in drawings, screenplays and games
        MistakeCase{kDrawing, "<path", "<image href=\"cup.svg\"/><path",
                    "stories/pictures/ren.svg:2: room.svg contains cup.svg, which would be missing here: add "
                    "an <image> with cup.svg before this one"},
        MistakeCase{kDrawing, "<path", "<paht", "stories/pictures/room.svg:2: no such SVG element: <paht>"},
        MistakeCase{kDrawing, "/>", ">",
                    "stories/pictures/room.svg:3: this isn't a drawing: Start-end tags mismatch"},
        MistakeCase{"stories/pictures/ren.svg", "room.svg", "rom.svg",
                    "stories/pictures/ren.svg:2: no such drawing: rom.svg"},
        MistakeCase{kText, "> place room\nRen：Tea?\n", "", "stories/tea/2.txt:1: the chapter has no texts"},
        MistakeCase{kDrawing, "viewBox", "viewbox",
                    "stories/pictures/room.svg:1: a drawing must begin with <svg "
                    "xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 WIDTH HEIGHT\">"},
        MistakeCase{kText, "> place", "＞ place",
                    "stories/tea/2.txt:2: \"＞\" must be \"> \", with the space"},
        MistakeCase{kText, "# Two", "#Two", "stories/tea/2.txt:1: \"#\" must be \"# \", with the space"},
        MistakeCase{kText, "Ren：", "> if said\n> end\nRen：",
                    "stories/tea/2.txt:3: no choice above in this chapter has \"+said\""},
        MistakeCase{kText, "Tea?", "\x82\xA0",
                    "stories/tea/2.txt:3: this isn't UTF-8: save the file in that encoding"},
        MistakeCase{kGame, "find cup", "find cap", "seekstory/cup.txt:8: there is no evidence \"cap\""},
        MistakeCase{kGame, "cup room", "cup rom", "seekstory/cup.txt:4: no such picture: rom"},
        MistakeCase{kGame, "music rain", "music sun", "seekstory/cup.txt:3: no such music: sun"}));

TEST_F(AuthorTest, TextsCanBeginWithMarkupCharacters) {
    // The cases above refuse "＞ place" and "#Two" as mistyped markup. Here "＊" and, after an empty
    // line, "#tea" are ordinary text, so the first character alone mustn't decide.
    Write(kText, "# Two\n> place room\n＊\n\n#tea\n");
    EXPECT_THAT(Pack(), IsEmpty());
}

// Some editors save files with a byte order mark and with Windows line ends.
TEST_F(AuthorTest, FilesCanHaveByteOrderMarksAndWindowsLineEnds) {
    for (const char* file : {kJson, kText, kGame}) {
        std::string text = "\xEF\xBB\xBF" + kTitle.at(file);
        // After the insertion the line feed stands at at + 1. Going on from at + 2 skips it; a
        // step of 1 would find the same line feed again and never end.
        for (std::size_t at = 0; (at = text.find('\n', at)) != text.npos; at += 2) text.insert(at, "\r");
        Write(file, text);
    }
    EXPECT_THAT(Pack(), IsEmpty());
    Write(kJson, "{\r\n\"titles\": \"Tea\r\n}");
    EXPECT_THAT(Pack(), ElementsAre("stories/tea/title.json:2: this isn't JSON: syntax error"));
}

TEST_F(AuthorTest, ADuplicateIdIsReportedWithBothFiles) {
    for (const auto& [file, text] : kTitle) {
        if (file.parent_path() == "stories/tea") Write("stories/tea-2" / file.filename(), text);
    }
    // The copy repeats the ids of the story and chapters as well, so Contains looks for its two
    // messages among possibly more.
    const auto mistakes = Pack();
    for (const char* what : {"title 7", "domain tea"})
        EXPECT_THAT(
            mistakes,
            Contains(fmt::format(
                "stories/tea-2/title.json:1: the {} is already used in stories/tea/title.json", what)));
}

TEST_F(AuthorTest, PackingMergesTheContentFiles) {
    Write("vote/feed.json", R"({"feeds": {"free": [{"type": 5}]}, "vote": {"heroes": [1]}})");
    Write("home/free.json", R"({"feeds": {"free": [{"type": 2}], "new": [{"type": 3}]}})");
    Write("more/vote.json", R"({"vote": {"heroes": [2, 3]}, "releases": {"latest": []}})");
    ASSERT_THAT(Pack(), IsEmpty());
    const auto content = Json::Parse(Files::Read(target_ / "catalogue.json").value_or(""));
    ASSERT_TRUE(content);
    // Lists with the same key are joined in the order of the paths: more/vote.json gives 2 and 3
    // before vote/feed.json gives 1.
    EXPECT_EQ(serialize(content->at("vote")), R"({"heroes":[2,3,1]})");
    EXPECT_EQ(content->at("feeds").at("free").as_array().size(), 2u);
    EXPECT_EQ(content->at("feeds").at("new").as_array().size(), 2u);
    // These ids are calculated from those of titles and chapters. They must not change, because apps have
    // stored them.
    const Json::Value& title = content->at("titles").at(0);
    EXPECT_EQ(title.at("character").at("id"), 71);
    const Json::Value& chapter = title.at("stories").at(0).at("chapters").at(0);
    // This is 7011 + 200000, and the script below is 7011 + 300000, the number that also names its
    // output file, 307011.bytes.
    EXPECT_EQ(chapter.at("scenario"), 207011);
    EXPECT_EQ(chapter.at("script"), 307011);
}

// The example uses the sample's own drawings.
TEST_F(AuthorTest, TheExampleInTheReadmeCanBePacked) {
    const fs::path sample = SourceFolder() / "sample/content/stories";
    const std::string readme = Files::Read(sample / "README.md").value_or("");
    // Cuts out a code block from its first line up to the closing fence. If that line isn't in the
    // README, begin is npos and substr throws, so the test fails instead of packing an empty file.
    const auto example = [&readme](std::string_view firstLine) {
        const std::size_t begin = readme.find(firstLine);
        return readme.substr(begin, readme.find("```", begin) - begin);
    };
    Write("stories/tea/title.json", example("{\n"));
    Write("stories/tea/1.txt", example("# 雨の日は、休みます\n"));
    Write("stories/tea/chat.txt", "# Ten\n傘屋：Tea?\n");
    Write("stories/tea/2.txt", "# Two\n> place street\n> 傘屋 laugh\n傘屋：Tea?\n");
    fs::copy_file(sample / "sounds.json", source_ / "stories/sounds.json");
    // The fixture's game goes because it uses the fixture's drawings, which are replaced next.
    // Their folder has to be gone before a link can be made in its place.
    fs::remove_all(source_ / "seekstory");
    fs::remove_all(source_ / "stories/pictures");
    fs::create_directory_symlink(sample / "pictures", source_ / "stories/pictures");
    EXPECT_THAT(Pack(), IsEmpty());
    // The path reflects the example's domain rain, story 702 and chapter 7021, since 7021 + 300000
    // = 307021.
    EXPECT_TRUE(fs::exists(target_ / "contents/rain/gstory/702/scripts/307021.bytes"));
}

TEST_F(AuthorTest, PackingRebuildsOnlyFilesAffectedByAChange) {
    const std::string story = "contents/tea/gstory/701/";
    const struct {
        fs::path file;
        const char *from, *to;
        // Listed in the order of the paths, since Written() is a sorted map and the comparison
        // goes position by position.
        std::vector<std::string> made;
    } cases[] = {
        {kText, "Tea?", "Cake?", {story + "scripts/307012.bytes"}},
        {kJson, "\"width\": 8", "\"width\": 9", {"catalogue.json", "contents/tea/room.png"}},
        {"stories/pictures/ren.svg", "8 8", "8 9", {"contents/chara/ren.png", story + "seek/cup.zip"}},
        // Also rebuilds the drawing that contains this one.
        {kDrawing,
         "8 8",
         "8 9",
         {"contents/chara/ren.png", story + "cover.png", story + "scripts/307011.bytes",
          story + "scripts/307012.bytes", story + "seek/cup.zip", "contents/tea/room.png",
          "contents/tea/title/cover.png", "dlc/tea.mp4"}}};
    for (const auto& test : cases) {
        // Undoes the edit of the case before, so that each case starts from the same content.
        for (const auto& [file, text] : kTitle) Write(file, text);
        ASSERT_THAT(Pack(), IsEmpty());
        const auto before = Written();
        // A run without a change mustn't touch a file, else the times would say nothing about the
        // edit below.
        ASSERT_THAT(Pack(), IsEmpty());
        EXPECT_EQ(Written(), before);
        Change(test.file, test.from, test.to);
        ASSERT_THAT(Pack(), IsEmpty());
        std::vector<std::string> made;
        for (const auto& [file, time] : Written())
            if (time != before.at(file)) made.push_back(file);
        EXPECT_THAT(made, testing::ElementsAreArray(test.made)) << test.file;
    }
}

TEST_F(AuthorTest, PackingDeletesFilesThatTheContentNoLongerUses) {
    ASSERT_THAT(Pack(), IsEmpty());
    ASSERT_TRUE(fs::exists(target_ / "contents/tea/room.png"));
    // Just the output path changes, not the drawing. The old file would stay if packing merely
    // added files.
    Change(kJson, "contents/tea/room.png", "contents/tea/other.png");
    ASSERT_THAT(Pack(), IsEmpty());
    EXPECT_FALSE(fs::exists(target_ / "contents/tea/room.png"));
    EXPECT_TRUE(fs::exists(target_ / "contents/tea/other.png"));
}

// Builds the output files "a" and "b".
class OutputsTest : public testing::Test {
protected:
    using Make = std::function<ScriptEngine::Result<void>(const fs::path&)>;

    // The lambda keeps the pointer, not the characters, so the text must outlive it, as a literal
    // does.
    static Make Text(const char* text) {
        return [text](const fs::path& to) { return WriteBytes(to, text); };
    }
    // Both outputs share one fingerprint, and a new one makes them be built again. The names a.txt
    // and b.txt are those that mistakes report.
    Mistakes Write(std::string fingerprint, Make a, Make b) const {
        Mistakes mistakes;
        WriteOutputs(
            {{"a", {fingerprint, "a.txt", std::move(a)}}, {"b", {fingerprint, "b.txt", std::move(b)}}},
            target_, mistakes);
        return mistakes;
    }

    TemporaryFolder folder_;
    fs::path target_ = folder_.Path() / "content";
};

TEST_F(OutputsTest, OneFailureLeavesAllFilesUnchanged) {
    ASSERT_THAT(Write("1", Text("a1"), Text("b1")), IsEmpty());
    const auto fail = [](const fs::path&) -> ScriptEngine::Result<void> {
        return ScriptEngine::Failure("can't be drawn", "");
    };
    // "a" could be made, but must keep "a1": the new outputs take effect together or not at all.
    EXPECT_THAT(Write("2", Text("a2"), fail), ElementsAre(Mistake{"b.txt", 1, "can't be drawn"}));
    EXPECT_EQ(Files::Read(target_ / "a"), "a1");
    // Uses the same fingerprint again. The failed run mustn't have recorded "2" as done, or
    // nothing would be built now.
    ASSERT_THAT(Write("2", Text("a2"), Text("b2")), IsEmpty());
    EXPECT_EQ(Files::Read(target_ / "a"), "a2");
    EXPECT_EQ(Files::Read(target_ / "b"), "b2");
}

TEST_F(OutputsTest, AnUnwritableTargetIsReported) {
    ASSERT_FALSE(Files::Write(folder_.Path() / "file", ""));
    // A folder can't be made below a regular file. The mistake names the target itself, not a.txt
    // or b.txt.
    target_ = folder_.Path() / "file/content";
    EXPECT_THAT(Write("1", Text("a"), Text("b")),
                ElementsAre(Mistake{target_, 1, "can't be written: Not a directory"}));
}

TEST_F(OutputsTest, AFileLeftIncompleteByAKilledRunIsRebuilt) {
    ASSERT_THAT(Write("1", Text("a1"), Text("b1")), IsEmpty());
    const auto end = [](const fs::path& to) -> ScriptEngine::Result<void> {
        // Leaves a partly written file behind: SIGKILL can't be caught, so no code of the process
        // runs after it to tidy up.
        std::ignore = WriteBytes(to, "hal");
        std::raise(SIGKILL);
        return {};
    };
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // EXPECT_EXIT starts this test again in a second process, which is killed before it can delete its
    // temporary files. So they are created in `folder_`, which is deleted at the end.
    const fs::path usual = fs::temp_directory_path();
    // temp_directory_path reads TMPDIR, and the second process inherits it. The old value is set
    // again below for the tests that follow.
    setenv("TMPDIR", folder_.Path().c_str(), 1);
    EXPECT_EXIT(std::ignore = Write("2", Text("a2"), end), testing::KilledBySignal(SIGKILL), "");
    setenv("TMPDIR", usual.c_str(), 1);
    // The old text must still be whole, and the next run with the fingerprint "2" must build the
    // file, not take it as done.
    EXPECT_EQ(Files::Read(target_ / "b"), "b1");
    ASSERT_THAT(Write("2", Text("a2"), Text("b2")), IsEmpty());
    EXPECT_EQ(Files::Read(target_ / "b"), "b2");
}

}  // namespace
}  // namespace StoryPacker
