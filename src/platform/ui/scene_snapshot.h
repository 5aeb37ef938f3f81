// All widgets and touch areas that are visible at this moment, with the order in which they are drawn. Only
// for the platform's own use: no object may change while a snapshot exists.
#pragma once

#include "platform/ui/camera.h"
#include "platform/ui/panel.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

class Arrangement;

class SceneSnapshot {
public:
    SceneSnapshot();

    void Draw(Frame& frame);  // adds a layer for each camera
    // The topmost touch area at a position. A small button nearby takes precedence over the row or popup
    // behind it.
    TouchArea* FindArea(Vec2 screen, Camera*& camera) const;
    // All areas that a finger could touch within `reach` pixels of a position.
    std::vector<TouchArea*> FindAreas(Vec2 screen, float reach) const;
    // Whether a touch can still tap the area on which it began. It can't if the area has faded out, or if a
    // panel in front of the area's own panel covers it. Areas on the same panel don't count, because they may
    // have moved there since.
    bool CanStillTap(const Touch& touch) const;
    // Whether touches at this position go to a camera in front of this one, or to a panel of this camera with
    // a higher depth than `panelDepth`.
    bool IsCovered(Vec2 screen, const Camera& camera, int panelDepth) const;

    std::vector<Ref<Widget>> widgetsToNotify;  // drawn widgets that have handlers for Widget::seen

private:
    struct Group {  // the widgets of one panel
        const Panel* panel = nullptr;
        std::size_t parentGroup = 0;  // index of the group whose panel contains this panel
        int depth = 0;                // of the panel
    };
    // The position in the drawing order: first by panel, then by depth, then by order in the tree.
    struct DrawOrder {
        std::size_t group = 0;  // index in groups_
        int depth = 0;
        std::size_t treeOrder = 0;
    };
    struct VisibleWidget {
        Widget* widget = nullptr;
        float alpha = 0;  // on the screen
        DrawOrder drawOrder;
    };
    struct Context {            // what an object inherits from its parents
        std::size_t group = 0;  // index in groups_
        float alpha = 1;
        std::optional<Rect> region;  // clip region of the nearest panel, in units of the world
    };
    // A touch area that isn't hidden. It may be outside the screen.
    struct VisibleArea {
        TouchArea* area = nullptr;
        DrawOrder drawOrder;
    };

    struct AreaOnScreen {  // a touch area on the screen, in pixels from the upper left corner
        const VisibleArea* visibleArea = nullptr;
        Camera* camera = nullptr;
        Clip clip;           // the visible area of its panel
        Rect bounds;         // in the object's units
        glm::mat2 toPixels;  // rotation and scale, from the object's units to pixels
        Vec2 origin;         // the object's position in pixels

        Vec2 Middle() const { return toPixels * bounds.Center() + origin; }
        Vec2 NearestPoint(Vec2 pixel) const;
        bool Contains(Vec2 pixel) const;
        // Whether a touch at this pixel can mean the button: it is on the button or, if that is small, within
        // half a fingertip's width of its middle.
        bool IsNear(Vec2 pixel) const;
    };

    struct ObjectParts {  // an object's touch area and arrangement; null: it has none
        TouchArea* area = nullptr;
        const Arrangement* arrangement = nullptr;
    };

    void Visit(const Object& object, Context context);  // adds the object and everything below it
    // Adds the object's widgets and panels, and updates `context` for its children.
    ObjectParts AddParts(const Object& object, std::size_t order, Context& context);
    // The lowest depth of a panel's widgets, from index `firstWidget` on. `group`: the panel's index in
    // groups_.
    int LowestDepth(std::size_t firstWidget, std::size_t group) const;
    bool IsDrawnBehind(const DrawOrder& a, const DrawOrder& b) const;
    std::optional<int> PanelDepth(const TouchArea* area) const;  // none if the area isn't visible
    std::vector<Clip> Clips(const Camera& camera) const;  // for each group, the visible area of its panel
    std::vector<AreaOnScreen> AreasOnScreen() const;      // from front to back
    // Finds the area that a touch at this pixel hits.
    static std::vector<AreaOnScreen>::const_iterator Find(const std::vector<AreaOnScreen>& shownAreas,
                                                          Vec2 pixel);
    void DrawWith(const Camera& camera, DrawList& list);  // adds the widgets that this camera shows

    std::vector<Group> groups_{{}};  // the first one has the widgets without a panel
    std::vector<VisibleWidget> widgets_;
    std::vector<VisibleArea> areas_;
    std::size_t visitedObjectCount_ = 0;
};
