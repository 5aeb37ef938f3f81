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
        std::size_t parentGroup = 0;
        int depth = 0;
    };
    struct DrawOrder {
        std::size_t group = 0;  // index in groups_
        int depth = 0;
        std::size_t treeOrder = 0;
    };
    struct VisibleWidget {
        Widget* widget = nullptr;
        float alpha = 0;
        DrawOrder drawOrder;
    };
    struct Context {  // what an object inherits from its parents
        std::size_t group = 0;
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
        Clip clip;
        Rect bounds;  // in the object's units
        glm::mat2 toPixels;
        Vec2 origin;

        Vec2 Middle() const { return toPixels * bounds.Center() + origin; }
        Vec2 NearestPoint(Vec2 pixel) const;
        bool Contains(Vec2 pixel) const;
        // Whether a touch at this pixel can mean the button: it is on the button or, if that is small, within
        // half a fingertip's width of its middle.
        bool IsNear(Vec2 pixel) const;
    };

    struct ObjectParts {
        TouchArea* area = nullptr;
        const Arrangement* arrangement = nullptr;
    };

    void Visit(const Object& object, Context context);
    ObjectParts AddParts(const Object& object, std::size_t order, Context& context);
    int LowestDepth(std::size_t firstWidget, std::size_t group) const;
    bool IsDrawnBehind(const DrawOrder& a, const DrawOrder& b) const;
    std::optional<int> PanelDepth(const TouchArea* area) const;
    std::vector<Clip> PanelClips(const Camera& camera) const;  // one for each group
    std::vector<AreaOnScreen> AreasOnScreen() const;           // from front to back
    static std::vector<AreaOnScreen>::const_iterator Find(const std::vector<AreaOnScreen>& shownAreas,
                                                          Vec2 pixel);
    void DrawWith(const Camera& camera, DrawList& list);

    std::vector<Group> groups_{{}};  // the first one has the widgets without a panel
    std::vector<VisibleWidget> widgets_;
    std::vector<VisibleArea> areas_;
    std::size_t visitedObjectCount_ = 0;
};
