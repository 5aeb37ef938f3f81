/*
 * Edits text from the keyboard and shows it in a label with a caret, a placeholder, dots for
 * secret text and an underline for text that an input method is still composing. At most one field
 * has the focus, and keyboard events reach each created field but are handled just by that one.
 * Edits change text_ and caretAt_, a byte position in it, and then Show rebuilds the label and
 * moves the caret. The label's text can differ in length from text_, so positions must pass
 * through ToLabelText or ToTextIndex when they cross from one to the other.
 */
#include "platform/ui/controls/input_field.h"

#include "platform/draw/graphemes.h"
#include "platform/draw/line_break.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"

namespace {

constexpr double kBlink = 0.5;   // seconds for which the caret is shown or hidden
constexpr float kCaretRoom = 3;  // units for the caret after the end of a line
constexpr float kMargin = 16;    // units between the end of a single line and the field's edge
constexpr float kEndless = 1e6f;

RunState<Ref<InputField>> focused;

// Before and After return the nearest edge of a letter before or after a position.
std::size_t Before(std::string_view text, std::size_t at) {
    const std::vector<std::size_t> edges = Graphemes::Boundaries(text);
    // Finds the first edge at or after `at`, so the one before it is strictly earlier. With edges
    // 0, 1 and 4, position 4 gives 1.
    const auto found = std::ranges::lower_bound(edges, at);
    return found == edges.begin() ? 0 : *(found - 1);
}

std::size_t After(std::string_view text, std::size_t at) {
    const std::vector<std::size_t> edges = Graphemes::Boundaries(text);
    // Strictly later than `at`: with edges 0, 1 and 4, position 1 gives 4.
    const auto found = std::ranges::upper_bound(edges, at);
    return found == edges.end() ? text.size() : *found;
}

// Counts as UTF-16 does: characters above U+FFFF take two units, so "a" and one emoji such as
// U+1F600 make 3.
int UnitsOf(std::string_view text) {
    int units = 0;
    for (std::size_t at = 0; at < text.size(); at += LineBreak::ReadCharacter(text, at).length)
        units += LineBreak::ReadCharacter(text, at).code > 0xFFFF ? 2 : 1;
    return units;
}

bool IsAllowed(KeyboardType keyboard, char32_t code) {
    // Must come before the cast, which keeps just the low byte: U+0131 would turn into 0x31, the
    // digit 1.
    if (code >= 0x80) return false;
    const auto letter = static_cast<unsigned char>(code);
    return keyboard == KeyboardType::NumberPad ? std::isdigit(letter) : std::isalnum(letter);
}

// The characters of `text` that this keyboard type allows. Full-width ones from a Japanese keyboard are
// converted.
std::string AllowedOf(KeyboardType keyboard, std::string_view text) {
    if (keyboard == KeyboardType::Default) return std::string(text);
    std::string allowed;
    for (std::size_t at = 0; at < text.size(); at += LineBreak::ReadCharacter(text, at).length) {
        char32_t code = LineBreak::ReadCharacter(text, at).code;
        // The full-width forms have the same order as ASCII, so one offset converts them: ８
        // (U+FF18) becomes 8 (U+0038). This has to precede the check below, which would otherwise
        // reject the whole text for a full-width letter.
        if (code >= U'！' && code <= U'～') code -= U'！' - U'!';
        if (IsAllowed(keyboard, code)) allowed += static_cast<char>(code);
        // With Japanese input, tsubaki8 becomes つばき８. Only the 8 would be left, which is a wrong
        // password.
        if (code > U'　' && keyboard == KeyboardType::LettersAndDigits) return "";
    }
    return allowed;
}

// Adds a character without width after "[", so that labels don't read "[b]" as a tag.
std::string Plain(std::string_view text) {
    std::string plain;
    for (const char letter : text) {
        plain += letter;
        if (letter == '[') plain += "\u200B";
    }
    return plain;
}

// Waits for the next frame, because the next field would otherwise get the same key press.
Task<> FocusSoon(Ref<InputField> field) {
    co_await NextFrame{};
    // The field may have been destroyed during the frame.
    if (field) field->Focus();
}

}  // namespace

