/*
 * Packs small screenplays in a temporary folder and checks either the mistakes found or the
 * package read back from disk. A test may first change the catalogue, pictures or films; then Pack
 * writes the screenplay and runs PackStories, and Load reads the packed script. Load makes sense
 * only after a Pack without mistakes, so tests assert an empty list before it. The expected line
 * numbers depend on the exact lines of each screenplay.
 */
#include <gmock/gmock.h>

#include "platform/files/files.h"
#include "sample/packer/package/pack.h"
#include "story/model/package/loader.h"
#include "story/model/units/acts.h"
#include "tests/support/files.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
using namespace ScriptEngine;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

// Load's path repeats the domain "shop", story 7 and script 71 from here. Some tests edit this
// text by searching for "shop" or "id": 7, so the first match must stay the title's domain and the
// story, not the chapter, whose 71 also matches.
constexpr std::string_view kCatalogue = R"({
  "sounds": {"bell": "doorbell.ogg", "calm": "warm.ogg"},
  "titles": [{"id": 1, "domain": "shop", "jacket": "room", "logo": "room",
    "name": "", "kana": "", "caption": "", "introduction": "", "released": "",
    "background_colours": ["#000", "#000", "#000", "#000"],
    "character": {"name": "Ren"},
    "cast": {"Me": {"name": "[USER_FIRST_NAME]"}, "Ren": {"name": "Ren", "picture": "ren"}, "Mio": {"name": "Mio", "picture": "ren"}},
    "stories": [{"id": 7, "name": "", "detail": "", "message": "", "chapters": [{"id": 71, "name": "第1話", "script": 71, "screenplay": "one.txt"}]}]}]
})";
constexpr std::string_view kDrawing =
    R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8Z"/></svg>)";

class PackerTest : public testing::Test {
protected:
    PackerTest() {
        fs::create_directories(source_ / "stories/pictures");
        Write("catalogue.json", kCatalogue);
        for (const char* name : {"room", "ren", "ren-laugh"})
            Write(fmt::format("stories/pictures/{}.svg", name), kDrawing);
    }

    void Write(const fs::path& file, std::string_view text) {
        ASSERT_FALSE(Files::Write(source_ / file, text));
    }

    // Returns "line: message" for each mistake.
    std::vector<std::string> Pack(std::string_view screenplay) {
        Write("one.txt", screenplay);
        std::vector<std::string> lines;
        for (const Mistake& mistake : PackStories(source_, target_))
            lines.push_back(fmt::format("{}: {}", mistake.line, mistake.what));
        return lines;
    }

    std::shared_ptr<StoryBody> Load() {
        const auto package = Files::Read(target_ / "contents/shop/gstory/7/scripts/71.bytes");
        // This can't be an ASSERT, which needs a function returning void. The test goes on with an
        // empty story instead.
        EXPECT_TRUE(package);
        const auto story = Loader().TryLoad(package.value_or(""));
        EXPECT_TRUE(story);
        return story ? *story : std::make_shared<StoryBody>();
    }

    TemporaryFolder folder_;
    // Both paths are built from folder_, which must stay declared above them, as members are
    // initialised in the order of declaration.
    fs::path source_ = folder_.Path() / "stories";
    fs::path target_ = folder_.Path() / "content";
};

// Joins speaker and message so that a test sees who speaks: Me's texts start with "[0]" and Ren's
// with "[2]".
std::vector<std::string> TextsOf(const Sheet& sheet) {
    std::vector<std::string> texts;
    for (const auto& text : sheet.SearchUnits<ArticleText>())
        texts.push_back(text->Speaker.value_or("") + text->Message.value_or(""));
    return texts;
}

constexpr std::string_view kWithChoice = R"(# A chapter
> place room
> music calm
Night.

> Ren
Ren：Tea?

* Yes -> tea +thirsty
* No -> end
== tea
> Ren laugh
Ren：Here.
-> end
== end
> if thirsty
Me：Thanks.
> else
Me：Good night.
> end
)";

