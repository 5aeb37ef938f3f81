#include "app/tour/visibility.h"

#include "platform/draw/display.h"
#include "platform/ui/lists/draggable.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/ui.h"
#include "shell/scenes/window_margin.h"

namespace {

constexpr float kClear = 0.5f;        // objects with less alpha count as invisible
constexpr int kPoints = 6;            // a button is checked at this many points in each row and column
constexpr int kMostCovered = 4;       // number of these points that may be covered, as by a badge
constexpr char kGround[] = "Ground";  // name of the object that is the background of a bar above a list

// Returns the camera that shows the object, or null if the object is blurred behind a popup.
const Camera* SharpCamera(const Object& object) {
    const auto cameras = Camera::AllActive();
    const auto own = std::ranges::find_if(
        cameras, [&object](const Camera* camera) { return camera->DrawsLayer(object.Layer()); });
    const bool isBlurred =
        std::any_of(own, cameras.end(), [](const Camera* above) { return above->Blur() > 0; });
    return own == cameras.end() || isBlurred ? nullptr : *own;
}

// Whether the object belongs to a bar under which rows are scrolled.
bool StandsOnGround(const Object& object) {
    const Object* ground = object.Parent() ? object.Parent()->Child(kGround) : nullptr;
    return object.Name() == kGround || (ground && ground->IsActive());
}

// Whether `top` is allowed to cover part of the button: a bar above a list, a parent or a child of the
// button, or something that is completely inside the button's area, such as a tick. For a button in a list,
// also the margin of a wide window.
bool MayLieOn(const Object& button, const Rect& place, const TouchArea* top) {
    if (!top) return false;
    if (StandsOnGround(top->Host())) return true;
    if (top->Host().Nearest<WindowMargin>() && button.Nearest<Draggable>()) return true;
    if (top->Host().IsDescendantOf(button) || button.IsDescendantOf(top->Host())) return true;
    const auto part = Visibility::FindVisiblePart(top->Host(), top->Bounds());
    return part && place.Intersect(part->whole) == part->whole;
}

// Whether something covers the button. False if a list cuts it off, because it can be scrolled into view.
bool IsCovered(const Button& button) {
    const Object& host = button.Host();
    const auto* area = host.Get<TouchArea>();
    if (!button.IsEnabledAndShown() || !area || ShownAlpha(host) < kClear) return false;
    const auto part = Visibility::FindVisiblePart(host, area->Bounds());
    if (!part || part->visible != part->whole) return false;
    int covered = 0;
    for (int row = 0; row < kPoints; ++row) {
        for (int column = 0; column < kPoints; ++column) {
            const Vec2 share = (Vec2(column, row) + 0.5f) / static_cast<float>(kPoints);
            const Vec2 point =
                Vec2(part->whole.x, part->whole.y) + share * Vec2(part->whole.width, part->whole.height);
            if (!MayLieOn(host, part->whole, Touches::FindArea(point))) ++covered;
        }
    }
    return covered > kMostCovered;
}

bool ShowsSomething(const Widget& widget) {
    if (const auto* picture = dynamic_cast<const Texture*>(&widget)) return picture->GetPicture() != nullptr;
    if (const auto* label = dynamic_cast<const Label*>(&widget)) return !label->Text().empty();
    const auto* sprite = dynamic_cast<const Sprite*>(&widget);
    return sprite && !sprite->PictureName().empty();
}

// Ignores buttons in lists, which can be scrolled, and invisible touch areas, which may be larger than the
// screen.
bool IsCutByScreen(const Button& button) {
    const Object& host = button.Host();
    const auto* area = host.Get<TouchArea>();
    if (!button.IsEnabledAndShown() || !area || ShownAlpha(host) < kClear || host.Nearest<Draggable>())
        return false;
    const auto* widget = host.Get<Widget>();
    if (!widget || !ShowsSomething(*widget)) return false;
    const auto part = Visibility::FindVisiblePart(host, area->Bounds());
    if (!part || part->visible.width <= 0 || part->visible.height <= 0) return false;
    const auto [width, height] = Display::Size();
    const Rect& whole = part->whole;
    constexpr float kSeam = 1;  // pixels that may be outside of the screen
    return whole.x < -kSeam || whole.y < -kSeam || whole.Right() > static_cast<float>(width) + kSeam ||
           whole.Top() > static_cast<float>(height) + kSeam;
}

// Returns how far from the button's middle a touch still reaches the button in this direction, in pixels.
float Reach(const TouchArea& area, Vec2 middle, Vec2 way, float most) {
    constexpr float kStep = 0.5f;  // pixels between two places that are checked
    float reach = 0;
    while (reach < most) {
        const TouchArea* found = Touches::FindArea(middle + way * (reach + kStep));
        if (!found || !found->Host().IsDescendantOf(area.Host())) break;
        reach += kStep;
    }
    return reach;
}

// Whether something, such as a bar, covers the upper or lower edge of a button in a list. The button can then
// be scrolled into view.
bool IsHalfUnder(const Object& host, const Rect& place) {
    if (!host.Nearest<Draggable>()) return false;
    constexpr float kRim = 2;  // pixels between the button's edge and the point that is checked
    const float x = place.Center().x;
    return std::ranges::any_of(std::array{place.y + kRim, place.Top() - kRim}, [&](float y) {
        const TouchArea* found = Touches::FindArea({x, y});
        return !found || !found->Host().IsDescendantOf(host);
    });
}

bool IsSmall(const Button& button) {
    constexpr float kEnough = 0.93f;  // share of a finger's width; buttons in the header are this high
    const Object& host = button.Host();
    const auto* area = host.Get<TouchArea>();
    if (!button.IsEnabledAndShown() || !area || ShownAlpha(host) < kClear) return false;
    const auto part = Visibility::FindVisiblePart(host, area->Bounds());
    if (!part || part->visible != part->whole || OnScreen::FindTapArea(host) != area) return false;
    if (IsHalfUnder(host, part->whole)) return false;
    const float finger = OnScreen::FingerWidth(host);
    const Vec2 middle = part->whole.Center();
    const auto span = [&](Vec2 way) {
        return Reach(*area, middle, way, finger) + Reach(*area, middle, -way, finger);
    };
    return std::min(span({1, 0}), span({0, 1})) < kEnough * finger;
}

std::vector<std::string> FindButtons(bool (*isSuch)(const Button&)) {
    std::vector<std::string> names;
    for (const Object* root : ObjectLife::Roots()) {
        for (const Button* button : root->All<Button>()) {
            if (isSuch(*button)) names.push_back(button->Host().Name());
        }
    }
    return names;
}

// Whether the place of the picture is empty. If a lock or a caption is shown there, it isn't.
bool IsEmpty(const Texture& picture, const Rect& place) {
    const Object* around = picture.Host().Parent() ? picture.Host().Parent() : &picture.Host();
    return std::ranges::none_of(around->All<Widget>(), [&](const Widget* widget) {
        if (!ShowsSomething(*widget) || widget->ShownAlpha() < kClear) return false;
        const auto part = Visibility::FindVisiblePart(widget->Host(), widget->Bounds());
        return part && place.Contains(part->whole.Center());
    });
}

bool IsBroken(const Texture& picture) {
    constexpr float kSmallest = 24;  // pixels; smaller pictures aren't checked
    constexpr float kMostStretch = 1.08f;
    if (picture.ShownAlpha() < kClear) return false;
    const auto part = Visibility::FindVisiblePart(picture.Host(), picture.Bounds());
    if (!part || part->visible.width < kSmallest || part->visible.height < kSmallest) return false;
    const float stretch = picture.StretchFactor();
    return std::max(stretch, 1 / stretch) > kMostStretch || IsEmpty(picture, part->whole);
}

}  // namespace

