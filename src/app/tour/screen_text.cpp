#include "app/tour/screen_text.h"

#include <boost/algorithm/string/trim.hpp>
#include <regex>

#include "app/tour/page_texts.h"
#include "app/tour/story_reader.h"
#include "app/tour/visibility.h"
#include "platform/ui/button.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/touch_area.h"
#include "platform/web/web_view.h"

namespace {

// False for counters and clocks: their texts will be different in the next run.
bool Lasts(const std::string& words) {
    static const std::regex changing(R"([\d,]+|.*\d\d:\d\d:\d\d.*)");
    return !std::regex_match(words, changing);
}

// The text in one line, as in a journey file.
std::string Plain(const Label& label) {
    std::string text = label.TextWithoutTags();
    std::ranges::replace(text, '\n', ' ');
    return text;
}

// Whether at least half a line is visible, and isn't cut off by the screen or a list.
bool IsInView(const Label& label) {
    const auto part = Visibility::FindVisiblePart(label.Host(), label.Bounds());
    if (!part) return false;
    const float line = part->whole.height / static_cast<float>(std::max(label.LineCount(), 1));
    return part->visible.width > 0 && part->visible.height > line / 2;
}

bool IsReadFirst(Vec2 a, Vec2 b) {
    return std::pair(-std::round(a.y), a.x) < std::pair(-std::round(b.y), b.x);
}

struct Text {
    std::string words;
    Vec2 place;
    const Object* label;  // null for a text in a web page
    bool isLink = false;  // true for a text in a web page that can be tapped
};

Text TextOn(const Label& label, std::string words) {
    return {std::move(words), *OnScreen::PlaceOf(label.Host()), &label.Host()};
}
bool CanBeTouched(const Text& text) { return !text.label || OnScreen::FindTapArea(*text.label); }

std::vector<Text> ReadableTexts() {
    std::vector<Text> texts;
    for (PageText& text : ReadWebPages())
        texts.push_back({std::move(text.words), text.place, nullptr, text.canBeTapped});
    const Object* box = FindTextInBox();
    bool isBoxInView = false;
    for (const Label* label : OnScreen::VisibleLabels()) {
        if (label->Text().empty() || !IsInView(*label)) continue;
        if (!box || !label->Host().IsDescendantOf(*box)) {
            texts.push_back(TextOn(*label, Plain(*label)));
        } else if (!std::exchange(isBoxInView, true)) {
            texts.push_back(TextOn(*label, TextOf(*box)));
        }
    }
    std::ranges::stable_sort(texts, IsReadFirst, &Text::place);
    return texts;
}

std::vector<Text> TouchableTexts() {
    std::vector<Text> texts = ReadableTexts();
    std::erase_if(texts, [](const Text& text) { return !CanBeTouched(text); });
    return texts;
}

std::vector<Object*> TouchableObjects() {
    std::vector<Object*> objects;
    for (const TouchArea* area : OnScreen::AllTappable<TouchArea>()) {
        if (OnScreen::FindTapArea(area->Host()) == area) objects.push_back(&area->Host());
    }
    return objects;
}

std::vector<Vec2> FindName(const std::vector<Object*>& objects, std::string_view name) {
    std::vector<Vec2> places;
    for (const Object* object : objects) {
        if (object->Name() == name) places.push_back(*OnScreen::PlaceOf(*object));
    }
    std::ranges::stable_sort(places, IsReadFirst);
    return places;
}

// See ScreenText::Find. Texts that are equal to the words have priority, so "1" doesn't match "(128)" if
// there is a "1".
std::vector<Vec2> FindPlaces(const std::vector<Text>& texts, std::string_view words,
                             const std::function<std::vector<Object*>()>& objects) {
    std::vector<Vec2> exact, partial;
    for (const Text& text : texts) {
        if (text.words == words) exact.push_back(text.place);
        if (text.words.find(words) != std::string::npos) partial.push_back(text.place);
    }
    if (!exact.empty()) return exact;
    const auto named = FindName(objects(), words);
    return named.empty() ? partial : named;
}

// Finds words for everything on the screen that reacts to a tap, so that a line of a journey can name it.
class Names {
public:
    Names() : texts_(TouchableTexts()), objects_(TouchableObjects()) {}

