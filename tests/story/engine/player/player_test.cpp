/*
 * Tests Player by itself, without a stage or frames. Most stories are written in the short
 * notation of Sketch(), loaded with a Config, and read by Walk(), which performs a line of steps
 * and joins what Seen() returns after each. Other tests load XML or JSON to reach long chapters,
 * pictures, sounds and coloured text. Each player keeps its own history and choices, on which
 * going back, seeking and resuming depend.
 */
#include "story/engine/player/player.h"

#include <gmock/gmock.h>

#include <boost/algorithm/string/replace.hpp>
#include <ctime>
#include <random>

#include "story/engine/site/log.h"
#include "story/model/units/placements.h"
#include "story/model/utf.h"
#include "story/model/xml/adapter.h"
#include "tests/story/engine/player/reading.h"

namespace ScriptEngine {
namespace {

// Performs the steps and returns what is shown after each, or "-" if a step isn't possible. Steps are next,
// back, replay, the index of a choice, and "@B", which goes to the text B if it was read before.
std::string Walk(Player& player, std::string_view steps) {
    std::istringstream words{std::string(steps)};
    std::string all;
    for (std::string word; words >> word;) {
        bool moved = true;
        if (word == "next") moved = player.Next();
        if (word == "back") moved = player.Back();
        if (word == "replay") moved = player.Replay();
        // Only next, back and replay can report "-". Seeking a text that wasn't read leaves the
        // player where it is, and the current text is reported again.
        if (word[0] == '@') player.SeekHistory(word.substr(1));
        // Uses one digit, so only the choices 0 to 9 can be written.
        if (std::isdigit(word[0])) player.SelectChoice(word[0] - '0');
        all += (all.empty() ? "" : " ") + (moved ? Seen(player) : "-");
    }
    return all;
}

TEST(StoryPlayer, GoesBackAndForwardAlongTheSamePath) {
    // In the stories, a letter is a step with that label and text, "|" starts the next sheet, ">D"
    // jumps to a label and ">2." to a sheet, and "A?B,C" asks at A with answers that lead to B and
    // C. A step that shows nothing leaves two spaces in a row: in the second case, back from D
    // stops at the jump itself before it reaches B, and the space at the end is the end of the
    // story.
    const struct {
        const char* story;
        const char* steps;
        const char* seen;
    } cases[] = {
        {"A B C", "back next next back next back back next", "- B C B C B A B"},
        {"A B >D C D E", "next next back back next next next", "B D  B D E "},
        {"A?C B C D", "next 0 back next back", "- C - D C"},  // can't go back to a question
        {"A | B", "next back next next next", "B A B  -"},
        {"A B C", "next next @B next @X next", "B C B C C "},
        {"S?B,D B C D >2. | E", "0 next next next @S 1 next next", "B C D E S? B, D D E "},
        // B was read earlier, but then the reader chose D.
        {"S?B,D B C >2. D | E", "0 @S 1 @B next", "B S? B, D D B C"},
        {"A B", "next replay next replay", "B B  -"},
        {"A >X B", "next next back back next next", "B  A  B"},  // a jump to a missing label is an empty step
    };
    for (const auto& [story, steps, seen] : cases) {
        Player player;
        player.Load(Sketch(story), {});
        EXPECT_EQ(Walk(player, steps), seen) << story;
    }
}

// This takes less than a second, but 20 if each step searched the whole chapter.
TEST(StoryPlayer, SkipsALongChapterQuickly) {
    std::string xml = "<GAME><SCENARIO><SCENARIO_ID>1</SCENARIO_ID><TEXTS>";
    for (int number = 1; number <= 60'000; ++number)
        xml += fmt::format("<TEXT><TEXT_NO>{0}</TEXT_NO><TEXT_TEXT>{0}</TEXT_TEXT></TEXT>", number);
    auto start = std::clock();  // processor time, because the machine may be busy
    const auto story = Checked(Adapter().LoadXml(xml + "</TEXTS></SCENARIO></GAME>"));
    // Returns the processor seconds since the previous call and starts counting anew. The first
    // limit therefore covers only the reading of the XML, and the second only the loading and
    // passing of the story.
    const auto passed = [&start] {
        const auto now = std::clock();
        return static_cast<double>(now - std::exchange(start, now)) / CLOCKS_PER_SEC;
    };
    EXPECT_LT(passed(), 10) << "to read it";
    Player player;
    player.Load(story, {});
    int steps = 0;
    player.NextToSelector([&steps] { ++steps; });
    // The player starts at text 1, so 59,999 steps lead to the last text and one more to the end.
    EXPECT_EQ(steps, 60'000);
    EXPECT_LT(passed(), 5) << "to pass it";
}

// Writes the stage as one line: pictures with their layers, particles, animations, prefabs, sounds
// and then the single units. Empty places are left out, except that a sound slot without a sound
// gives "-", so the number of slots stays visible.
std::string Shown(const Player& player) {
    std::string all;
    for (const auto& image : player.CurrentImages) {
        // Every picture in CurrentImages needs an ActFix, because its layer is read without a
        // check.
        if (image) all += fmt::format("{}:{} ", EnumName(image->Search<ActFix>()->Far), *image->Name);
    }
    if (player.ParticlesImage) all += *player.ParticlesImage->Name + " ";
    for (const auto& animation : player.CurrentAnimations) all += animation ? *animation->Uri + " " : "";
    for (const auto& prefab : player.CurrentPrefabs) all += prefab ? *prefab->Uri + " " : "";
    for (const auto& sound : player.Sounds) all += sound ? *sound->Name + " " : "-";
    const std::initializer_list<std::shared_ptr<Unit>> others = {player.CurrentCamera, player.CurrentMovie,
                                                                 player.CurrentAlarm, player.CurrentPlayer};
    for (const auto& unit : others) all += unit ? unit->ToTitle() : "";
    return all;
}

// Isn't valid JSON until the test has replaced each "AT " by the attributes of a position, which
// end in "far": just before the name of the layer. No other text in here may contain "AT ".
constexpr std::string_view STAGE = R"({"sheets":[{"number":1,"units":[{"article":"block","units":[
  {"article":"image","name":"sky","units":[{"act":"fix",AT "BACKGROUND"}]},
  {"article":"image","name":"nowhere","units":[]},
  {"article":"image","name":"rain","units":[{"act":"fix",AT "FRONT"},{"act":"particles","type":"RAIN"}]},
  {"article":"sound","name":"theme","units":[]},
  {"article":"piece","label":"A","units":[
    {"article":"image","name":"aoi","units":[{"act":"move",AT "BASE_L"},{"act":"shake",AT "BASE_R"}]},
    {"article":"sound","name":"door","units":[{"act":"sound","source":"SE"}]},
    {"article":"movie","name":"","units":[]},{"article":"text","message":"Oh!","units":[]}]},
  {"article":"piece","label":"B","units":[
    {"article":"image","name":"night","units":[{"act":"swap",AT "BACKGROUND","sub_name_key":"dawn"}]},
    {"article":"animation","uri":"stars","units":[]},{"article":"prefab","uri":"Snow","units":[]},
    {"article":"camera","units":[]},{"article":"movie","name":"film","units":[]},{"article":"alarm","service":"review","units":[]},{"article":"player","units":[]}]}
]}]}]})";

