/*
 * Tests text fields with a simulated keyboard and input method, and a slider with simulated
 * touches. InputFieldTest uses a plain field of one line that holds five characters, while
 * TextAreaTest loads a scrolling field with several lines. In both, Press sends all its keys
 * before a single frame runs. Text being composed appears only in the label, so the tests compare
 * the label and the text of the field separately.
 */
#include <gmock/gmock.h>

#include "platform/scene/layout.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/slider.h"
#include "platform/ui/lists/scroll_view.h"
#include "tests/support/screen.h"

namespace {

class InputFieldTest : public Screen {
protected:
    // The parameter is the y position of the field, not its size, which is 200 x 48. The label
    // must be a child named Text, because Shown looks it up by that name.
    InputField* MakeField(float height) {
        Object* object = Object::Create("Field", Root());
        object->SetPosition(0, height);
        object->Add<Widget>()->SetSize({200, 48});
        auto* text = Object::Create("Text", object)->Add<Label>();
        text->SetPivot(Pivot::Left);
        auto* field = object->Add<InputField>();
        field->SetLabel(text);
        field->SetMaxLength(5);
        return field;
    }
    std::string Shown() const { return field_->Host().Child("Text")->Get<Label>()->Text(); }
    static void Press(std::initializer_list<Key> keys) {
        for (const Key key : keys) Keyboard::Press(key);
        Tick();
    }