void InputField::OnCreate() {
    if (isMultiline_) FitLabelToRegion();
    GetOrAdd<TouchArea>()->tap.Add(this, [this] { FocusAtFinger(); });
    Touches::Handlers().Add(this, [this](const Touch& touch) {
        // Touches that hit no area count as elsewhere, too, so a touch on an empty part of the
        // screen ends the input.
        const bool isElsewhere = !touch.area || &touch.area->Host() != &Host();
        if (touch.phase == Touch::Phase::Began && isElsewhere) Blur();
    });
    Keyboard::TextEntered().Add(this, [this](const std::string& text) {
        if (HasFocus()) Insert(text);
    });
    // Composed text isn't part of text_ yet, so showing it again is enough and `changed` doesn't
    // fire.
    Keyboard::CompositionChanged().Add(this, [this](const std::string&) {
        if (HasFocus()) Show();
    });
    Keyboard::KeyPressed().Add(this, [this](::Key key) {
        if (HasFocus()) HandleKey(key);
    });
}

std::string InputField::ToLabelText(std::string_view text) const {
    if (!isSecret_) return Plain(text);
    std::string dots;
    // The edges include both ends of the text, so three letters have four edges and get three
    // dots.
    for (std::size_t letters = Graphemes::Boundaries(text).size(); letters > 1; --letters) dots += "●";
    return dots;
}

std::size_t InputField::ToTextIndex(std::size_t shownAt) const {
    // Walks over the letters from the first visible one while their label text still fits into
    // `shownAt` bytes. A dot has three bytes, so in a secret "abc" shown from its start, index 6
    // leads to position 2.
    std::size_t before = visibleFrom_;
    for (const std::size_t edge : Graphemes::Boundaries(text_)) {
        if (edge <= before) continue;
        if (ToLabelText(TextBetween(visibleFrom_, edge)).size() > shownAt) break;
        before = edge;
    }
    return before;
}

void InputField::FitLabelToRegion() {
    const auto* panel = Get<Panel>();
    const auto region = panel ? panel->ClipRegion() : std::nullopt;
    if (!region || !label_) return;
    // Leaves room so that the caret after a full line stays inside the clipped region.
    label_->SetWidth(region->width - kCaretRoom);
    label_->Host().SetPosition(region->x, region->Top());
}

bool InputField::HasFocus() const { return focused->Get() == this; }

void InputField::FocusAtFinger() {
    // Puts the caret at the end if the field had no focus. Without a current touch, as when code
    // fires the tap, it stays there.
    Focus();
    const Touch* touch = Touches::Current();
    if (!touch || !touch->camera || !label_ || text_.empty()) return;
    MoveCaretTo(
        Apply(glm::inverse(label_->Host().WorldTransform()), Vec2(touch->camera->ToWorld(touch->position))));
    Show();
}

void InputField::Focus() {
    if (HasFocus()) return;
    // The old field must blur before `focused` changes, because Blur does nothing without the
    // focus, and before the keyboard opens below, because Blur closes it.
    if (*focused) (*focused)->Blur();
    focused = Ref<InputField>(this);
    caretAt_ = text_.size();
    lastInputTime_ = Clock::Now();
    if (const Camera* camera = Camera::Of(Host())) {
        Keyboard::Open(camera->ToScreen(Host(), GetOrAdd<TouchArea>()->Bounds()));
    }
    Show();
}

void InputField::Blur() {
    if (!HasFocus()) return;
    Keyboard::Close();
    focused = Ref<InputField>();
    // Comes after the focus is cleared, because Show decides by it whether to display the
    // placeholder and the composed text.
    Show();
}

int InputField::Length() const { return UnitsOf(text_); }

void InputField::SetText(const std::string& text) {
    text_.clear();
    caretAt_ = 0;
    // Takes the same way as typed text, so the keyboard filter and the length limit apply, and
    // `changed` fires even if the text is empty.
    Insert(text);
}

void InputField::Insert(const std::string& typed) {
    std::string text = AllowedOf(keyboard_, typed);
    // Turns "\r\n" into "\n". As a pair, they would form a single letter that doesn't equal "\n"
    // below.
    std::erase(text, '\r');
    const std::vector<std::size_t> edges = Graphemes::Boundaries(text);
    for (std::size_t i = 1; i < edges.size(); ++i) {
        const std::string letter = text.substr(edges[i - 1], edges[i] - edges[i - 1]);
        // Stops at the first letter that doesn't fit instead of skipping it, so the result is
        // always a beginning of the typed text. With a limit of 5 and 4 units used, an emoji of 2
        // units and what follows it are dropped. A limit of 0 means none.
        if (maxLength_ > 0 && Length() + UnitsOf(letter) > maxLength_) break;
        const bool isControl = static_cast<unsigned char>(letter[0]) < ' ';
        // Drops tabs and other control characters; a line break stays in a field with several
        // lines.
        if (isControl && !(isMultiline_ && letter == "\n")) continue;
        text_.insert(caretAt_, letter);
        caretAt_ += letter.size();
    }
    lastInputTime_ = Clock::Now();
    Show();
    changed.Fire();
}