TEST(StoryPlayer, ListsThePicturesSoundsAndEffectsOnStage) {
    std::string script(STAGE);
    boost::replace_all(script, "AT ", R"("origin":"LEFT","width_scale":1,"height_scale":1,"far":)");
    Player player;
    player.Load(Checked(Loader().RetrieveJson(script)), {});
    // The rain is listed as particles and not on its layer FRONT, and the picture "nowhere" has no
    // act that places it, so it is missing.
    EXPECT_EQ(Shown(player), "BACKGROUND:sky BASE_L:aoi rain theme door -");
    // Includes pictures of later steps, and also "dawn", which only the swap names.
    EXPECT_THAT(player.PicturesAhead(), testing::IsSupersetOf({"aoi", "sky", "night", "dawn"}));
    player.Next();
    // The theme plays on in the second step, but the door was a sound of the first step alone.
    EXPECT_EQ(Shown(player),
              "BACKGROUND:night rain stars Snow theme --[camera][movie] film[alarm] review[player]");
    // Going back shows the pictures on all their layers, but without animations, and plays no sounds.
    player.Back();
    EXPECT_EQ(Shown(player), "BACKGROUND:sky BASE_R:aoi BASE_L:aoi FRONT:rain ---");
    // The picture has lost its movement, so going back doesn't play it again.
    EXPECT_FALSE(player.CurrentImages[static_cast<std::size_t>(FarType::BASE_L)]->Search<ActMove>());
}

TEST(StoryPlayer, RemembersTheFirstAnswerInEachPartOfTheStory) {
    Player player;
    player.Load(Sketch("A?A,B B | C?C,D D"), {});
    // Answer 0 leads back to the question at A, and answer 1 then leads to B. The first answer
    // stays recorded, as "1" for index 0.
    Walk(player, "0 1 next");
    EXPECT_EQ(player.Choiced(), (Config::Dictionary{{"1", "1"}}));
    // The question of the second sheet is still open.
    EXPECT_FALSE(player.AreAllChoicesFilled());
    // Entries whose key or value isn't a number are dropped, and the number 3 becomes the text
    // "3".
    player.SetChoiced({{"1", "2"}, {"2", 3}, {"x", "1"}, {"3", "y"}});
    EXPECT_EQ(player.Choiced(), (Config::Dictionary{{"1", "2"}, {"2", "3"}}));
    EXPECT_TRUE(player.AreAllChoicesFilled());
}

