/*
 * Feeds texts to the script engine and checks what the Japanese text box then shows: letters,
 * pauses, height, colours and the mark that invites the reader to continue. A test passes an
 * ArticleText to Engine().OnShowText, lets frames pass with Tick or Wait, and reads the label
 * cells through Letters. OnShowFullText plays the part of the reader's tap, and its result tells
 * whether the story may go on. The fixture counts the box's completion callbacks, so tests can
 * also prove that a text isn't reported twice.
 */
#include <gmock/gmock.h>

#include "reader/dialog/text_dialog.h"
#include "story/engine/stage/display_manager.h"
#include "story/engine/views/ready_dialog.h"
#include "story/model/units/acts.h"
#include "tests/reader/play_screen.h"

namespace {

using namespace ScriptEngine;

std::shared_ptr<ArticleText> Text(std::string speaker, std::string message) {
    auto text = std::make_shared<ArticleText>();
    text->Speaker = std::move(speaker);
    text->Message = std::move(message);
    return text;
}

// Both parameters deduce Value, so the argument must have exactly the field's type: 999 fits an
// int field, but wouldn't compile for a float one.
template <class Act, class Value>
std::shared_ptr<Act> With(Value Act::*field, Value value) {
    auto act = std::make_shared<Act>();
    (*act).*field = value;
    return act;
}

class TextBoxTest : public PlayScreen {
protected:
    TextBoxTest() {
        // box_ and shown_ already have their values here, because member initializers run before
        // the constructor's body.
        box_->OnShownFullText = [this] { ++shown_; };
    }
    // The letters in the cells, with a blank for each empty cell between them.
    std::string Letters() const {
        // Blanks are held back until a letter follows, so empty cells at the end don't count.
        // Cells 雨, か and three empty ones give "雨か"; once 。 is in the sixth cell, the result is
        // "雨か   。".
        std::string letters, blanks;
        for (const Label* cell : box_->GridText->Host().All<Label>()) {
            if (cell->Text().empty()) {
                blanks += ' ';
            } else {
                letters += std::exchange(blanks, "") + cell->Text();
            }
        }
        return letters;
    }
    bool IsHeartShown() const { return ReadyDialog::Singleton()->Host().IsActive(); }