std::optional<Visibility::VisiblePart> Visibility::FindVisiblePart(const Object& object, const Rect& area) {
    const Camera* camera = SharpCamera(object);
    if (!camera) return std::nullopt;
    const Rect whole = camera->ToScreen(object, area);
    const auto [width, height] = Display::Size();
    Rect seen = whole.Intersect({0, 0, static_cast<float>(width), static_cast<float>(height)});
    for (const Object* above = &object; above; above = above->Parent()) {
        const auto* panel = above->Get<Panel>();
        const auto region = panel ? panel->ClipRegion() : std::nullopt;
        if (region) seen = seen.Intersect(camera->ToScreen(*above, *region));
    }
    return VisiblePart{whole, seen};
}

std::vector<std::string> Visibility::CoveredButtons() { return FindButtons(IsCovered); }

std::vector<std::string> Visibility::CutOffButtons() { return FindButtons(IsCutByScreen); }

std::vector<std::string> Visibility::SmallButtons() { return FindButtons(IsSmall); }

std::vector<std::string> Visibility::BrokenPictures() {
    std::vector<std::string> broken;
    for (const Object* root : ObjectLife::Roots()) {
        for (const Texture* picture : root->All<Texture>()) {
            const Object& host = picture->Host();
            if (IsBroken(*picture))
                broken.push_back(
                    fmt::format("{}/{}", host.Parent() ? host.Parent()->Name() : "", host.Name()));
        }
    }
    return broken;
}
