// A line of text to type into, Japanese included.
#pragma once

#include "platform/ui/keyboard.h"
#include "platform/ui/ui.h"

enum class KeyboardType { Default, NumberPad };
BOOST_DESCRIBE_ENUM(KeyboardType, Default, NumberPad)

// Its object is the field to tap; the label below it shows the text.
class InputField : public Component {
public:
    Event<> changed;
    Event<> submitted;  // Enter

    const std::string& Text() const { return text_; }
    void SetText(std::string text);  // no longer than the limit
    // In UTF-16 units, as servers and stories count. 0: as long as one likes.
    void SetLimit(int units);
    void SetKeyboard(KeyboardType type) { keyboard_ = type; }
    void SetPlaceholder(std::string text);

    void Focus();
    void Blur();  // what is being composed is taken
    bool HasFocus() const;

    void SetLabel(Ref<Label> label) { label_ = label; }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override { Blur(); }

private:
    void Insert(const std::string& text);
    void Press(Key key);
    void Show();
    std::string Fit(std::string text) const;

    std::string text_, composition_, placeholder_;
    std::size_t caret_ = 0;  // in bytes of text_
    int limit_ = 0;
    KeyboardType keyboard_ = KeyboardType::Default;
    Ref<Label> label_;
    std::optional<Color> textColor_;
};