TEST_F(PackerTest, EachAnswerLeadsThroughItsOwnTextToTheEndOfTheChapter) {
    ASSERT_THAT(Pack(kWithChoice), ElementsAre());
    const auto story = Load();
    // Sheet 1 runs up to the question, and each answer has a sheet of its own. The text below "==
    // end" is packed for both with its condition already decided: the mark gives sheet 2
    // "Thanks.", and sheet 3 gets "Good night."
    ASSERT_EQ(story->Sheets.size(), 3u);
    EXPECT_THAT(TextsOf(**story->Sheets.Find(1)), ElementsAre(EndsWith("A chapter"), "Night.", "[2]Tea?"))
        << "the title comes first, and once";
    EXPECT_THAT(TextsOf(**story->Sheets.Find(2)), ElementsAre("[2]Here.", "[0]Thanks."));
    EXPECT_THAT(TextsOf(**story->Sheets.Find(3)), ElementsAre("[0]Good night."));

    const auto selector = (*story->Sheets.Find(1))->Search<ArticleSelector>();
    ASSERT_TRUE(selector);
    for (int index : {0, 1}) {
        EXPECT_EQ(selector->GetChoice(index)->ToSheet, index + 2);
        EXPECT_EQ(selector->GetChoice(index)->ToNextSheet, 4) << "the end must lead past the last sheet";
        EXPECT_TRUE((*story->Sheets.Find(index + 2))->Search<ActJump>());
    }
}

TEST_F(PackerTest, RejectsPathsOutsideTheTargetFolder) {
    std::string catalogue(kCatalogue);
    // The two steps up cancel "contents" and the target folder: content/contents/../../beside is a
    // neighbour of content, which is where the last check looks.
    Write("catalogue.json", catalogue.replace(catalogue.find("shop"), 4, "../../beside"));
    EXPECT_THAT(Pack(kWithChoice), Contains(HasSubstr("outside of the target")));
    EXPECT_FALSE(fs::exists(folder_.Path() / "beside"));
}

TEST_F(PackerTest, ThePackageContainsEveryPictureOfItsScript) {
    ASSERT_THAT(Pack(kWithChoice), ElementsAre());
    const auto story = Load();
    std::set<std::string> named;
    for (const auto& [number, sheet] : story->Sheets) {
        for (const auto& image : sheet->SearchUnits<ArticleImage>()) named.insert(*image->Name);
    }
    // Neither the screenplay nor the drawings mention ren_aside; that picture comes from the
    // packer. The dash of ren-laugh becomes an underscore. The set sorts the names, so their order
    // here is fixed.
    EXPECT_THAT(named, ElementsAre("ren.png", "ren_aside.png", "ren_laugh.png", "room.png"));
    std::set<std::string> held;
    for (const auto& [name, resource] : story->Resources) held.insert(name);
    EXPECT_EQ(held, named);
    EXPECT_TRUE(fs::exists(target_ / "contents/shop/title/cover.png"));
}

TEST_F(PackerTest, FormatsTextsForTheTextBox) {
    ASSERT_THAT(Pack("# A chapter\n> place room\nOne *red* word.\nFor {名}.\n"), ElementsAre());
    const auto story = Load();
    const auto text = (*story->Sheets.Find(1))->SearchUnits<ArticleText>().at(1);  // 0 is the title
    // Without its stars the first line has 13 letters, and a line of the text box holds 23. Ten
    // zero-width spaces, for cells 13 to 22, therefore fill the row so that the next line starts a
    // new one. The reader's name is accepted only in the last line, so nothing has to be filled up
    // after it.
    std::string filler;
    for (int cell = 13; cell < 23; ++cell) filler += "\u200B";
    EXPECT_EQ(text->Message, "One red word." + filler + "For [USER_FIRST_NAME].");
    const auto colour = text->Search<ActTextColor>();
    ASSERT_TRUE(colour);
    // The range counts letters of the message without the stars, and its end is exclusive: "red"
    // is 4, 5 and 6.
    EXPECT_EQ(colour->From, 4);
    EXPECT_EQ(colour->To, 7);
}