void InputField::Erase(std::size_t from, std::size_t to) {
    // Backspace at the start and Delete at the end arrive here with an empty range, which must not
    // fire `changed`.
    if (from == to) return;
    text_.erase(from, to - from);
    caretAt_ = from;
    changed.Fire();
}

void InputField::HandleKey(::Key key) {
    if (!Keyboard::Composition().empty()) return;  // the input method uses the key to edit the composed text
    switch (key) {
        case ::Key::Backspace:
            Erase(Before(text_, caretAt_), caretAt_);
            break;
        case ::Key::Delete:
            Erase(caretAt_, After(text_, caretAt_));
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
        case ::Key::Up:
            // Goes to the stop nearest to a point one line higher. On the first line that is the
            // caret's own stop, so it doesn't move.
            MoveCaretTo(CaretPlace() + Vec2(0, LineHeight()));
            break;
        case ::Key::Down:
            MoveCaretTo(CaretPlace() - Vec2(0, LineHeight()));
            break;
        case ::Key::Enter:
            if (isMultiline_) return Insert("\n");
            // The focus is given up before `submitted` fires, so its handlers find the field
            // already closed.
            Blur();
            submitted.Fire();
            return FocusNext();
        case ::Key::Tab:
            return FocusNext();
        case ::Key::Back:
            return Blur();
    }
    // Restarts the blinking, so the caret is visible right after a key press.
    lastInputTime_ = Clock::Now();
    Show();
}

void InputField::FocusNext() {
    if (nextField_) Start(FocusSoon(nextField_));
}

void InputField::OnUpdate() {
    if (!caret_) return;
    // The caret shows in even half periods: 0.7 seconds after the last input gives 1, hidden, and
    // 1.2 seconds gives 2, shown.
    const auto half = static_cast<std::int64_t>((Clock::Now() - lastInputTime_) / kBlink);
    caret_->Host().SetShown(HasFocus() && half % 2 == 0);
}

void InputField::Show() {
    if (!label_) return;
    // Has to be saved before the next colour change, or the placeholder's colour would become the
    // text colour.
    if (!textColor_) textColor_ = label_->GetColor();
    // Includes composed text, so the placeholder's colour goes away with the first composed
    // letter.
    const bool isEmpty = TypedText().empty();
    label_->SetColor(isEmpty ? placeholderColor_ : *textColor_);
    if (isEmpty && !HasFocus())
        label_->SetText(Plain(placeholder_));
    else
        label_->SetText(isMultiline_ ? WithUnderline(0, TypedText().size()) : VisiblePartOfLine());
    // The scroll view must learn about the new text before ShowCaret asks it to scroll to the
    // caret.
    if (auto* view = Get<ScrollView>()) view->ContentChanged();
    if (HasFocus()) ShowCaret();
}

std::string InputField::Composition() const { return HasFocus() ? Keyboard::Composition() : ""; }
// Inserts into a copy; text_ changes when the input method enters the finished text.
std::string InputField::TypedText() const { return std::string(text_).insert(caretAt_, Composition()); }
std::size_t InputField::CaretInTypedText() const { return caretAt_ + Composition().size(); }

std::string InputField::TextBetween(std::size_t from, std::size_t to) const {
    return TypedText().substr(from, to - from);
}

std::string InputField::WithUnderline(std::size_t from, std::size_t to) const {
    if (Composition().empty()) return ToLabelText(TextBetween(from, to));
    // Limits the underline to the requested part. For the part 0 to 4, with the caret at 2 and 6
    // composed bytes, it covers 2 to 4.
    const std::size_t start = std::clamp(caretAt_, from, to), end = std::clamp(CaretInTypedText(), from, to);
    return ToLabelText(TextBetween(from, start)) + "[u]" + ToLabelText(TextBetween(start, end)) + "[/u]" +
           ToLabelText(TextBetween(end, to));
}

float InputField::LineWidth() const {
    // An explicit width wins, then the field's own widget sets the limit. With neither, the line
    // is practically unlimited.
    if (lineWidth_ > 0) return lineWidth_;
    const auto* field = Get<Widget>();
    return field ? field->Bounds().Right() - kMargin - label_->Host().Position().x : kEndless;
}

