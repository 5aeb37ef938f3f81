#include "app/tour/words.h"

#include "app/tour/story_reader.h"
#include "platform/draw/display.h"
#include "platform/draw/markup.h"
#include "platform/ui/camera.h"
#include "platform/ui/panel.h"
#include "platform/ui/sight.h"
#include "platform/ui/touch_area.h"

namespace {

// As a line of a file can say it.
std::string Plain(const Label& label) {
    std::string text = ReadMarkup(label.Text(), false).text;
    std::ranges::replace(text, '\n', ' ');
    return text;
}

Rect OnScreen(const Camera& camera, const Object& object, const Rect& area) {
    const auto place = [&](Vec2 point) { return camera.ToScreen(Vec3(Apply(object.World(), point), 0)); };
    const Vec2 a = place({area.x, area.y}), b = place({area.Right(), area.Top()});
    const Vec2 low = glm::min(a, b), size = glm::abs(b - a);
    return {low.x, low.y, size.x, size.y};
}

// What lies behind a popup is.
bool IsBlurred(const Camera& camera) {
    const auto cameras = Camera::InOrder();
    const auto own = std::ranges::find(cameras, &camera);
    return std::any_of(own, cameras.end(), [](const Camera* above) { return above->Blur() > 0; });
}

// Neither beyond the screen's edge nor that of a list.
bool IsInView(const Label& label) {
    const Camera* camera = Camera::Of(label.Host());
    if (!camera || IsBlurred(*camera)) return false;
    const Rect whole = OnScreen(*camera, label.Host(), label.Bounds());
    const auto [width, height] = Display::Size();
    Rect seen = whole.Intersect({0, 0, static_cast<float>(width), static_cast<float>(height)});
    for (const Object* above = &label.Host(); above; above = above->Parent()) {
        const auto* panel = above->Get<Panel>();
        const auto region = panel ? panel->ClipRegion() : std::nullopt;
        if (region) seen = seen.Intersect(OnScreen(*camera, *above, *region));
    }
    const float line = whole.height / static_cast<float>(std::max(label.LineCount(), 1));
    return seen.width > 0 && seen.height > line / 2;
}

struct Text {
    Object* object;
    std::string words;
};

std::vector<Text> ReadableTexts() {
    std::vector<Text> texts;
    const Object* box = FindTextInBox();
    bool isBoxInView = false;
    for (const Label* label : Sight::Texts()) {
        if (label->Text().empty() || !IsInView(*label)) continue;
        if (!box || !label->Host().IsBelow(*box)) {
            texts.push_back({&label->Host(), Plain(*label)});
        } else if (!std::exchange(isBoxInView, true)) {
            texts.push_back({&label->Host(), TextOf(*box)});
        }
    }
    return texts;
}

std::vector<Object*> TouchableObjects() {
    std::vector<Object*> objects;
    for (const TouchArea* area : Sight::InReach<TouchArea>()) {
        if (Sight::AreaOf(area->Host()) == area) objects.push_back(&area->Host());
    }
    return objects;
}

void SortAsRead(std::vector<Object*>& objects) {
    std::ranges::stable_sort(objects, {}, [](const Object* object) {
        const Vec2 place = Sight::PlaceOf(*object).value_or(Vec2(0));
        return std::pair(-std::round(place.y), place.x);
    });
}

}  // namespace

std::vector<Object*> Words::Find(std::string_view words, Need need) {
    std::vector<Object*> exact, partial, named;
    for (const Text& text : ReadableTexts()) {
        if (need == Need::Touch && !Sight::AreaOf(*text.object)) continue;
        if (text.words == words) exact.push_back(text.object);
        if (text.words.find(words) != std::string::npos) partial.push_back(text.object);
    }
    if (partial.empty()) {
        named = TouchableObjects();
        std::erase_if(named, [words](const Object* object) { return object->Name() != words; });
    }
    auto& found = !exact.empty() ? exact : !partial.empty() ? partial : named;
    SortAsRead(found);
    return found;
}

std::string Words::Screen() {
    std::map<const Object*, std::string> words;
    std::vector<Object*> objects;
    for (const Text& text : ReadableTexts()) {
        objects.push_back(text.object);
        words[text.object] = text.words;
    }
    SortAsRead(objects);
    std::string text;
    for (const Object* object : objects) text += fmt::format("  {}\n", words[object]);
    std::set<std::string> names;
    for (const Object* object : TouchableObjects()) names.insert(object->Name());
    return text + fmt::format("  to touch: {}", fmt::join(names, ", "));
}