// During a fade of the music, every text repeats the fade, so that a fast reader doesn't cut it off.
TEST_F(PackerTest, MusicFadesIntoTheNextPieceAndFadesOutWhenStopped) {
    // The effect of the final stop depends on what follows. With another piece before the next
    // text, doorbell.ogg gets no FADE_OUT and the pieces cross; with a text next, it fades out. In
    // the first case warm.ogg fades out in the end although no direction stops it.
    const std::string bell = "# A chapter\n> place room now\n> music bell\nA.\n\n> music none\n";
    const std::map<std::string, std::string> cases{
        {"> music calm\nB.\n", "doorbell.ogg FADE_CROSS, warm.ogg FADE_CROSS, warm.ogg FADE_OUT, "},
        {"B.\n\n> vibrate\nC.\n\n> music none\n> vibrate\nD.\n",
         "doorbell.ogg FADE_CROSS, doorbell.ogg FADE_OUT, doorbell.ogg FADE_OUT, doorbell.ogg FADE_OUT, "
         "doorbell.ogg FADE_OUT, "}};
    for (const auto& [rest, expected] : cases) {
        ASSERT_THAT(Pack(bell + rest), ElementsAre());
        std::string music;
        for (const auto& sound : (*Load()->Sheets.Find(1))->SearchUnits<ArticleSound>())
            music += fmt::format("{} {}, ", *sound->Name, EnumName(sound->Search<ActSound>()->Effect));
        EXPECT_EQ(music, expected);
    }
}

TEST_F(PackerTest, AFilmIsPackedAsAStepWithoutText) {
    Write("stories/pictures/storm.svg",
          R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 9"><path d="M0 0H16V9Z"/></svg>)");
    // The direction names the film by its file name without folder and extension; the package
    // keeps "storm.mp4" without "dlc/".
    Write("films.json",
          R"({"films": [{"file": "dlc/storm.mp4", "seconds": 1, "drawings": ["storm"], "music": "rain"}]})");
    ASSERT_THAT(Pack("# A chapter\n> place room now\nA.\n\n> film storm\nB.\n"), ElementsAre());
    const auto story = Load();
    const auto film = (*story->Sheets.Find(1))->Search<ArticleMovie>();
    ASSERT_TRUE(film);
    EXPECT_EQ(film->Name, "storm.mp4");
    const auto moments = film->GetParent()->SearchUnits<ArticlePiece>();
    ASSERT_EQ(moments.size(), 1u) << "the film has a piece of its own";
    EXPECT_FALSE(moments[0]->Search<ArticleText>());
}

TEST_F(PackerTest, RainContinuesDuringAQuestion) {
    Write("stories/pictures/raindrop.svg", kDrawing);
    ASSERT_THAT(Pack("# A chapter\n> place room now\n> rain\nA.\n\n* B -> end\n* C -> end\n== end\nD.\n"),
                ElementsAre());
    const auto story = Load();
    const auto question = (*story->Sheets.Find(1))->Search<ArticleSelector>();
    ASSERT_TRUE(question);
    // The search climbs from the question to the block around it and looks through that block's
    // parent, so it also finds particles that stand beside the block.
    EXPECT_TRUE(question->SearchParent<ArticleBlock>()->GetParent()->Search<ActParticles>());
}

struct MistakeCase {
    const char* lines;  // the lines after the title and "> place room"
    const char* mistake;

    friend void PrintTo(const MistakeCase& test, std::ostream* out) { *out << test.mistake; }
};

class PackerMistakeTest : public PackerTest, public testing::WithParamInterface<MistakeCase> {};

TEST_P(PackerMistakeTest, IsReportedWithItsLine) {
    // The case is an argument of the format and not part of it, so braces such as "{姓}" stay as
    // they are. ElementsAre also requires that one error doesn't cause a second report.
    EXPECT_THAT(Pack(fmt::format("# A chapter\n> place room\n{}\n", GetParam().lines)),
                ElementsAre(HasSubstr(GetParam().mistake)));
    // A single mistake must keep the packer from writing anything, even the target folder.
    EXPECT_FALSE(fs::exists(target_));
}

