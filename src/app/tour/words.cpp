#include "app/tour/words.h"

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

std::vector<Label*> ReadableLabels() {
    auto labels = Sight::Texts();
    std::erase_if(labels, [](const Label* label) { return label->Text().empty() || !IsInView(*label); });
    return labels;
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
    for (const Label* label : ReadableLabels()) {
        if (need == Need::Touch && !Sight::AreaOf(label->Host())) continue;
        const std::string text = Plain(*label);
        if (text == words) exact.push_back(&label->Host());
        if (text.find(words) != text.npos) partial.push_back(&label->Host());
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
    std::vector<Object*> labels;
    for (const Label* label : ReadableLabels()) labels.push_back(&label->Host());
    SortAsRead(labels);
    std::string text;
    for (const Object* object : labels) text += fmt::format("  {}\n", Plain(*object->Get<Label>()));
    std::set<std::string> names;
    for (const Object* object : TouchableObjects()) names.insert(object->Name());
    return text + fmt::format("  to touch: {}", fmt::join(names, ", "));
}