TEST(StoryPlayer, RecordsTheStepsThatWereRead) {
    Player player;
    player.Load(Sketch("A B?A,C C | D"), {});
    // The path is A, B, A, B, C, but steps that are read again aren't recorded twice, and the
    // answer that leads to A stays in the record although C was chosen later.
    Walk(player, "next 0 next 1");
    EXPECT_EQ(player.HistoryLabels(), (Config::Dictionary{{"7", {"A", "B", "C"}}}));
    EXPECT_EQ(player.HistoryText(), (std::vector<std::string>{"\nA", "\nB", "\nC"}));
    EXPECT_EQ(
        player.HistoryJson(),
        R"([{"sheet":1,"label":"A","speaker":"","text":"A"},{"sheet":1,"label":"B","speaker":"","text":"B"},)"
        R"({"sheet":1,"label":"B","choice":"A"},{"sheet":1,"label":"C","speaker":"","text":"C"}])");
    EXPECT_EQ(player.CurrentPointerString(), "C[2/3]");
}

TEST(StoryPlayer, ResumesAtTheConfiguredPosition) {
    Config config;
    config.SheetNumber = 2;
    config.SheetLabel = "D";
    config.Choiced = {{"1", "2"}};
    // The story has no step "gone", so it is dropped from the history. The step at which reading
    // resumes, D, is added at the end.
    config.History = {{"7", {"A", "gone", "C"}}};
    Player player;
    EXPECT_TRUE(player.Load(Sketch("A B | C D E"), config));
    EXPECT_EQ(player.CurrentSheetNumber(), 2);
    EXPECT_EQ(player.HistoryText(), (std::vector<std::string>{"\nA", "\nC", "\nD"}));
    EXPECT_EQ(player.Choiced(), config.Choiced);
    // Going back from D follows the restored history to C, and seeking finds A in the first sheet.
    EXPECT_EQ(Walk(player, "back next next @A"), "C D E A");

    EXPECT_TRUE(player.Load(Sketch("A | >1. B D"), config));
    EXPECT_EQ(Seen(player), "D");  // resumes at D, although the second part begins with a jump away

    // The old choices and history are dropped together with the position, so only A is in the
    // history.
    config.SheetNumber = 3;  // no longer exists, so the script restarts
    EXPECT_TRUE(player.Load(Sketch("A B | C D E"), config));
    EXPECT_TRUE(player.Choiced().empty());
    EXPECT_EQ(player.HistoryText(), std::vector<std::string>{"\nA"});
    EXPECT_EQ(Walk(player, "next"), "B");
}

TEST(StoryPlayer, AChoiceMadeBeforeResumingStillDecidesWhatFollows) {
    const auto story = Sketch("A?2.,3. | B C >end | D");
    // Sheet 9 doesn't exist, so after the first answer's sheet the story must end. If the restored
    // choice were ignored, D in sheet 3 would follow C.
    story->Sheets.begin()->second->Search<ArticleChoice>()->ToNextSheet = 9;
    Config config;
    config.SheetNumber = 2;
    config.SheetLabel = "C";
    // Means the first answer on sheet 1, as if the reader had given it before resuming.
    config.Choiced = {{"1", "1"}};
    Player player;
    player.Load(story, config);
    EXPECT_EQ(Walk(player, "next"), "");
    EXPECT_EQ(player.Status(), PlayStatus::Finished);
}

TEST(StoryPlayer, LogsWhyAStoryCannotContinue) {
    // In the first story, sheets 2 and 3 contain only jumps to each other, so no step could ever
    // be shown. In the second, the question has a single answer, with index 0.
    const struct {
        const char* story;
        const char* steps;
        const char* failure;
    } cases[] = {
        {"A >2. | >3. | >2.", "next", "Player.JumpToLabel(): The story's jumps form an endless loop"},
        {"A?B B", "7", "Player.SelectChoice(): There is no choice 7"},
    };
    for (const auto& [story, steps, failure] : cases) {
        Player player;
        player.Load(Sketch(story), {});
        Walk(player, steps);
        EXPECT_EQ(player.Status(), PlayStatus::Error);
        EXPECT_NE(Log::Errors().find(failure), std::string::npos) << Log::Errors();
    }
}

