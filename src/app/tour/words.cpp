/*
 * Finds where given words appear on the screen, and writes out what can be read and touched there.
 * Words::Find and Words::Screen both start from ReadableTexts, which joins the texts of web pages
 * with those of the labels in view and sorts them from top to bottom. Names of touchable objects
 * come second: Find turns to them only when no text matches, and Screen lists them after the
 * texts.
 */
#include "app/tour/words.h"

#include "app/tour/page_texts.h"
#include "app/tour/story_reader.h"
#include "app/tour/view.h"
#include "platform/draw/markup.h"
#include "platform/ui/sight.h"
#include "platform/ui/touch_area.h"

namespace {

// As a line of a file can say it.
std::string Plain(const Label& label) {
    std::string text = ReadMarkup(label.Text(), false).text;
    // A text with line breaks must become one line, because Screen writes one line for each text
    // and Find compares with words given in a line.
    std::ranges::replace(text, '\n', ' ');
    return text;
}

// Neither beyond the screen's edge nor that of a list.
bool IsInView(const Label& label) {
    const auto part = View::Of(label.Host(), label.Bounds());
    if (!part) return false;
    // More than half a line must be seen. A label 60 high with 3 lines has lines of 20, so more
    // than 10 must be in view. The max avoids a division by zero for a label without lines.
    const float line = part->whole.height / static_cast<float>(std::max(label.LineCount(), 1));
    return part->seen.width > 0 && part->seen.height > line / 2;
}

// Larger y comes first, then smaller x. Rounding puts 700.2 and 699.8 in the same row, so that x
// decides between them.
bool IsReadFirst(Vec2 a, Vec2 b) {
    return std::pair(-std::round(a.y), a.x) < std::pair(-std::round(b.y), b.x);
}

struct Text {
    std::string words;
    Vec2 place;
    const Object* label;  // none in a web page, which lies above everything
};

Text TextOn(const Label& label, std::string words) {
    return {std::move(words), *Sight::PlaceOf(label.Host()), &label.Host()};
}
// Text of a web page has no label to ask, so it always counts as touchable.
bool CanBeTouched(const Text& text) { return !text.label || Sight::AreaOf(*text.label); }

std::vector<Text> ReadableTexts() {
    std::vector<Text> texts;
    for (PageText& text : ReadPages()) texts.push_back({std::move(text.words), text.place, nullptr});
    // Labels below the box don't appear one by one. The first of them in view stands for the box's
    // whole text and gives it its place; the exchange makes the others drop out.
    const Object* box = FindTextInBox();
    bool isBoxInView = false;
    for (const Label* label : Sight::Texts()) {
        if (label->Text().empty() || !IsInView(*label)) continue;
        if (!box || !label->Host().IsBelow(*box)) {
            texts.push_back(TextOn(*label, Plain(*label)));
        } else if (!std::exchange(isBoxInView, true)) {
            texts.push_back(TextOn(*label, TextOf(*box)));
        }
    }
    std::ranges::stable_sort(texts, IsReadFirst, &Text::place);
    return texts;
}

std::vector<Object*> TouchableObjects() {
    std::vector<Object*> objects;
    for (const TouchArea* area : Sight::InReach<TouchArea>()) {
        if (Sight::AreaOf(area->Host()) == area) objects.push_back(&area->Host());
    }
    return objects;
}

}  // namespace

std::vector<Vec2> Words::Find(std::string_view words, Need need) {
    std::vector<Vec2> exact, partial, named;
    for (const Text& text : ReadableTexts()) {
        if (need == Need::Touch && !CanBeTouched(text)) continue;
        // An exact match also lands in `partial`, which doesn't matter, because `partial` is used
        // only if `exact` is empty. With "OK" and "OK, next" on the screen, "OK" finds just the
        // first.
        if (text.words == words) exact.push_back(text.place);
        if (text.words.find(words) != std::string::npos) partial.push_back(text.place);
    }
    if (!exact.empty()) return exact;
    if (!partial.empty()) return partial;
    for (const Object* object : TouchableObjects()) {
        if (object->Name() == words) named.push_back(*Sight::PlaceOf(*object));
    }
    std::ranges::stable_sort(named, IsReadFirst);
    return named;
}

std::string Words::Screen() {
    std::string text;
    for (const Text& each : ReadableTexts()) text += fmt::format("  {}\n", each.words);
    // The set sorts the names and drops duplicates, such as those of equal rows in a list.
    std::set<std::string> names;
    for (const Object* object : TouchableObjects()) names.insert(object->Name());
    return text + fmt::format("  to touch: {}", fmt::join(names, ", "));
}
