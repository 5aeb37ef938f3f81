// How the scenarios, questions and speakers of XML scripts are read.

#include <gtest/gtest.h>

#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

std::shared_ptr<StoryBody> Read(std::string_view xml) { return Checked(Loader().RetrieveXml(xml)); }

// Builds a scenario with one text, which has the number 4. Labels and questions in the tests below
// refer to it.
std::string Scenario(int number, std::string_view elements) {
    return fmt::format(
        "<SCENARIO><SCENARIO_ID>{}</SCENARIO_ID>{}<TEXTS><TEXT><TEXT_NO>4</TEXT_NO><TEXT_TEXT>x</TEXT_TEXT></"
        "TEXT>"
        "</TEXTS></SCENARIO>",
        number, elements);
}

// The scenarios 10 and 20 become the sheets 1 and 2, even though the second is nested in another
// element and the root isn't GAME. The labels and the next number keep the script's own numbers,
// so NextNumber is 20 and not 2.
TEST(XmlStory, ThePartsOfAStoryAreRenumberedFromOne) {
    const auto story =
        Read("<A>" + Scenario(10, "<NEXT_NO>20</NEXT_NO>") + "<B>" + Scenario(20, "") + "</B></A>");
    ASSERT_EQ(story->Sheets.size(), 2);
    const Sheet& first = **story->Sheets.Find(1);
    EXPECT_EQ(first.Number, 1);
    EXPECT_EQ(first.NextNumber, 20);
    EXPECT_EQ(first.Search<ArticleBlock>()->Label, "s10.t4");
    EXPECT_EQ((*story->Sheets.Find(2))->Search<ArticleBlock>()->Label, "s20.t4");
}

// Unknown elements are skipped without an error, so the result is an empty story.
TEST(XmlStory, TagNamesAreCaseSensitive) {
    EXPECT_EQ(Serialize(*Read("<game><app_name>1</app_name><scenario/></game>")),
              R"({"id":null,"title":null,"sheets":[]})");
}

TEST(XmlStory, EachChoiceJumpsToTheTextThatTheScriptSpecifies) {
    // The question is in the first of three scenarios, which have the numbers 10, 20 and 30.
    const struct {
        const char* elements = "";
        // 0 stands for the sheet that contains the question.
        int sheet = 0;
        OptionalText label;
    } cases[] = {
        {"<SELECT_A_NO>3</SELECT_A_NO>", 0, "s10.t3"},
        {"<SELECT_A_ID>1</SELECT_A_ID><SELECT_A_NO>3</SELECT_A_NO>", 1, "s10.t3"},
        {"<SELECT_A_ID>2</SELECT_A_ID><SELECT_A_NO>3</SELECT_A_NO>", 2, "s20.t3"},
        {"<SELECT_A_ID>9</SELECT_A_ID><SELECT_A_NO>3</SELECT_A_NO>", 9, "s9.t3"},
        {"", 0, "start"},                                   // continues after the question
        {"<SELECT_A_ID>2</SELECT_A_ID>", 2, std::nullopt},  // the first text of the other scenario
    };
    // SELECT_A_ID is a position and not a scenario number: 2 means the second scenario, whose
    // number 20 goes into the label "s20.t3". There is no ninth scenario, so 9 is used unchanged
    // for both the sheet and the label.
    for (const auto& [elements, sheet, label] : cases) {
        const auto question =
            fmt::format("<SELECT_BEGIN_NO>4</SELECT_BEGIN_NO><SELECT_A>a</SELECT_A>{}", elements);
        const auto story =
            Read("<GAME>" + Scenario(10, question) + Scenario(20, "") + Scenario(30, "") + "</GAME>");
        const auto choice = (*story->Sheets.Find(1))->Search<ArticleChoice>();
        // The checks below dereference the choice, so a missing one has to end the test here.
        ASSERT_TRUE(choice);
        EXPECT_EQ(choice->ToSheet, sheet) << elements;
        EXPECT_EQ(choice->ToLabel, label) << elements;
    }
}

