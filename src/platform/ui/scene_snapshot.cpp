/*
 * Walks the object tree once, on construction, and flattens it into widgets, touch areas and panel
 * groups that drawing and touch search share. Alpha and draw order are stored then, while bounds,
 * transforms and clip regions are read when a method needs them, through plain pointers, so the
 * objects must outlive the snapshot. Draw paints each camera's widgets from back to front.
 * AreasOnScreen uses the same order reversed, so that a touch finds what is drawn on top, and
 * FindArea and IsCovered build on it.
 */
#include "platform/ui/scene_snapshot.h"

#include <limits>
#include <ranges>

#include "platform/draw/display.h"
#include "platform/log.h"
#include "platform/ui/button.h"
#include "platform/ui/component_kind.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/ui_root.h"

namespace {

constexpr float kInvisible = 0.001f;
// Also means "no widget found yet" in LowestDepth.
constexpr int kLowest = std::numeric_limits<int>::min();
constexpr float kOverhang = 50;  // units by which shadows and outlines may extend beyond their widget

struct Box {
    Vec2 low, high;
};

// Transforms all four corners, because the plane may turn the rectangle or flip its y axis, which
// makes any single corner unreliable as the lowest one. The margin is in the rectangle's own
// units.
Box BoxOf(const PixelTransform& plane, const Rect& rect, float margin) {
    Box box{Vec2(std::numeric_limits<float>::max()), Vec2(std::numeric_limits<float>::lowest())};
    for (const float x : {rect.x - margin, rect.Right() + margin}) {
        for (const float y : {rect.y - margin, rect.Top() + margin}) {
            const Vec2 corner = plane * Vec3(x, y, 1);
            box.low = glm::min(box.low, corner);
            box.high = glm::max(box.high, corner);
        }
    }
    return box;
}

// Pixels count downwards here, so the clip's top is its smallest y. A box that only touches an
// edge is outside.
bool Meets(const Box& box, const Clip& clip) {
    return box.high.x > clip.left.at && box.low.x < clip.right.at && box.high.y > clip.top.at &&
           box.low.y < clip.bottom.at;
}

Rect Apply(const Matrix& transform, const Rect& area, float margin) {
    // Keeps the x and y axes and the translation, and drops depth.
    const PixelTransform plane{Vec2(transform[0]), Vec2(transform[1]), Vec2(transform[3])};
    const auto [low, high] = BoxOf(plane, area, margin);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Converts a region of the scene to the units of a list. Enlarges it, because an entry may have grown since
// the list was arranged, and may have a shadow.
std::optional<Rect> AreaInView(const Object& object, const Rect& region) {
    const Matrix& world = object.WorldTransform();
    // An object scaled to 0 has no inverse. Without an area, Visit skips none of its children.
    if (glm::determinant(world) == 0) return std::nullopt;
    // A region of 400 by 600 grows by 300 on each side, to 1000 by 1200, before it is converted.
    return Apply(glm::inverse(world), region, std::max(region.width, region.height) / 2);
}

// Touches count y from the lower edge, drawing from the upper one: on a screen 800 pixels high, y
// = 100 becomes 700.
Vec2 ToPixel(Vec2 screen) { return {screen.x, static_cast<float>(Display::Size().height) - screen.y}; }

}  // namespace

SceneSnapshot::SceneSnapshot() {
    for (const Object* root : ObjectLife::Roots()) Visit(*root, {});
}

// Goes depth first, and takes the context by value: what a panel or widget changes in it reaches
// the objects below, but not the siblings.
void SceneSnapshot::Visit(const Object& object, Context context) {
    if (!object.IsActive()) return;
    const std::size_t order = visitedObjectCount_++, firstWidget = widgets_.size(), ownArea = areas_.size();
    const auto [area, list] = AddParts(object, order, context);
    const bool hasWidget = widgets_.size() > firstWidget;
    // The widget's alpha already contains that of the panels above it. A widget at 0.5 in a panel
    // at 0.5 passes 0.25 on to its children.
    if (hasWidget) context.alpha = widgets_[firstWidget].alpha;
    // Returns before the touch area is stored, so a subtree that has faded out neither draws nor
    // takes touches.
    if (context.alpha < kInvisible) {
        widgets_.resize(firstWidget);
        return;
    }
    if (area)
        areas_.push_back(
            {area, {context.group, hasWidget ? widgets_[firstWidget].drawOrder.depth : kLowest, order}});
    // The region may come from a panel on this very object, since AddParts has already updated the
    // context.
    const std::optional<Rect> inView =
        list && context.region ? AreaInView(object, *context.region) : std::nullopt;
    for (const auto& child : object.ChildList())
        if (!inView || list->MayOverlap(*child, *inView)) Visit(*child, context);
    // A touch area without a widget gets the lowest depth of the widgets below it in the object tree.
    if (area && !hasWidget) areas_[ownArea].drawOrder.depth = LowestDepth(firstWidget, context.group);
}

// Adds the object's widgets and panels to the lists and returns its first touch area and its last
// arrangement. Updates the context for the object itself and its children.
SceneSnapshot::ObjectParts SceneSnapshot::AddParts(const Object& object, std::size_t order,
                                                   Context& context) {
    const std::size_t firstWidget = widgets_.size();
    ObjectParts parts;
    for (const auto& component : object.ComponentList()) {
        if (!component->IsEnabledAndShown()) continue;
        const ComponentKind part = ComponentKindOf(*component);
        if (part == ComponentKind::Widget) {
            auto& widget = static_cast<Widget&>(*component);
            // The alpha is still the widget's own and the group a placeholder; the loop at the end
            // completes both.
            widgets_.push_back({&widget, widget.Alpha(), {0, widget.Depth(), order}});
        } else if (part == ComponentKind::Panel) {
            const auto& panel = static_cast<const Panel&>(*component);
            groups_.push_back({&panel, context.group, panel.Depth()});
            context.group = groups_.size() - 1;
            context.alpha *= panel.Alpha();
            // The innermost region replaces the outer one, which is enough for skipping entries of
            // a list. PanelClips takes the outer panels into account.
            if (const auto region = panel.ClipRegion())
                context.region = Apply(object.WorldTransform(), *region, 0);
        } else if (part == ComponentKind::TouchArea && !parts.area) {
            parts.area = static_cast<TouchArea*>(component.get());
        } else if (part == ComponentKind::Arrangement) {
            parts.arrangement = static_cast<const Arrangement*>(component.get());
        }
    }
    // An object's widgets belong to its own panel, whatever the order of its components.
    for (std::size_t i = firstWidget; i < widgets_.size(); ++i) {
        widgets_[i].alpha *= context.alpha;
        widgets_[i].drawOrder.group = context.group;
    }
    return parts;
}

// The widgets from `firstWidget` on are those of the object's subtree, because the walk is depth
// first. Those in nested panels don't count: their depths have a meaning only within their own
// group. Without a match the area stays behind the other areas of its group that have a depth.
int SceneSnapshot::LowestDepth(std::size_t firstWidget, std::size_t group) const {
    int lowest = kLowest;
    for (std::size_t i = firstWidget; i < widgets_.size(); ++i) {
        const DrawOrder& place = widgets_[i].drawOrder;
        if (place.group == group && (lowest == kLowest || place.depth < lowest)) lowest = place.depth;
    }
    return lowest;
}

// Compares the panel's depth first, so a widget of depth 9 in a panel of depth 1 is behind a
// widget of depth 0 in a panel of depth 2. The group's index comes next and keeps panels of equal
// depth from mixing their widgets. Tree order decides last: later objects are in front.
bool SceneSnapshot::IsDrawnBehind(const DrawOrder& a, const DrawOrder& b) const {
    return std::tuple(groups_[a.group].depth, a.group, a.depth, a.treeOrder) <
           std::tuple(groups_[b.group].depth, b.group, b.depth, b.treeOrder);
}

// Returns one clip per group, at the group's index, in pixels of this camera.
std::vector<Clip> SceneSnapshot::PanelClips(const Camera& camera) const {
    const PixelSize size = Display::Size();
    const Rect area = camera.ScreenArea();
    const auto height = static_cast<float>(size.height);
    std::vector<Clip> clips;
    // Group 0 gets the camera's area, cut to the screen and flipped: on a screen 800 pixels high,
    // an area from y = 100 to 600 becomes 200 to 700.
    clips.push_back({{std::max(0.0f, area.x)},
                     {std::max(0.0f, height - area.Top())},
                     {std::min(static_cast<float>(size.width), area.Right())},
                     {std::min(height, height - area.y)}});
    for (std::size_t i = 1; i < groups_.size(); ++i) {
        // A parent group is stored before the groups inside it, so its clip is already in the
        // list.
        const Clip& outer = clips[groups_[i].parentGroup];
        const Panel& panel = *groups_[i].panel;
        const std::optional<Rect> region = panel.ClipRegion();
        if (!region) {
            clips.push_back(outer);
            continue;
        }
        const PixelTransform plane = camera.PixelTransformOf(panel.Host());
        // The clip of a turned panel is the upright box around its region.
        const Box box = BoxOf(plane, *region, 0);
        // The lengths of the plane's axes are pixels per unit: at 2 pixels per unit, a softness of
        // 10 becomes 20 pixels.
        const Vec2 soft = panel.Softness() * Vec2(glm::length(plane[0]), glm::length(plane[1]));
        const Clip own{{box.low.x, soft.x}, {box.low.y, soft.y}, {box.high.x, soft.x}, {box.high.y, soft.y}};
        clips.push_back(own.Within(outer));
    }
    return clips;
}

void SceneSnapshot::DrawWith(const Camera& camera, DrawList& list) {
    std::vector<const VisibleWidget*> widgets;
    for (const VisibleWidget& widget : widgets_) {
        if (camera.DrawsLayer(widget.widget->Host().Layer())) widgets.push_back(&widget);
    }
    // Widgets of the same object can have equal draw orders; the stable sort keeps them in the
    // order of their components.
    std::ranges::stable_sort(widgets, [this](const VisibleWidget* a, const VisibleWidget* b) {
        return IsDrawnBehind(a->drawOrder, b->drawOrder);
    });
    const std::vector<Clip> clips = PanelClips(camera);
    for (const VisibleWidget* each : widgets) {
        Widget& widget = *each->widget;
        const Clip& clip = clips[each->drawOrder.group];
        const PixelTransform plane = camera.PixelTransformOf(widget.Host());
        const Rect bounds = widget.Bounds();
        if (!Meets(BoxOf(plane, bounds, kOverhang), clip)) continue;
        // Uses the bounds without the overhang, so a widget whose shadow alone reaches into the
        // clip isn't reported as seen.
        if (!widget.seen.IsEmpty() && Meets(BoxOf(plane, bounds, 0), clip))
            widgetsToNotify.emplace_back(&widget);
        Painter painter(list, plane, each->alpha, clip);
        Log::Guard("drawing", [&] { widget.Paint(painter); });
    }
}

void SceneSnapshot::Draw(Frame& frame) {
    frame.size = Display::Size();
    for (const Camera* camera : Camera::AllActive()) {
        FrameLayer& layer = frame.layers.emplace_back();
        if (camera->Background()) {
            const Rect area = camera->ScreenArea();
            // The camera's area counts y upwards, so this plane flips it: y = 0 lands on the
            // lowest row of the frame.
            const PixelTransform plane{{1, 0}, {0, -1}, {0, static_cast<float>(frame.size.height)}};
            Painter(layer.list, plane, 1, PanelClips(*camera).front()).Fill(area, *camera->Background());
        }
        DrawWith(*camera, layer.list);
        if (camera->Blur() > 0) {
            const UIRoot* root = UIRoot::Of(camera->Host());
            layer.blur = camera->Blur() * (root ? root->PixelsPerUnit() : 1);
        }
    }
}

// Lists the areas from front to back. The cameras are taken in the reverse of their drawing order,
// and each camera's areas are sorted among themselves, so an area of a later camera comes first
// whatever its panel's depth. The entries point into `areas_` and are valid only as long as it is
// unchanged.
std::vector<SceneSnapshot::AreaOnScreen> SceneSnapshot::AreasOnScreen() const {
    std::vector<AreaOnScreen> shownAreas;
    for (Camera* camera : Camera::AllActive() | std::views::reverse) {
        const std::vector<Clip> clips = PanelClips(*camera);
        const auto first = std::ssize(shownAreas);
        for (const VisibleArea& seen : areas_) {
            const Object& object = seen.area->Host();
            if (!camera->TakesTouches(object.Layer())) continue;
            const PixelTransform plane = camera->PixelTransformOf(object);
            const glm::mat2 turn(plane[0], plane[1]);
            // A plane without an area has no inverse, which Contains and NearestPoint need.
            if (std::abs(glm::determinant(turn)) < 1e-6f) continue;
            shownAreas.push_back(
                {&seen, camera, clips[seen.drawOrder.group], seen.area->Bounds(), turn, plane[2]});
        }
        std::ranges::stable_sort(shownAreas.begin() + first, shownAreas.end(),
                                 [this](const AreaOnScreen& a, const AreaOnScreen& b) {
                                     // The swapped arguments turn the drawing order around.
                                     return IsDrawnBehind(b.visibleArea->drawOrder, a.visibleArea->drawOrder);
                                 });
    }
    return shownAreas;
}

// Tests the clip in pixels but the bounds in the area's own units, so turned and scaled areas are
// hit exactly.
bool SceneSnapshot::AreaOnScreen::Contains(Vec2 pixel) const {
    return Meets({pixel, pixel}, clip) && bounds.Contains(glm::inverse(toPixels) * (pixel - origin));
}

Vec2 SceneSnapshot::AreaOnScreen::NearestPoint(Vec2 pixel) const {
    const Vec2 low(bounds.x, bounds.y), high(bounds.Right(), bounds.Top());
    // Stays half a pixel away from the edges, so that the position is inside the area.
    const Vec2 inset =
        glm::min((high - low) / 2.0f, 0.5f / Vec2(glm::length(toPixels[0]), glm::length(toPixels[1])));
    // Half a pixel is 0.25 units at 2 pixels per unit. For an area thinner than a pixel the inset
    // is half its size, so the limits meet in the middle and don't cross.
    return toPixels * glm::clamp(glm::inverse(toPixels) * (pixel - origin), low + inset, high - inset) +
           origin;
}

bool SceneSnapshot::AreaOnScreen::IsNear(Vec2 pixel) const {
    const Object& host = visibleArea->area->Host();
    if (!host.Get<Button>() || !Meets({pixel, pixel}, clip)) return false;
    const Vec2 finger =
        OnScreen::FingerWidth(host) / Vec2(glm::length(toPixels[0]), glm::length(toPixels[1]));
    // Each direction grows by itself: at one pixel per unit and a finger of 44 pixels, a button of
    // 30 by 100 reaches 22 sideways, 7 beyond its edge, and 50 up and down, as before.
    const Vec2 reach = glm::max(Vec2(bounds.width, bounds.height), finger) / 2.0f;
    const Vec2 way = glm::abs(glm::inverse(toPixels) * (pixel - origin) - bounds.Center());
    return way.x <= reach.x && way.y <= reach.y;
}

// Takes the frontmost area that contains the pixel, unless a small button in front of it is near
// enough to be meant. Returns the end if there is neither.
std::vector<SceneSnapshot::AreaOnScreen>::const_iterator SceneSnapshot::Find(
    const std::vector<AreaOnScreen>& shownAreas, Vec2 pixel) {
    const auto at = [&shownAreas](Vec2 place) {
        return std::ranges::find_if(shownAreas,
                                    [place](const AreaOnScreen& shown) { return shown.Contains(place); });
    };
    const auto drawn = at(pixel);
    auto found = drawn;
    float nearest = std::numeric_limits<float>::max();
    // A near button may take the touch from an area that lies behind its middle, such as a list's,
    // or that ignores taps. A neighbouring button that was hit directly keeps it.
    const auto isGroundOf = [&](const AreaOnScreen& button) {
        return drawn == shownAreas.end() || drawn->Contains(button.Middle()) ||
               !drawn->visibleArea->area->ReactsToTaps();
    };
    // Stops at the area that was hit, so a button behind it is never chosen.
    for (auto shown = shownAreas.begin(); shown != drawn; ++shown) {
        if (!shown->IsNear(pixel)) continue;
        const Vec2 edge = shown->NearestPoint(pixel);
        const float way = glm::distance(edge, pixel);
        // The last test drops a button whose nearest point is covered by another area. At equal
        // distances the button further in front stays.
        if (way >= nearest || !isGroundOf(*shown) || at(edge) != shown) continue;
        found = shown;
        nearest = way;
    }
    return found;
}

// Sets `camera` only if an area is found.
TouchArea* SceneSnapshot::FindArea(Vec2 screen, Camera*& camera) const {
    const std::vector<AreaOnScreen> shownAreas = AreasOnScreen();
    const auto found = Find(shownAreas, ToPixel(screen));
    if (found == shownAreas.end()) return nullptr;
    camera = found->camera;
    return found->visibleArea->area;
}

// None if the snapshot doesn't contain the area, for instance because it is hidden or disabled.
std::optional<int> SceneSnapshot::PanelDepth(const TouchArea* area) const {
    const auto found = std::ranges::find(areas_, area, &VisibleArea::area);
    return found == areas_.end() ? std::nullopt : std::optional(groups_[found->drawOrder.group].depth);
}

// Checks the place where the touch began, not where the finger is now. An area that has gone since
// then can't be tapped.
bool SceneSnapshot::CanStillTap(const Touch& touch) const {
    const std::optional<int> depth = PanelDepth(touch.area.Get());
    return depth && touch.camera && !IsCovered(touch.start, *touch.camera, *depth);
}

bool SceneSnapshot::IsCovered(Vec2 screen, const Camera& camera, int panelDepth) const {
    Camera* nearest = nullptr;
    const TouchArea* top = FindArea(screen, nearest);
    if (!top) return false;
    // Within one camera, only a higher panel covers: for a depth of 5, an area in a panel of depth
    // 6 does, but another one at 5 doesn't. An area of another camera covers if that camera's
    // depth is at least as high. PanelDepth has a value here, because `top` comes from the same
    // list.
    return nearest == &camera ? *PanelDepth(top) > panelDepth : nearest->Depth() >= camera.Depth();
}