    // Initialized after the base class Screen has been constructed, and anew for each test.
    InputField* field_ = MakeField(0);
};

TEST_F(InputFieldTest, ShowsJapaneseTextWhileItIsComposed) {
    Type("無視");  // ignored: no field has the focus
    Tap(field_->Host());
    ASSERT_TRUE(Keyboard::FieldArea());
    EXPECT_FLOAT_EQ(Keyboard::FieldArea()->width, 200);
    // Composed text is underlined in the label, but the field's own text stays empty until the
    // text is typed.
    Keyboard::Compose("みさ");
    Press({Key::Backspace});  // the input method uses the key to edit the composed text
    EXPECT_EQ(Shown(), "[u]みさ[/u]");
    EXPECT_EQ(field_->Text(), "");
    // The composition ends with an empty text before the finished text is typed.
    Keyboard::Compose("");
    Type("美咲");
    EXPECT_EQ(Shown(), "美咲");
    Keyboard::Compose("こ");
    Tick();
    // The tap keeps the composed "こ" and moves the caret. The label starts in the middle of the
    // field, where the tap lands, so the caret goes before the first letter.
    Tap(field_->Host());
    Keyboard::Compose("の");
    Tick();
    EXPECT_EQ(Shown(), "[u]の[/u]美咲こ") << "text is entered at the tapped position";
    // A tap outside the field takes the focus away and keeps the composed "の".
    Tap({5, 5});
    EXPECT_EQ(field_->Text(), "の美咲こ");
    EXPECT_FALSE(Keyboard::FieldArea());
}

TEST_F(InputFieldTest, EditsAtTheCaret) {
    int changes = 0, lines = 0;
    field_->changed.Add([&] { ++changes; });
    field_->submitted.Add([&] { ++lines; });
    field_->Focus();
    Type("あいう");
    // Two steps left put the caret after "あ", which Backspace then deletes.
    Press({Key::Left, Key::Left, Key::Backspace});
    EXPECT_EQ(field_->Text(), "いう");
    // The line break is neither entered nor does it submit the text: lines is 1 only after the
    // Enter key below.
    Type("か\n");
    // Delete does nothing at the end of the text; at the start it removes "か".
    Press({Key::End, Key::Delete, Key::Home, Key::Delete});
    EXPECT_EQ(field_->Text(), "いう");
    // Typing "あいう", Backspace, typing "か" and the second Delete make four changes.
    EXPECT_EQ(changes, 4);
    Press({Key::Enter});
    EXPECT_EQ(lines, 1);
    EXPECT_FALSE(field_->HasFocus());
}

TEST_F(InputFieldTest, TabAndEnterFocusTheNextField) {
    auto* next = Object::Create("Next", field_->Host().Parent())->Add<InputField>();
    field_->SetNextField(next);
    for (const Key key : {Key::Tab, Key::Enter}) {
        // The focus goes back to the first field, so that each key has to move it.
        field_->Focus();
        Press({key});
        Tick();
        EXPECT_TRUE(next->HasFocus());
    }
    Press({Key::Tab});
    Tick();
    EXPECT_TRUE(next->HasFocus());  // without a next field, the focus stays
}

TEST_F(InputFieldTest, LimitsTheNumberAndKindOfCharacters) {
    // In the second case "1234" leaves room for one of five characters, so 𠮷 is dropped as a whole
    // instead of being cut in half. On the number pad, the wide "２" becomes "2" and "年" is left
    // out.
    const struct {
        KeyboardType keyboard;
        const char *typed, *text;
    } cases[] = {{KeyboardType::Default, "あいうえおか", "あいうえお"},
                 {KeyboardType::Default, "1234𠮷", "1234"},  // 𠮷 counts as two characters
                 {KeyboardType::NumberPad, "２0年1", "201"},
                 {KeyboardType::LettersAndDigits, "ａ b８　", "ab8"},
                 {KeyboardType::LettersAndDigits, "つば８", ""}};
    for (const auto& [keyboard, typed, text] : cases) {
        // Must come before SetText, which filters the text for the current keyboard.
        field_->SetKeyboard(keyboard);
        field_->SetText(typed);
        EXPECT_EQ(field_->Text(), text);
    }
}

TEST_F(InputFieldTest, ShowsTagsAsPlainText) {
    field_->SetText("[b]a");
    const auto* label = field_->Host().Child("Text")->Get<Label>();
    const float width = label->TextSize().x;
    field_->SetText("a");
    // Read as a tag, "[b]" would take no room, and both texts would be about equally wide.
    EXPECT_GT(width, 2 * label->TextSize().x);
}

TEST_F(InputFieldTest, TheCaretStaysInsideTheField) {
    Object* object = Layout::Load("Parts/InputField")->Instantiate(Root());
    auto* field = object->Get<InputField>();
    const auto* label = object->Child("{text}")->Get<Label>();
    // The visible text may be 168 units wide at most, and the caret must stand between its two
    // ends, with 0.1 for rounding.
    const auto isWithin = [&] {
        const float left = label->Host().Position().x, caret = object->Child("Caret")->Position().x;
        return label->TextSize().x <= 168 && caret >= left && caret <= left + label->TextSize().x + 0.1f;
    };
    Tap(*object);
    Type("あいうえおかきくけこさしすせそ");
    EXPECT_TRUE(isWithin());
    // A letter is 18 units wide, so nine letters (162) fit and ten (180) don't. With the caret at
    // the end, the last nine of the fifteen are shown.
    EXPECT_EQ(label->Text(), "きくけこさしすせそ");
    Press({Key::Left, Key::Left});
    EXPECT_EQ(label->Text(), "きくけこさしすせそ")
        << "the text moves only if the caret would leave the field";
    Press({Key::Home, Key::Right});
    EXPECT_TRUE(isWithin());
    EXPECT_EQ(label->Text(), "あいうえおかきくけ");
    // Two letters from the left edge of the text, so the next character goes between "い" and "う".
    Tap(PlaceOf(*object) + Vec2(label->Host().Position()) + Vec2(2 * 18, 0));
    Type("！");
    EXPECT_EQ(field->Text(), "あい！うえおかきくけこさしすせそ");
    // Without the focus, the field shows the start of its text again and shortens the end.
    field->Blur();
    EXPECT_TRUE(label->Text().starts_with("あ") && label->Text().ends_with("…"));
    field->SetText("hanasayo.ameno-m");
    EXPECT_EQ(label->Text(), "hanasayo.ameno-m") << "the text fits without \"…\"";
    Tap(*object);
    field->SetText("雨");
    // The caret is now before "雨". The ten composed letters are too wide, so the first one and "雨"
    // are out of view, and the tags enclose just the visible part.
    Press({Key::Home});
    Keyboard::Compose("あいうえおかきくけこ");
    Tick();
    EXPECT_TRUE(isWithin());
    EXPECT_EQ(label->Text(), "[u]いうえおかきくけこ[/u]");
    Keyboard::Compose("あ");
    Tick();
    EXPECT_EQ(label->Text(), "[u]あ[/u]雨");
}

TEST_F(InputFieldTest, DeletesAnEmojiAsAWhole) {
    field_->Focus();
    // Zero lifts the limit of five characters. This text needs twelve: one for "恋", eight for the
    // family and three for the cloud.
    field_->SetMaxLength(0);
    Type("恋👩‍👩‍👧🌧️");
    Press({Key::Backspace});
    EXPECT_EQ(field_->Text(), "恋👩‍👩‍👧");
    // A single step to the left passes the whole family, which consists of several joined
    // characters.
    Press({Key::Left, Key::Delete});
    EXPECT_EQ(field_->Text(), "恋");
}

TEST_F(InputFieldTest, OnlyOneFieldHasTheFocus) {
    InputField* other = MakeField(100);
    Tap(field_->Host());
    Tap(other->Host());
    Type("に");
    EXPECT_EQ(field_->Text(), "");
    EXPECT_EQ(other->Text(), "に");
    // A destroyed field must not keep the focus.
    other->Host().Destroy();
    Tick();
    EXPECT_FALSE(Keyboard::FieldArea());
}

class TextAreaTest : public Screen {
protected:
    static void Press(std::initializer_list<Key> keys) {
        for (const Key key : keys) Keyboard::Press(key);
        Tick();
    }
    // The two members below are read from this one, so it has to be declared first.
    Object* area_ = Layout::Load("Parts/TextArea")->Instantiate(Root())->Child("Area");
    InputField* field_ = area_->Get<InputField>();
    const Object* caret_ = area_->Child("Caret");
};

TEST_F(TextAreaTest, ScrollsToTheCaret) {
    Tap(*area_);
    Keyboard::Type("駅前の本屋で、彼はいつも同じ本を手に取って、また棚に戻す。\r\n買わないのに。");
    Press({Key::Enter, Key::Enter});
    Keyboard::Type("Why does he never buy it?");
    Tick();
    // The text has four paragraphs, one of them empty, so five lines mean that one paragraph is
    // wrapped.
    EXPECT_EQ(area_->Child("Text")->Get<Label>()->LineCount(), 5);
    EXPECT_EQ(field_->Text().find('\r'), std::string::npos);
    EXPECT_EQ(area_->Get<ScrollView>()->Offset(), 0);
    for (int i = 0; i < 8; ++i) Press({Key::Enter});
    Keyboard::Type("終わり");
    Tick(2);
    EXPECT_TRUE(area_->Get<Panel>()->ClipRegion()->Contains(Vec2(caret_->Position())));
    EXPECT_GT(area_->Get<ScrollView>()->Offset(), 100);
    Press({Key::Up, Key::Up, Key::Up, Key::Up, Key::Up, Key::Up, Key::Up, Key::Up, Key::Up, Key::Up});
    EXPECT_TRUE(area_->Get<Panel>()->ClipRegion()->Contains(Vec2(caret_->Position())));
    EXPECT_LT(area_->Get<ScrollView>()->Offset(), 50);
}

TEST_F(TextAreaTest, ATapMovesTheCaret) {
    field_->SetText("[一行目]\n二行目\n三行目");
    const auto stops = area_->Child("Text")->Get<Label>()->CaretStops();
    // Thirteen characters, line breaks included, have fourteen places for the caret.
    ASSERT_EQ(stops.size(), 15U);  // one of them belongs to the invisible character after the bracket
    const Vec2 corner = PlaceOf(*area_) + Vec2(area_->Child("Text")->Position());
    Wait(0.6f);
    Tap(corner + stops[9].at);  // before the third letter of the second line
    Keyboard::Type("半");
    Tick();
    EXPECT_EQ(field_->Text(), "[一行目]\n二行半目\n三行目");
    // The caret stood after three letters of the second line but arrives after the fourth
    // character of the first, so Up doesn't count characters.
    Press({Key::Up});
    Keyboard::Type("！");
    Press({Key::Down, Key::Down, Key::End});
    Keyboard::Type("。");
    Tick();
    EXPECT_EQ(field_->Text(), "[一行目！]\n二行半目\n三行目。");
}

TEST_F(TextAreaTest, CountsCharactersAsTheServerDoes) {
    std::string text;
    // Each round counts as four characters, two of them for 𠮷. The limit of 1000 therefore keeps
    // 250 of the 400 rounds, and the text ends with a complete one.
    for (int i = 0; i < 400; ++i) text += "𠮷野\n";
    field_->SetText(text);
    EXPECT_EQ(field_->Length(), 1000);
    EXPECT_TRUE(field_->Text().ends_with("𠮷野\n"));
}

class SliderTest : public Screen {};

TEST_F(SliderTest, FollowsTheFingerUpToItsEnds) {
    Object* object = Object::Create("Slider", Root());
    // Touches have to be converted to the slider's own units, in which it is still 200 wide.
    object->SetScale(0.5f);
    object->Add<Widget>()->SetSize({200, 40});
    auto* thumb = Object::Create("Thumb", object)->Add<Widget>();
    auto* slider = object->Add<Slider>();
    slider->SetThumb(thumb);
    int changes = 0;
    slider->changed.Add([&] { ++changes; });
    slider->SetValue(0.25f);
    // A quarter of 200 units from the left end at -100. Setting the value in code doesn't report a
    // change, unlike the tap below.
    EXPECT_FLOAT_EQ(thumb->Host().Position().x, -50);
    EXPECT_EQ(changes, 0);
    Tap(*object);
    EXPECT_NEAR(slider->Value(), 0.5f, 0.01f);
    EXPECT_EQ(changes, 1);
    // Goes far beyond the right end, where the value must stop at exactly 1.
    Drag(PlaceOf(*object), {300, 0});
    EXPECT_EQ(slider->Value(), 1);
}

}  // namespace
