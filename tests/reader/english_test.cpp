/*
 * Checks how the English text box splits a message over its lines and sizes it. The tests send an
 * ArticleText through the engine's OnShowText and then read the text, width, font or position of
 * the labels in _DialogLine. The text of a label includes its colour codes in square brackets, so
 * a test can see where a colour starts and ends.
 */
#include "platform/files/assets.h"
#include "story/engine/views/english_dialog.h"
#include "story/model/units/acts.h"
#include "tests/reader/play_screen.h"
#include "tests/support/files.h"

namespace {

using namespace ScriptEngine;

class EnglishTextBoxTest : public PlayScreen {
protected:
    EnglishTextBoxTest() : PlayScreen("English") {
        Assets::AddFolder(SourceFolder() / "tests/reader/assets");
        box_ = Layout::Load("Reader/English")->Instantiate(Root())->Get<NEnglishDialog>();
        Tick(3);
    }
    void Show(const std::string& message, TextEffectType motion = TextEffectType::NONE) {
        const auto text = std::make_shared<ArticleText>();
        text->Message = message;
        if (motion != TextEffectType::NONE) {
            const auto act = std::make_shared<ActTextMotion>();
            act->Effect = motion;
            text->UnitsAdd(act);
        }
        Engine().OnShowText(text);
    }
    std::string Line(std::size_t index) const { return box_->_DialogLine[index]->Text(); }

    NEnglishDialog* box_;
};

TEST_F(EnglishTextBoxTest, AColourContinuesAfterALineBreak) {
    Show(
        "She had corrected other people's [COLOR #ff0000]sentences for nine years, and never once had"
        " anybody[/COLOR] thanked her for it.");
    for (int frame = 0; frame < 40; ++frame) {
        Tick();
        // While the message is still appearing, the word COLOR of its tags must not show up in a
        // line.
        for (std::size_t i = 0; i < 3; ++i) EXPECT_EQ(Line(i).find("COLOR"), std::string::npos);
    }
    EXPECT_FALSE(Engine().OnShowFullText());
    Tick();
    EXPECT_EQ(Line(0).substr(0, 15), "She had correct");
    EXPECT_NE(Line(0).back(), ' ');
    EXPECT_EQ(Line(1).substr(0, 8), "[ff0000]");  // the colour of the previous line continues
    EXPECT_NE(Line(1).find("[-]"), std::string::npos);
    for (std::size_t i = 0; i < 2; ++i) EXPECT_LE(box_->_DialogLine[i]->TextSize().x, 1000);
}

TEST_F(EnglishTextBoxTest, BreaksLinesAfterColouredWords) {
    std::string message;
    for (int word = 0; word < 12; ++word) message += "[COLOR #ff0000]sentence[/COLOR] ";
    Show(message);
    Engine().OnShowFullText();
    Tick();
    EXPECT_LE(box_->_DialogLine[0]->TextSize().x, 1000);
    // The break falls between two coloured words. The first line ends without [-], which moves to
    // the start of the second, ahead of the code that opens the next colour.
    EXPECT_TRUE(Line(0).ends_with("sentence")) << Line(0);
    EXPECT_TRUE(Line(1).starts_with("[-][ff0000]sentence")) << Line(1);
}

TEST_F(EnglishTextBoxTest, TwoLargeTextsInARowHaveTheSameSize) {
    const auto expect = [this](float font, float second) {
        EXPECT_EQ(box_->_DialogLine[1]->FontSize(), font);
        EXPECT_EQ(box_->_DialogLine[1]->Host().Position().y, second);
    };
    expect(37, -78);
    Show("Really?", TextEffectType::BIG);
    expect(54, -79);
    // A second large text must start from the normal size again: if it were enlarged from 54, font
    // and position would drift with every text.
    Show("Really!", TextEffectType::BIG);
    expect(54, -79);
    Show("Yes.");
    expect(37, -78);
}

}  // namespace