INSTANTIATE_TEST_SUITE_P(
    Cases, PackerMistakeTest,
    testing::Values(
        MistakeCase{"> show rom\nA.", "3: no such picture: rom"},
        MistakeCase{"> Ren cry\nA.", "3: no such picture: ren-cry"},
        MistakeCase{"> sound bel\nA.", "3: no such sound: bel"},
        MistakeCase{"> dance\nA.", "3: no such direction or person: dance"},
        MistakeCase{"> Ren\n> Mio left\nA.\n\nB.",
                    "5: two people are in the same place: add \"> Mio left\" and \"> Ren right\""},
        MistakeCase{"Rem：Hello.", "3: not in the cast: Rem"},
        MistakeCase{"A.\n\n123456789012345678901234", "5: 24 letters in a line, but the text box holds 23"},
        MistakeCase{"A.\nB.\nC.\nD.", "3: 4 lines, but the text box holds 3"},
        MistakeCase{"{姓}.\nB.", "3: the reader's name must be in the last line"},
        MistakeCase{"A.\n-> nowhere", "4: no such label below: nowhere"},
        MistakeCase{"== back\nA.\n\n-> back", "6: no such label below: back"},
        MistakeCase{"A.\n-> end\nB.\n== end\nC.", "5: this can't be reached"},
        MistakeCase{"A.\n> if said", "4: a condition without its \"> end\""},
        MistakeCase{"A.\n> if a\n> if b\n> end\n> end", "5: conditions can't be nested"},
        MistakeCase{"A.\n> end", "4: \"> end\" without its \"> if\""},
        MistakeCase{"A.\n> else\nB.\n> end", "4: \"> else\" without its \"> if\""},
        MistakeCase{"A.\n\n* Yes -> yes\n* No -> no\n== yes\nB.\n== no\nC.",
                    "8: the story continues from here to the answer \"no\""},
        MistakeCase{"A.\nRen:Hello.", "4: a speaker needs the wide colon: Ren："},
        MistakeCase{"Ren：\n\nRen：Hello.", "3: there is no text after \"Ren：\""},
        MistakeCase{"A.\n\n# Another one\nB.", "5: a second title"},
        MistakeCase{"A. // softly", "3: readers would see this comment"},
        MistakeCase{"> place room // softly\nA.", "3: readers would see this comment"},
        MistakeCase{"雨だ。// softly", "3: readers would see this comment"},
        MistakeCase{"A.\n\n* Yes -> yes +said\n* No -> yes\n== yes\n> if not said\nB.\n> end",
                    "8: write a condition as \"> if mark\""},
        MistakeCase{"A.\n->\nB.", "4: there is nothing after \"->\""},
        MistakeCase{"Dear 姓}.", "3: a } without its {"},
        MistakeCase{"A.\n\n*  -> yes\n* No -> yes\n== yes\nB.", "5: write a choice as"},
        MistakeCase{"A.\n\n* Yes -> yes ♥2\n== yes\nB.", "5: a question needs 2 to 5 choices"},
        MistakeCase{"A.\n\n* Yes -> yes\n* No -> yes\n== yes\nB.\n-> end\n== yes\nC.\n== end\nD.",
                    "10: the label \"yes\" is already in line 7"},
        MistakeCase{"Dear ｛姓｝.", "3: the reader's names are {姓} and {名}, without wide braces"},
        MistakeCase{"Dear {名前}.", "3: the reader's names are {姓} and {名}, not {名前}"},
        MistakeCase{"A.\n\n* For {名} -> yes\n* No -> yes\n== yes\nB.",
                    "5: a choice can't contain the reader's name"},
        MistakeCase{"A.\n\n* Yes -> yes ♥2\n* No -> yes ♥3\n== yes\nB.",
                    "5: readers without hearts can't continue"},
        MistakeCase{"A.\nSee [1].", "4: readers wouldn't see [1]"},
        MistakeCase{"A **big** word.", "3: there is nothing between these two *"},
        MistakeCase{"A.\n* Yes", "4: write a choice as"},
        MistakeCase{"A.\n\n* Yes -> yes +said ♥３\n* No -> yes\n== yes\nB.", "5: write a price as"},
        MistakeCase{"A.\n\n* *Yes*, please -> yes\n* No -> yes\n== yes\nB.",
                    "5: a choice can't have coloured words"},
        MistakeCase{"Ren :Hello.", "3: a speaker needs the wide colon: Ren："},
        MistakeCase{"> gesture lamps\nA.\n\n* 1 -> end\n* 2 -> end\n* 3 -> end\n== end\nB.",
                    "6: the gesture \"lamps\" has 2 answers, but the question has 3"},
        MistakeCase{"> gesture lamps\nA.\n\n* 1 -> end\n* 2 -> end ♥2\n== end\nB.",
                    "6: a gesture can't show prices"},
        MistakeCase{"A.\n* Yes ♥2 -> yes\n== yes\nB.", "4: write a choice as"}));