// A choice may lead to a part of the story (sheet) that is also read later in the usual order.
TEST(StoryPlayer, APartOfTheStoryCanBeReadTwice) {
    // The answer leads to sheet 3 and names sheet 2 as the one to read after it. So C is followed
    // by B, and then the usual order gives C again, D and the end. The space at the end of the
    // expected text is that last, empty step.
    const auto story = Sketch("A?3. | B | C >end | D");
    story->Sheets.begin()->second->Search<ArticleChoice>()->ToNextSheet = 2;
    Player player;
    player.Load(story, {});
    player.SelectChoice(0);
    std::string seen = Seen(player);
    player.NextToSelector([&] { seen += " " + Seen(player); });
    EXPECT_EQ(seen, "C B C D ");
    EXPECT_EQ(player.Status(), PlayStatus::Finished);
}

// Every step must end, even in an endless loop.
TEST(StoryPlayer, NeverHangsOnRandomStoriesAndSteps) {
    const char* const words[] = {"A",   "B",         "C",    "D",     "|",       ">A",
                                 ">2.", ">1.",       ">3.B", ">end",  "A?B,2.C", "B?start,9.",
                                 "C?D", "D?2.start", ">B",   "E?A,B", "F?1.,3.", ">2.start"};
    // The fixed seed and the plain remainder give the same stories on every run and platform,
    // which a standard distribution wouldn't promise.
    std::mt19937 random(1);
    const auto upTo = [&random](std::size_t end) { return random() % end; };
    for (int round = 0; round < 500; ++round) {
        std::string story;
        // Gives 0 to 14 words, so empty stories occur too.
        for (std::size_t count = upTo(15); count > 0; --count)
            story += words[upTo(std::size(words))] + std::string(" ");
        SCOPED_TRACE(story);
        Player player;
        player.Load(Sketch(story), {});
        for (int step = 0; step < 40; ++step) {
            const bool asks = player.CurrentSelector != nullptr;
            // The number of entries must match upTo(8). "next" stands there three times, so that
            // the stories move forward more often than back.
            Walk(player, std::array{"next", "next", "0", "1", "back", "replay", "@B", "next"}[upTo(8)]);
            // If a question was open before the step and one is open after it, the first answer is
            // given, so that the walk doesn't stay at questions.
            if (asks && player.CurrentSelector) player.SelectChoice(0);
            // As long as the player says that it is playing, it must stand on a step.
            ASSERT_TRUE(player.Status() != PlayStatus::Playing || player.CurrentUnitLabel());
        }
        // Also has to return when the rest of the story is an endless loop.
        if (player.Status() == PlayStatus::Playing && !player.CurrentSelector) player.NextToSelector([] {});
    }
}

TEST(StoryPlayer, ColouredWordsStayColouredWhenNamesAreInserted) {
    const auto story = Checked(
        Loader().RetrieveXml("<GAME><VIEW_NAME>𝄞</VIEW_NAME><SCENARIO><TEXTS><TEXT><TEXT_TEXT>"
                             "[COLOR #ff0000][USER_FIRST_NAME][/COLOR]、[COLOR "
                             "#00ff00]赤[/COLOR][0][31]</TEXT_TEXT></TEXT></TEXTS></SCENARIO></GAME>"));
    Config config;
    config.UserFirstName = "花子";
    Player player;
    player.Load(story, config);
    EXPECT_EQ(player.CurrentText->Message, "花子、赤𝄞");
    std::string places;
    for (const auto& color : player.CurrentText->SearchUnits<ActTextColor>())
        places += fmt::format("{}-{} ", color->From, color->To);
    // The places count characters of the finished text, not bytes or tags: 花子 takes 0 to 2, the
    // comma 2 to 3, and 赤 3 to 4.
    EXPECT_EQ(places, "0-2 3-4 ");
}

// Each speaker's name contains the next speaker's name twice.
TEST(StoryPlayer, WhenNamesContainOtherNamesTheTextStaysShort) {
    const auto story = Sketch("A");
    // Inserted in full, the names would double at each level, so [0] would grow to about 2 to the
    // power of 60 characters.
    for (int number = 0; number < 60; ++number)
        story->Speakers.Set(number, {fmt::format("月[{0}][{0}]", number + 1), {}});
    story->Sheets.begin()->second->Search<ArticleText>()->Message = "[59] [0]";
    Player player;
    player.Load(story, {});
    const std::string text = *player.CurrentText->Message;
    // Speaker 59 refers to speaker 60, who doesn't exist, so "[60]" stays as it is. The name of
    // speaker 0 begins to unfold but is soon cut off.
    EXPECT_TRUE(text.starts_with("月[60][60] 月月")) << text;
    EXPECT_LT(text.size(), 250u);
    // The cut must not fall inside a character, since 月 takes three bytes.
    EXPECT_EQ(text, ValidUtf8(text));
}

}  // namespace
}  // namespace ScriptEngine
