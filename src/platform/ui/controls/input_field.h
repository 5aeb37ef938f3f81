// A text to type into, Japanese included: one line, or as many as it takes.
#pragma once

#include "platform/ui/keyboard.h"
#include "platform/ui/ui.h"

enum class KeyboardType {
    Default,
    NumberPad,        // digits only
    LettersAndDigits  // of ASCII
};
BOOST_DESCRIBE_ENUM(KeyboardType, Default, NumberPad, LettersAndDigits)

// Its object is the field to tap. A touch anywhere else ends the typing.
//
// One of many lines fills the region of its panel, and scrolls where that is a scroll view. Ready to include:
// Parts/InputField, Parts/TextArea.
class InputField : public Component {
public:
    Event<> changed;
    Event<> submitted;  // Enter

    const std::string& Text() const { return text_; }
    void SetText(const std::string& text);        // as much of it as the limit allows
    int Length() const;                           // in UTF-16 units, as the server counts
    void SetLimit(int units) { limit_ = units; }  // likewise. 0: none
    void SetLines(bool many) { hasLines_ = many; }
    void SetRoom(float units) { room_ = units; }  // for one line, if it ends before the field does
    void SetKeyboard(KeyboardType type) { keyboard_ = type; }
    void SetSecret(bool secret) { isSecret_ = secret; }  // dots stand for what is typed
    void SetPlaceholder(std::string text) { placeholder_ = std::move(text); }

    void Focus();
    void Blur();  // takes over what is still being composed
    bool HasFocus() const;

    void SetNext(Ref<InputField> next) { next_ = next; }  // where Tab and Enter lead
    void SetLabel(Ref<Label> label) { label_ = label; }   // shows the text; its pivot is on the left
    void SetCaret(Ref<Widget> caret) { caret_ = caret; }
    void SetPlaceholderColor(const Color& color) { placeholderColor_ = color; }

protected:
    void OnCreate() override;
    void OnEnable() override { Show(); }
    void OnUpdate() override;
    void OnDisable() override { Blur(); }

private:
    std::string Shown(std::string_view text) const;
    std::size_t FromShown(std::size_t shownAt) const;
    std::string Composition() const;
    std::string Typed() const;         // the text with what is being composed in it
    std::size_t CaretInTyped() const;  // behind that
    std::string Between(std::size_t from, std::size_t to) const;  // of what is typed
    std::string Marked(std::size_t from, std::size_t to) const;
    float RoomOfLine() const;
    std::string SeenOfLine();
    void FillRegion();
    void Insert(const std::string& text);
    void Press(::Key key);
    void Cut(std::size_t from, std::size_t to);
    void Show();
    void ShowCaret();
    void Tap();
    void GoOn();                   // to the next field
    void MoveCaretTo(Vec2 place);  // the nearest stop, in the label's units
    Vec2 CaretPlace() const;
    float LineHeight() const;

    std::string text_, placeholder_;
    std::size_t caretAt_ = 0;   // a byte of text_
    std::size_t seenFrom_ = 0;  // a byte of what is typed: of one line that is longer than its field
    float room_ = 0;
    int limit_ = 0;
    bool hasLines_ = false, isSecret_ = false;
    KeyboardType keyboard_ = KeyboardType::Default;
    Ref<InputField> next_;
    Ref<Label> label_;
    Ref<Widget> caret_;
    std::optional<Color> textColor_;  // the label's own
    Color placeholderColor_{0.6f, 0.6f, 0.6f, 1};
    double typedAt_ = 0;  // the caret doesn't blink while somebody types
};