    TextDialog* box_ = TextDialog::Singleton();
    int shown_ = 0;
    int draws_ = 0;
};

TEST_F(TextBoxTest, TypesOneLetterPerFrameWithoutPausingAtBlanks) {
    EXPECT_FALSE(box_->Host().IsActive());
    Engine().OnShowText(Text("蓮", "雨か\u200B\u200B\u200B。"));
    EXPECT_EQ(Letters(), "");
    // The third frame passes all three zero-width spaces and types 。 at once. They leave empty
    // cells, but take no frames.
    for (const char* letters : {"雨", "雨か", "雨か   。"}) {
        Tick();
        EXPECT_EQ(Letters(), letters);
    }
    EXPECT_EQ(box_->LabelName->Text(), "蓮");
    // Eight letters as a reader counts them, though 𠮷 takes two UTF-16 units, the accent is a
    // separate code point and the heart has a variation selector.
    Engine().OnShowText(Text("", "𠮷野家、Ze\u0301❤️。"));
    Tick(14);
    EXPECT_EQ(Letters(), "𠮷野家、Ze\u0301❤️。") << "each letter has its own cell";
    EXPECT_FALSE(box_->NameObject->IsActive());
    // A null text closes the box.
    Engine().OnShowText(nullptr);
    EXPECT_FALSE(box_->Host().IsActive());
}

TEST_F(TextBoxTest, ALongTextIsShownInSmallerLetters) {
    std::string message;
    for (int i = 0; i < 130; ++i) message += i % 10 == 9 ? "。" : "雨";
    const auto showAll = [this](const std::string& text) {
        Engine().OnShowText(Text("", text));
        Engine().OnShowFullText();
        Tick();
    };
    showAll(message);
    EXPECT_EQ(Letters(), message);
    // Taken while the long text is on screen, to be compared after the shorter one has replaced
    // it.
    const float height = box_->SpriteBackground->Size().y;
    EXPECT_LT(box_->GridText->Host().Scale().y, 1);
    // substr counts bytes, and 雨 and 。 take three each in UTF-8, so this keeps 90 whole letters.
    showAll(message.substr(0, 90 * 3));
    EXPECT_EQ(box_->GridText->Host().Scale().y, 1);
    EXPECT_EQ(box_->SpriteBackground->Size().y, height) << "the text box is as high as for the longer text";
}

TEST_F(TextBoxTest, ATapCompletesTheTextAndTheNextTapContinues) {
    const std::string message = "閉店の時間は、とっくに過ぎているんですけどね。";
    Engine().OnShowText(Text("蓮", message));
    Tick(4);
    // False means that the tap was used up by completing the text, so the story must not advance
    // yet.
    EXPECT_FALSE(Engine().OnShowFullText());
    Tick();
    EXPECT_EQ(Letters(), message);
    EXPECT_FALSE(IsHeartShown());
    EXPECT_FALSE(Engine().OnShowFullText());  // too early: the second tap was an accident
    Wait(0.1f);
    EXPECT_TRUE(IsHeartShown());
    EXPECT_TRUE(Engine().OnShowFullText());
    // Further frames must not repeat the callback: shown_ stays at 1.
    Tick(30);
    EXPECT_EQ(shown_, 1);
    Frames::SetDrawStep([this] { ++draws_; });
    Tick(30);
    EXPECT_EQ(draws_, 0);  // nothing is drawn while the reader reads
}

TEST_F(TextBoxTest, APauseLastsTheSameAtAnyFrameRate) {
    // Two seconds are about 60 frames at the lower rate and 120 at the higher. A pause counted in
    // frames would fail in one of the rounds.
    for (const int framesPerSecond : {30, 60}) {
        Engine().OnSetTextOption(75, 120, kWhite);
        Engine().OnShowText(Text("", "…"));
        int frames = 0;
        for (; !Engine().IsFullTextShown(); ++frames)
            Frames::Tick(1.0f / static_cast<float>(framesPerSecond));
        EXPECT_NEAR(frames, 2 * framesPerSecond, 2);
    }
}

TEST_F(TextBoxTest, AutoAdvanceShowsLongTextsForLonger) {
    // Adds up the time of the ticks until the text counts as complete, so the result is exact to
    // one tick.
    const auto secondsOf = [this](const std::string& message) {
        Engine().OnShowText(Text("", message));
        float seconds = 0;
        for (; !Engine().IsFullTextShown(); seconds += Frames::kTickSeconds) Tick();
        return seconds;
    };
    std::string longText;
    for (int i = 0; i < 50; ++i) longText += "あ";
    Engine().OnSetTextOption(75, 100, kWhite);
    // Five letters take 1.8 seconds and fifty take 5, so the time grows with the length, but not
    // in proportion.
    EXPECT_NEAR(secondsOf("もちろん。"), 1.8f, 0.1f);
    EXPECT_NEAR(secondsOf(longText), 5, 0.1f);
    auto fastest = std::make_shared<TextProgress>();
    fastest->CurrentSpeed = TextSpeed::AUTO_HIGH;
    handler_->OnReceiveTextProgress(fastest);
    Engine().OnSetTextOption(75, 100, kWhite);
    EXPECT_LT(secondsOf(longText), 3.5f);  // includes the pause after the last letter
}

TEST_F(TextBoxTest, IfAutoAdvanceStopsDuringAPauseTheContinueMarkAppears) {
    auto progress = std::make_shared<TextProgress>();
    progress->CurrentSpeed = TextSpeed::AUTO_LOW;
    handler_->OnReceiveTextProgress(progress);
    Engine().OnShowText(Text("蓮", "待って"));
    // By now the three letters are typed, but the pause for auto advance is still running, which
    // keeps the mark hidden.
    Tick(20);
    EXPECT_FALSE(IsHeartShown());
    handler_->ChangeAuto2Manual();
    Tick(2);
    EXPECT_TRUE(IsHeartShown());
    EXPECT_EQ(shown_, 1);
}

TEST_F(TextBoxTest, TheContinueMarkAppearsOnlyIfAutoAdvanceIsOff) {
    Engine().OnShowText(Text("蓮", "もちろん。"));
    Wait(0.5f);
    EXPECT_TRUE(IsHeartShown());
    handler_->OnAutoForward();
    Tick();
    EXPECT_FALSE(IsHeartShown());
    handler_->ChangeAuto2Manual();
    Tick();
    EXPECT_TRUE(IsHeartShown());
}

TEST_F(TextBoxTest, AutoAdvanceCanBeSwitchedOnAfterTheTextIsComplete) {
    Engine().OnShowText(Text("蓮", "もちろん。"));
    Wait(1);
    EXPECT_TRUE(Engine().IsFullTextShown());
    Engine().OnSetTextOption(75, 300, kWhite);
    // Completion can be withdrawn: the longer pause applies to the text that is already on screen.
    EXPECT_FALSE(Engine().IsFullTextShown());
    Wait(4.2f);  // the second before the change counts, too
    EXPECT_TRUE(Engine().IsFullTextShown());
    // IsFullTextShown became true twice, yet the callback came once.
    EXPECT_EQ(shown_, 1);
}

TEST_F(TextBoxTest, AnEmptyTextIsCompleteImmediately) {
    Engine().OnShowText(Text("蓮", ""));
    // No tick is needed first. An empty text also brings neither the mark nor the callback, so
    // code that waits for OnShownFullText won't hear of it.
    EXPECT_TRUE(Engine().IsFullTextShown());
    EXPECT_TRUE(Engine().OnShowFullText());
    Tick(9);
    EXPECT_FALSE(IsHeartShown());
    EXPECT_EQ(shown_, 0);
}

TEST_F(TextBoxTest, UsesTheColoursAndShapeThatTheScriptSets) {
    const auto text = Text("蓮", "𠮷いう");
    const auto color = With(&ActTextColor::To, 999);
    // 𠮷 fills units 0 and 1, so unit 2 is い, in cell 1. A count in letters would start the colour
    // at う. The end, 999, lies beyond the text and is accepted.
    color->From = 2;  // in UTF-16 code units
    color->ColorCode = "#ff0000";
    text->UnitsAdd(color);
    text->UnitsAdd(With(&ActTextBalloon::Orientation, BalloonOrientationType::RIGHT));
    text->UnitsAdd(With(&ActTextMotion::Effect, TextEffectType::BIG));
    Engine().OnShowText(text);
    Tick(5);
    const auto cells = box_->GridText->Host().All<Label>();
    EXPECT_EQ(cells[0]->GetColor(), kWhite);
    EXPECT_EQ(cells[1]->GetColor(), (Color{1, 0, 0, 1}));
    EXPECT_EQ(box_->SpriteBackground->PictureName(), "text_box_right");
    EXPECT_EQ(box_->GridText->Columns(), 15);
    // A text without acts gets the defaults back. The cells found above are still in use, so they
    // must be reused and not created anew for a text.
    Engine().OnShowText(Text("蓮", "あいう"));
    EXPECT_EQ(cells[1]->GetColor(), kWhite);
    EXPECT_EQ(box_->SpriteBackground->PictureName(), "text_box");
    EXPECT_EQ(box_->GridText->Columns(), 23);
}

TEST_F(TextBoxTest, ShowsLongTextsAndNamesCompletely) {
    std::string fourLines;
    for (int i = 0; i < 4 * 23; ++i) fourLines += "あ";
    // 45 big letters fill three lines of 15 columns, as 92 usual ones fill four lines of 23.
    const auto big = Text("蓮", fourLines.substr(0, 45 * std::string_view("あ").size()));
    big->UnitsAdd(With(&ActTextMotion::Effect, TextEffectType::BIG));
    // Measured before any text is shown; the short text at the end must bring this height back.
    const float usual = box_->SpriteBackground->Size().y;
    for (const auto& text : {Text("アレクサンドル・デュマ", fourLines), big}) {
        Engine().OnShowText(text);
        Engine().OnShowFullText();
        Wait(0.5f);
        EXPECT_EQ(Letters(), text->Message);
        EXPECT_GT(box_->SpriteBackground->Size().y, usual);
        EXPECT_LE(box_->LabelName->TextSize().x, box_->LabelName->Size().x);
        EXPECT_EQ(box_->LabelName->LineCount(), 1);
        constexpr float LOWER_EDGE = 14, HALF_LINE = 10;
        // Compares pointers, not contents: the list holds copies of the shared pointers. The last
        // letter is in cell 45 - 1 = 44 or 92 - 1 = 91.
        const Object& last = box_->GridText->Host().All<Label>()[text == big ? 44 : 91]->Host();
        EXPECT_GT(PlaceOf(last).y, LOWER_EDGE + HALF_LINE);
    }
    Engine().OnShowText(Text("蓮", "あいう"));
    EXPECT_EQ(box_->SpriteBackground->Size().y, usual);
}

TEST_F(TextBoxTest, ShakesForAMomentAndReturnsToItsPlace) {
    const auto text = Text("蓮", "危ない！");
    text->UnitsAdd(With(&ActTextMotion::Effect, TextEffectType::VIBRATION));
    // The expected swing is 4% of this width, 0.04 * 800 = 32, so the display has to exist before
    // the text starts to shake.
    Object::Create("Display")->Add<DisplayManager>()->BackgroundRect = {0, 0, 800, 450};
    Engine().OnShowText(text);
    float farthest = 0;
    for (int i = 0; i < 65; ++i) {
        Tick();
        farthest = std::max(farthest, std::abs(box_->Host().Position().x));
    }
    EXPECT_NEAR(farthest, 0.04f * 800, 2);
    // Compared exactly: a small remainder after the shake would shift the box for good.
    EXPECT_EQ(box_->Host().Position(), Vec3(0));
}

class EnglishStoryTest : public PlayScreen {
protected:
    EnglishStoryTest() : PlayScreen("English") {}
};

TEST_F(EnglishStoryTest, TheJapaneseTextBoxStaysHidden) {
    Engine().OnShowText(Text("Ren", "Hello"));
    Tick(5);
    EXPECT_FALSE(TextDialog::Singleton()->Host().IsActive());
}

}  // namespace
