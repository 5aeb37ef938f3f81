#include <gmock/gmock.h>

#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/slider.h"
#include "tests/support/screen.h"

namespace {

class InputFieldTest : public Screen {
protected:
    InputField* MakeField(float height) {
        Object* object = Object::Create("Field", Root());
        object->SetPosition(0, height);
        object->Add<Widget>()->SetSize({200, 48});
        auto* text = Object::Create("Text", object)->Add<Label>();
        text->SetPivot(Pivot::Left);
        auto* field = object->Add<InputField>();
        field->SetLabel(text);
        field->SetLimit(5);
        return field;
    }
    std::string Shown() const { return field_->Host().Child("Text")->Get<Label>()->Text(); }
    static void Type(const std::string& text) {
        Keyboard::Type(text);
        Tick();
    }
    static void Press(std::initializer_list<Key> keys) {
        for (const Key key : keys) Keyboard::Press(key);
        Tick();
    }

    InputField* field_ = MakeField(0);
};

TEST_F(InputFieldTest, TakesJapaneseAsItIsComposed) {
    Type("無視");  // nobody has asked for it
    Tap(field_->Host());
    ASSERT_TRUE(Keyboard::Field());
    EXPECT_FLOAT_EQ(Keyboard::Field()->width, 200);
    Keyboard::Compose("みさ");
    Press({Key::Erase});  // the keyboard's own affair
    EXPECT_EQ(Shown(), "[u]みさ[/u]");
    EXPECT_EQ(field_->Text(), "");
    Keyboard::Compose("");
    Type("美咲");
    EXPECT_EQ(Shown(), "美咲");
    Keyboard::Compose("こ");
    Tick();
    Tap({5, 5});
    EXPECT_EQ(field_->Text(), "美咲こ");
    EXPECT_FALSE(Keyboard::Field());
}

TEST_F(InputFieldTest, EditsAtTheCaret) {
    int changes = 0, lines = 0;
    field_->changed.Add([&] { ++changes; });
    field_->submitted.Add([&] { ++lines; });
    field_->Focus();
    Type("あいう");
    Press({Key::Left, Key::Left, Key::Erase});
    EXPECT_EQ(field_->Text(), "いう");
    Type("か\n");
    Press({Key::End, Key::Delete, Key::Home, Key::Delete});
    EXPECT_EQ(field_->Text(), "いう");
    EXPECT_EQ(changes, 4);
    Press({Key::Enter});
    EXPECT_EQ(lines, 1);
    EXPECT_FALSE(field_->HasFocus());
}

TEST_F(InputFieldTest, KeepsToItsLimitAndItsKeyboard) {
    const struct {
        KeyboardType keyboard;
        const char *typed, *text;
    } cases[] = {{KeyboardType::Default, "あいうえおか", "あいうえお"},
                 {KeyboardType::Default, "1234𠮷", "1234"},  // it counts twice
                 {KeyboardType::NumberPad, "２0年1", "201"}};
    for (const auto& [keyboard, typed, text] : cases) {
        field_->SetKeyboard(keyboard);
        field_->SetText(typed);
        EXPECT_EQ(field_->Text(), text);
    }
}

TEST_F(InputFieldTest, ShowsTagsAsTheyAreTyped) {
    field_->SetText("[b]a");
    const auto* label = field_->Host().Child("Text")->Get<Label>();
    const float width = label->TextSize().x;
    field_->SetText("a");
    EXPECT_GT(width, 2 * label->TextSize().x);
}

TEST_F(InputFieldTest, OneAtATime) {
    InputField* other = MakeField(100);
    Tap(field_->Host());
    Tap(other->Host());
    Type("に");
    EXPECT_EQ(field_->Text(), "");
    EXPECT_EQ(other->Text(), "に");
    other->Host().Destroy();
    Tick();
    EXPECT_FALSE(Keyboard::Field());
}

class SliderTest : public Screen {};

TEST_F(SliderTest, FollowsTheFingerToItsEnds) {
    Object* object = Object::Create("Slider", Root());
    object->SetScale(0.5f);
    object->Add<Widget>()->SetSize({200, 40});
    auto* thumb = Object::Create("Thumb", object)->Add<Widget>();
    auto* slider = object->Add<Slider>();
    slider->SetThumb(thumb);
    int changes = 0;
    slider->changed.Add([&] { ++changes; });
    slider->SetValue(0.25f);
    EXPECT_FLOAT_EQ(thumb->Host().Position().x, -50);
    EXPECT_EQ(changes, 0);
    Tap(PlaceOf(*object));
    EXPECT_NEAR(slider->Value(), 0.5f, 0.01f);
    EXPECT_EQ(changes, 1);
    Drag(PlaceOf(*object), {300, 0});
    EXPECT_EQ(slider->Value(), 1);
}

}  // namespace