    std::vector<ScreenText::Target> All() const {
        std::vector<ScreenText::Target> all;
        const auto add = [&all](std::optional<ScreenText::Target> target) {
            if (target) all.push_back(std::move(*target));
        };
        for (const Text& text : texts_) {
            if (text.isLink) add(Name(text.words, [&text](Vec2 place) { return place == text.place; }));
        }
        for (const Object* object : objects_) {
            if (ScreenText::ReactsToTap(*object)) add(Name(*object));
        }
        return all;
    }

private:
    // Names an object by the text on it, or else by its own name. Ignores the text of an input field, because
    // it may be different in the next run.
    std::optional<ScreenText::Target> Name(const Object& object) const {
        const auto isThere = [&object](Vec2 place) {
            const TouchArea* area = Touches::FindArea(place);
            return area && &area->Host() == &object;
        };
        std::optional<ScreenText::Target> target;
        const bool isField = object.Get<InputField>() != nullptr;
        for (const Text& text : texts_) {
            if (!target && !isField && text.label && text.label->IsDescendantOf(object) && Lasts(text.words))
                target = Name(text.words, isThere);
        }
        if (!target) target = Name(object.Name(), isThere);
        if (target) target->name = object.Name();
        return target;
    }
    std::optional<ScreenText::Target> Name(std::string words,
                                           const std::function<bool(Vec2)>& isThere) const {
        constexpr std::size_t kLongest = 90;  // bytes of a line in a journey
        boost::trim(words);
        if (words.empty() || words.size() > kLongest || words.find('#') != std::string::npos) return {};
        const auto places = FindPlaces(texts_, words, [this] { return objects_; });
        const auto found = std::ranges::find_if(places, isThere);
        if (found == places.end()) return {};
        return ScreenText::Target{.words = words,
                                  .matchNumber = static_cast<int>(found - places.begin()) + 1};
    }

    std::vector<Text> texts_;  // texts that can be touched
    std::vector<Object*> objects_;
};

}  // namespace

std::vector<Vec2> ScreenText::Find(std::string_view words, PlaceFilter need) {
    return FindPlaces(need == PlaceFilter::Touchable ? TouchableTexts() : ReadableTexts(), words,
                      TouchableObjects);
}

bool ScreenText::ReactsToTap(const Object& object) {
    if (const auto* button = object.Get<Button>())
        return button->IsEnabledAndShown() && !button->tap.IsEmpty();
    const auto* area = object.Get<TouchArea>();
    return !object.Get<WebView>() &&
           !(area->tap.IsEmpty() && area->press.IsEmpty() && area->release.IsEmpty());
}

std::vector<ScreenText::Target> ScreenText::Targets() { return Names().All(); }

bool ScreenText::HasTargets() {
    const auto isTarget = [](const TouchArea* area) {
        return ScreenText::ReactsToTap(area->Host()) && OnScreen::FindTapArea(area->Host()) == area;
    };
    const auto hasTarget = [&](const Object* root) {
        return std::ranges::any_of(root->All<TouchArea>(), isTarget);
    };
    return std::ranges::any_of(ObjectLife::Roots(), hasTarget) || !ReadWebPages().empty();
}

std::string ScreenText::DescribeScreen() {
    std::string text;
    for (const Text& each : ReadableTexts()) text += fmt::format("  {}\n", each.words);
    std::set<std::string> names;
    for (const Object* object : TouchableObjects()) names.insert(object->Name());
    return text + fmt::format("  to touch: {}", fmt::join(names, ", "));
}
