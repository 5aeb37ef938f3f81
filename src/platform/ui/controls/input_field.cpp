#include "platform/ui/controls/input_field.h"

#include "platform/draw/line_break.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/types.h"

namespace {

constexpr double kBlink = 0.5;  // seconds

RunState<Ref<InputField>> focused;

std::size_t After(std::string_view text, std::size_t at) {
    return std::min(at + LineBreak::Read(text, at).length, text.size());
}

std::size_t Before(std::string_view text, std::size_t at) {
    if (at == 0) return 0;
    do --at;
    while (at > 0 && (static_cast<unsigned char>(text[at]) & 0xC0) == 0x80);
    return at;
}

int UnitsOf(std::string_view text) {
    int units = 0;
    for (std::size_t at = 0; at < text.size(); at = After(text, at))
        units += LineBreak::Read(text, at).code > 0xFFFF ? 2 : 1;
    return units;
}

// Digits may come from a Japanese keyboard, which writes them wide.
std::string DigitsOf(std::string_view text) {
    std::string digits;
    for (std::size_t at = 0; at < text.size(); at = After(text, at)) {
        char32_t code = LineBreak::Read(text, at).code;
        if (code >= U'０' && code <= U'９') code -= U'０' - U'0';
        if (code >= U'0' && code <= U'9') digits += static_cast<char>(code);
    }
    return digits;
}

// Labels would read "[b]" as a tag: something without width keeps it apart.
std::string Plain(std::string_view text) {
    std::string plain;
    for (const char letter : text) {
        plain += letter;
        if (letter == '[') plain += "\u200B";
    }
    return plain;
}

}  // namespace

void InputField::OnCreate() {
    GetOrAdd<TouchArea>()->tap.Add(this, [this] { Focus(); });
    Touches::Handlers().Add(this, [this](const Touch& touch) {
        const bool isElsewhere = !touch.area || &touch.area->Host() != &Host();
        if (touch.phase == Touch::Phase::Began && isElsewhere) Blur();
    });
    Keyboard::Texts().Add(this, [this](const std::string& text) {
        if (HasFocus()) Insert(text);
    });
    Keyboard::Compositions().Add(this, [this](const std::string& text) {
        if (!HasFocus()) return;
        composition_ = text;
        Show();
    });
    Keyboard::Keys().Add(this, [this](::Key key) {
        if (HasFocus()) Press(key);
    });
}

bool InputField::HasFocus() const { return focused->Get() == this; }

void InputField::Focus() {
    if (HasFocus()) return;
    if (*focused) (*focused)->Blur();
    focused = Ref<InputField>(this);
    caretAt_ = text_.size();
    typedAt_ = Clock::Now();
    if (const Camera* camera = Camera::Of(Host())) {
        const Rect field = GetOrAdd<TouchArea>()->Bounds();
        const Vec2 corner = camera->ToScreen(Vec3(Apply(Host().World(), {field.x, field.y}), 0));
        const Vec2 end = camera->ToScreen(Vec3(Apply(Host().World(), {field.Right(), field.Top()}), 0));
        Keyboard::Open({corner.x, corner.y, end.x - corner.x, end.y - corner.y});
    }
    Show();
}

void InputField::Blur() {
    if (!HasFocus()) return;
    if (!composition_.empty()) Insert(std::exchange(composition_, {}));
    focused = Ref<InputField>();
    Keyboard::Close();
    Show();
}

void InputField::SetText(const std::string& text) {
    text_.clear();
    composition_.clear();
    caretAt_ = 0;
    Insert(text);
}

void InputField::Insert(const std::string& typed) {
    composition_.clear();
    const std::string text = keyboard_ == KeyboardType::NumberPad ? DigitsOf(typed) : typed;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t end = After(text, at);
        const std::string letter = text.substr(at, end - at);
        at = end;
        if (limit_ > 0 && UnitsOf(text_) + UnitsOf(letter) > limit_) break;
        if (static_cast<unsigned char>(letter[0]) < ' ') continue;  // it is one line
        text_.insert(caretAt_, letter);
        caretAt_ += letter.size();
    }
    typedAt_ = Clock::Now();
    Show();
    changed.Fire();
}

void InputField::Cut(std::size_t from, std::size_t to) {
    if (from == to) return;
    text_.erase(from, to - from);
    caretAt_ = from;
    changed.Fire();
}

void InputField::Press(::Key key) {
    if (!composition_.empty()) return;  // the keyboard's own affair
    switch (key) {
        case ::Key::Erase:
            Cut(Before(text_, caretAt_), caretAt_);
            break;
        case ::Key::Delete:
            Cut(caretAt_, After(text_, caretAt_));
            break;
        case ::Key::Left:
            caretAt_ = Before(text_, caretAt_);
            break;
        case ::Key::Right:
            caretAt_ = After(text_, caretAt_);
            break;
        case ::Key::Home:
            caretAt_ = 0;
            break;
        case ::Key::End:
            caretAt_ = text_.size();
            break;
        case ::Key::Enter:
            Blur();
            submitted.Fire();
            return;
        case ::Key::Back:
            return Blur();
    }
    typedAt_ = Clock::Now();
    Show();
}

void InputField::OnUpdate() {
    if (!caret_) return;
    const auto half = static_cast<std::int64_t>((Clock::Now() - typedAt_) / kBlink);
    caret_->Host().SetShown(HasFocus() && half % 2 == 0);
}

float InputField::WidthOf(const std::string& text) const {
    label_->SetText(Plain(text));
    return text.empty() ? 0 : label_->TextSize().x;
}

void InputField::Show() {
    if (!label_) return;
    if (!textColor_) textColor_ = label_->GetColor();
    const float way = WidthOf(text_.substr(0, caretAt_) + composition_);
    if (caret_) caret_->Host().SetPosition(label_->Host().Position().x + way, caret_->Host().Position().y);
    const bool isEmpty = text_.empty() && composition_.empty();
    label_->SetColor(isEmpty ? placeholderColor_ : *textColor_);
    if (isEmpty) return label_->SetText(HasFocus() ? "" : Plain(placeholder_));
    std::string shown = Plain(text_.substr(0, caretAt_));
    if (!composition_.empty()) shown += "[u]" + Plain(composition_) + "[/u]";
    label_->SetText(shown + Plain(text_.substr(caretAt_)));
}

static const auto type = ComponentType<InputField>("InputField")
                             .Field("limit", &InputField::SetLimit)
                             .Field("keyboard", &InputField::SetKeyboard)
                             .Field("placeholder", &InputField::SetPlaceholder)
                             .Field("placeholderColor", &InputField::SetPlaceholderColor)
                             .Field("label", &InputField::SetLabel)
                             .Field("caret", &InputField::SetCaret)
                             .Field("changed", &InputField::changed)
                             .Field("submitted", &InputField::submitted);