// The label "next" appears twice, each time below a question of its own, unlike the repeated "yes"
// among the mistakes, which follows only "-> end". A speaker alone in a line takes the text from
// the line below. The web address holds both // and a narrow colon, but is neither a comment nor a
// speaker.
TEST_F(PackerTest, AcceptsRepeatedLabelsWebAddressesAndFullWidthColons) {
    ASSERT_THAT(
        Pack("# A chapter\n> place room\nRen：\nHello.\n\nhttps://a.example//b\n\n"
             "* Yes -> next\n* No -> next\n== next\nB.\n\n* Yes -> next\n* No -> next\n== next\nC.\n"),
        ElementsAre());
    EXPECT_THAT(TextsOf(**Load()->Sheets.Find(1)), Contains("[2]Hello."));
}

TEST_F(PackerTest, AMissingTitleIsReportedAtItsLine) {
    for (const char* first : {"", "#\n"})
        EXPECT_THAT(Pack(fmt::format("{}> place room\nA.\n\nB.\n", first)),
                    ElementsAre(HasSubstr("1: the chapter has no title")));
}

// The missing place must not be reported again for each text.
TEST_F(PackerTest, AMissingBackgroundPictureIsReportedOnlyOnce) {
    EXPECT_THAT(Pack("# A chapter\n> place rom\nA.\n\nB.\n"), ElementsAre("2: no such picture: rom"));
    EXPECT_THAT(Pack("# A chapter\nA.\n\nB.\n"), ElementsAre("2: a text before the first \"> place\""));
    // The misspelt direction leaves the chapter without a place, yet only the direction is
    // reported, not the text that then lacks one.
    EXPECT_THAT(Pack("# A chapter\n> plce room\nA.\n"), ElementsAre(HasSubstr("2: no such direction")));
}

TEST_F(PackerTest, AComicCannotHaveQuestions) {
    std::string catalogue(kCatalogue);
    Write("catalogue.json", catalogue.insert(catalogue.find("\"id\": 7"), "\"form\": \"comic\", "));
    EXPECT_THAT(Pack(kWithChoice), ElementsAre(HasSubstr("9: a comic can't have questions")));
}

TEST_F(PackerTest, OnlyNarrationInANovelIsIndented) {
    constexpr std::string_view kText = "# A chapter\nNight.\n\nRen：Tea?\n\n（He knew.）\n";
    std::string catalogue(kCatalogue);
    const std::size_t place = catalogue.find("\"id\": 7");
    Write("catalogue.json", catalogue.insert(place, "\"form\": \"novel\", "));
    ASSERT_THAT(Pack(kText), ElementsAre());
    // The title isn't among the texts of a novel. Speech gets corner brackets instead of the
    // indent, and a text in wide brackets stays as written.
    EXPECT_THAT(TextsOf(**Load()->Sheets.Find(1)),
                ElementsAre("[31]　Night.", "[2]「Tea?」", "（He knew.）"));
    // 15 is the length of "form": "novel" with all its quotes, so the comma after it stays.
    Write("catalogue.json", catalogue.replace(place, 15, "\"form\": \"chat\""));
    ASSERT_THAT(Pack(kText), ElementsAre());
    EXPECT_THAT(TextsOf(**Load()->Sheets.Find(1)), Contains("Night."));
}

TEST_F(PackerTest, AChatMessageCannotHaveBothAStampAndText) {
    std::string catalogue(kCatalogue);
    Write("catalogue.json", catalogue.insert(catalogue.find("\"id\": 7"), "\"form\": \"chat\", "));
    EXPECT_THAT(Pack("# A chapter\n> stamp room\nRen：Tea?\n"),
                ElementsAre(HasSubstr("3: the stamp would replace this text")));
    EXPECT_THAT(Pack("# A chapter\n> stamp room\nRen：\n\nRen：Tea?\n"), ElementsAre());
}

}  // namespace
}  // namespace StoryPacker