// The question needs a begin number that matches a text: 5 or no number gives no selector, even
// with a choice. Empty choices leave no gap, so a and c get the indexes 0 and 1, and a lone
// SELECT_H gets 0. The pattern "image" in lower case falls back to WITH_CONFIRM, and the selector
// exists even without choices.
TEST(XmlStory, AQuestionAppearsAtTheTextThatTheScriptSpecifies) {
    const struct {
        const char* elements;
        const char* question;  // the expected style and choices
    } cases[] = {
        {"<SELECT_BEGIN_NO>4</SELECT_BEGIN_NO><SELECT_A>a</SELECT_A><SELECT_B/><SELECT_C>c</SELECT_C>",
         "WITH_CONFIRM a c"},
        {"<SELECT_BEGIN_NO>4</SELECT_BEGIN_NO><SELECT_PATTERN>IMAGE</SELECT_PATTERN><SELECT_H>h</SELECT_H>",
         "IMAGE h"},
        {"<SELECT_BEGIN_NO>4</SELECT_BEGIN_NO><SELECT_PATTERN>image</SELECT_PATTERN>", "WITH_CONFIRM"},
        {"<SELECT_BEGIN_NO>5</SELECT_BEGIN_NO><SELECT_A>a</SELECT_A>", ""},
        {"<SELECT_A>a</SELECT_A>", ""},
    };
    for (const auto& [elements, question] : cases) {
        // This copies the shared pointer, because the story is a temporary that is destroyed at
        // the end of the line. A reference into it would dangle.
        const auto sheet = *Read("<GAME>" + Scenario(1, elements) + "</GAME>")->Sheets.Find(1);
        std::string found;
        if (const auto selector = sheet->Search<ArticleSelector>()) {
            found = EnumName(selector->Style);
            // GetChoice returns null after the last choice, which ends the loop.
            for (int index = 0; selector->GetChoice(index); ++index)
                found += " " + *selector->GetChoice(index)->Text;
            EXPECT_EQ(selector->GetChoice(-1), nullptr);
            EXPECT_EQ(selector->GetParent()->As<ArticlePiece>()->Label, "s1.t4.selector");
        }
        EXPECT_EQ(found, question) << elements;
    }
}

TEST(XmlStory, ReportsTheLineOfAnInvalidElement) {
    const auto story = Loader().RetrieveXml(
        "<GAME>\n<SCENARIO><TEXTS>\n<TEXT><TEXT_NO>1</TEXT_NO></TEXT></TEXTS></SCENARIO></GAME>");
    ASSERT_FALSE(story);
    EXPECT_EQ(story.error().ToString(),
              "A TEXT has neither TEXT_TEXT nor the TEXT_MODE \"FULL\" @ line 3 of the script");
}

// Malicious scripts must not block the app for long.
TEST(XmlStory, MaliciousScriptsAreReadInReasonableTime) {
    std::string nested;
    // Reading or destroying 200000 levels recursively could exhaust the stack, so the depth must
    // be limited with a normal error.
    for (int level = 0; level < 200000; ++level) nested += "<SCENARIO><SELECT_BEGIN_NO>";
    for (int level = 0; level < 200000; ++level) nested += "</SELECT_BEGIN_NO></SCENARIO>";
    EXPECT_EQ(Loader().RetrieveXml(nested).error().what, "The script is nested too deeply");

    std::string tags;
    // None of these tags is closed. If each one searched the rest of the 1.5 million characters
    // for its end, the time would grow with the square of their number. They stay in the message
    // as plain text.
    for (int count = 0; count < 100000; ++count) tags += "[COLOR #ff0000]";
    const auto text = BlockOf("<TEXT_TEXT>" + tags + "</TEXT_TEXT>")->Search<ArticleText>();
    EXPECT_EQ(text->Message, tags);
}

}  // namespace
}  // namespace ScriptEngine
