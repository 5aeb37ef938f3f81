// A field for typing text, including Japanese, with one or more lines.
#pragma once

#include "platform/ui/keyboard.h"
#include "platform/ui/ui.h"

enum class KeyboardType {
    Default,
    NumberPad,        // digits only
    LettersAndDigits  // ASCII letters and digits only
};
BOOST_DESCRIBE_ENUM(KeyboardType, Default, NumberPad, LettersAndDigits)

// The field's object is the area to tap. A touch outside that area ends the input.
//
// A field with several lines fills the clip region of its panel, and scrolls if the panel has a scroll view.
// Layouts can include Parts/InputField and Parts/TextArea.
class InputField : public Component {
public:
    Event<> changed;    // also fires after SetText
    Event<> submitted;  // the reader has pressed Enter in a field with a single line

    const std::string& Text() const { return text_; }
    void SetText(const std::string& text);                // cut off at the maximum length
    int Length() const;                                   // in UTF-16 units, as the server counts
    void SetMaxLength(int units) { maxLength_ = units; }  // in UTF-16 units; 0: no limit
    void SetMultiline(bool many) { isMultiline_ = many; }
    void SetLineWidth(float units) { lineWidth_ = units; }  // of a single line; 0: up to the field's edge
    void SetKeyboard(KeyboardType type) { keyboard_ = type; }
    void SetSecret(bool secret) { isSecret_ = secret; }  // shows dots instead of the text
    void SetPlaceholder(std::string text) { placeholder_ = std::move(text); }

    void Focus();
    void Blur();  // ends the input, but keeps text that is still being composed
    bool HasFocus() const;

    void SetNextField(Ref<InputField> next) { nextField_ = next; }  // gets the focus after Tab or Enter
    void SetLabel(Ref<Label> label) { label_ = label; }             // shows the text; needs a left pivot
    void SetCaret(Ref<Widget> caret) { caret_ = caret; }
    void SetPlaceholderColor(const Color& color) { placeholderColor_ = color; }

protected:
    void OnCreate() override;
    void OnEnable() override { Show(); }
    void OnUpdate() override;
    void OnDisable() override { Blur(); }

private:
    std::string ToLabelText(std::string_view text) const;
    std::size_t ToTextIndex(std::size_t shownAt) const;  // from an index in the visible text to one in text_
    std::string Composition() const;
    std::string TypedText() const;  // text_ with the text that is still being composed
    std::size_t CaretInTypedText() const;
    std::string TextBetween(std::size_t from, std::size_t to) const;  // bytes of TypedText()
    std::string WithUnderline(std::size_t from, std::size_t to) const;
    float LineWidth() const;
    std::string VisiblePartOfLine();
    void FitLabelToRegion();
    void Insert(const std::string& text);
    void HandleKey(::Key key);
    void Erase(std::size_t from, std::size_t to);  // bytes of text_
    void Show();
    void ShowCaret();
    void FocusAtFinger();
    void FocusNext();
    void MoveCaretTo(Vec2 place);
    Vec2 CaretPlace() const;
    float LineHeight() const;

    std::string text_, placeholder_;
    std::size_t caretAt_ = 0;      // a byte of text_
    std::size_t visibleFrom_ = 0;  // first visible byte of TypedText(), if a line is longer than its field
    float lineWidth_ = 0;
    int maxLength_ = 0;
    bool isMultiline_ = false, isSecret_ = false;
    KeyboardType keyboard_ = KeyboardType::Default;
    Ref<InputField> nextField_;
    Ref<Label> label_;
    Ref<Widget> caret_;
    std::optional<Color> textColor_;
    Color placeholderColor_{0.6f, 0.6f, 0.6f, 1};
    double lastInputTime_ = 0;
};