// The part of a single line that fits. While the reader types, the caret stays visible, and the text moves
// only if necessary.
std::string InputField::VisiblePartOfLine() {
    const float room = LineWidth();
    const auto seen = [this](std::size_t from, std::size_t to) {
        return WithUnderline(from, to) + (HasFocus() || to == text_.size() ? "" : "…");
    };
    const auto fits = [&](std::size_t from, std::size_t to) {
        // Measures by really changing the label, so the label holds a trial text afterwards. Show
        // must set the returned text.
        label_->SetText(seen(from, to));
        return label_->TextSize().x <= room;
    };
    const std::vector<std::size_t> edges = Graphemes::Boundaries(TypedText());
    // Without the focus, the position is 0, which makes the line start at its first letter again.
    const auto caret = std::ranges::lower_bound(edges, HasFocus() ? CaretInTypedText() : 0);
    const auto firstThatFits = [&](std::size_t to) {
        // A binary search, which works because a later start gives a shorter text. It ends at the
        // caret at the latest.
        return *std::partition_point(edges.begin(), caret, [&](std::size_t from) { return !fits(from, to); });
    };
    // The lower limit keeps the caret visible, the upper one avoids empty room after the end. If
    // 10 of 30 one-byte letters fit and the caret is at 25, the limits are 15 and 20: a start of 5
    // becomes 15, 17 stays, and 25 becomes 20.
    const std::size_t from = std::clamp(visibleFrom_, firstThatFits(*caret), firstThatFits(edges.back()));
    visibleFrom_ = *std::ranges::lower_bound(edges, from);  // moves to the start of a letter
    // The whole rest needs no "…", so it may fit even if a shorter part doesn't.
    if (fits(visibleFrom_, edges.back())) return seen(visibleFrom_, edges.back());
    // The search begins after the caret, so the part reaches at least to the caret even if nothing
    // more fits.
    const auto end =
        std::partition_point(caret + 1, edges.end(), [&](std::size_t to) { return fits(visibleFrom_, to); });
    return seen(visibleFrom_, *(end - 1));
}

float InputField::LineHeight() const {
    // The maximum avoids a division by zero for a label without lines.
    return label_->TextSize().y / static_cast<float>(std::max(1, label_->LineCount()));
}

// The caret's position in the label's units, at half the height of its line.
Vec2 InputField::CaretPlace() const {
    // The length of the label text up to the caret is its index there, which accounts for dots and
    // for the characters added after "[".
    const std::size_t at = ToLabelText(TextBetween(visibleFrom_, CaretInTypedText())).size();
    const auto stops = label_->CaretStops();
    const auto next =
        std::ranges::find_if(stops, [at](const CaretStop& stop) { return stop.textIndex > at; });
    // Takes the last stop at or before that index, or the first stop if all come later.
    return next == stops.begin() ? next->at : (next - 1)->at;
}

void InputField::MoveCaretTo(Vec2 place) {
    const float line = LineHeight();
    const auto distance = [&](const CaretStop& stop) {
        const Vec2 way = glm::abs(stop.at - place);
        // Pairs compare by their first part, so the horizontal distance matters just among stops
        // on equally near lines. With lines of 20 units, a stop 9 units above or below rounds to 0
        // and counts as the same line.
        return std::pair(std::lround(way.y / std::max(line, 1.0f)), way.x);  // the nearest line first
    };
    caretAt_ = ToTextIndex(std::ranges::min(label_->CaretStops(), {}, distance).textIndex);
}

void InputField::ShowCaret() {
    if (!caret_) return;
    Object& caret = caret_->Host();
    const Vec2 place = Vec2(label_->Host().Position()) + CaretPlace();
    // A single line keeps the caret's own height from the layout; several lines need the height of
    // the current one.
    caret.SetPosition(place.x, isMultiline_ ? place.y : caret.Position().y);
    // Scrolls by a strip without width that is as high as the line, because `place` is at half its
    // height.
    if (auto* view = isMultiline_ ? Get<ScrollView>() : nullptr)
        view->BringIntoView({place.x, place.y - LineHeight() / 2, 0, LineHeight()});
}

static const auto type = ComponentType<InputField>("InputField")
                             .Field("limit", &InputField::SetMaxLength)
                             .Field("lines", &InputField::SetMultiline)
                             .Field("room", &InputField::SetLineWidth)
                             .Field("keyboard", &InputField::SetKeyboard)
                             .Field("secret", &InputField::SetSecret)
                             .Field("placeholder", &InputField::SetPlaceholder)
                             .Field("placeholderColor", &InputField::SetPlaceholderColor)
                             .Field("next", &InputField::SetNextField)
                             .Field("label", &InputField::SetLabel)
                             .Field("caret", &InputField::SetCaret)
                             .Field("changed", &InputField::changed)
                             .Field("submitted", &InputField::submitted);
