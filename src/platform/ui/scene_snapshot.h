// What is on the screen at this moment, in the order in which it is drawn. For the ui folder's own use:
// nothing may change while one is in use.
#pragma once

#include "platform/ui/camera.h"
#include "platform/ui/panel.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

class Arrangement;

class SceneSnapshot {
public:
    SceneSnapshot();

    void Draw(Frame& frame);
    // The topmost area there; but a small button nearby wins over the row or sheet that it is on.
    TouchArea* FindArea(Vec2 screen, Camera*& camera) const;
    // All that a finger could touch there or so many pixels beside it.
    std::vector<TouchArea*> FindAreas(Vec2 screen, float reach) const;
    // Whether the area that a finger went down on is still there for it: it hasn't faded out, and nothing on
    // a higher panel has come to lie over it. What lies beside it on its own panel may have moved there.
    bool IsWithinReach(const Touch& touch) const;
    // Whether touches at that place go to a nearer camera, or to a higher panel of this one.
    bool IsCovered(Vec2 screen, const Camera& camera, int panelDepth) const;

    std::vector<Ref<Widget>> seen;  // drawn widgets whose `seen` has handlers

private:
    struct Group {  // a panel's widgets
        const Panel* panel = nullptr;
        std::size_t above = 0;  // the group of the panel around it
        int depth = 0;
    };
    struct Place {
        std::size_t group = 0;
        int depth = 0;
        std::size_t order = 0;
    };
    struct SeenWidget {
        Widget* widget = nullptr;
        float alpha = 0;
        Place place;
    };
    struct Surroundings {
        std::size_t group = 0;
        float alpha = 1;
        std::optional<Rect> region;  // of the world, that the panel around it shows
    };
    struct SeenArea {
        TouchArea* area = nullptr;
        Place place;
    };

    struct Spot {  // where a camera shows an area, in pixels from the upper left corner
        const SeenArea* seen = nullptr;
        Camera* camera = nullptr;
        Clip clip;
        Rect bounds;  // in the object's units
        glm::mat2 turn;
        Vec2 origin;

        Vec2 Middle() const { return turn * bounds.Center() + origin; }
        Vec2 Nearest(Vec2 pixel) const;
        bool Contains(Vec2 pixel) const;
        bool Reaches(Vec2 pixel) const;  // a button, a small one also beside it
    };

    struct ObjectParts {
        TouchArea* area = nullptr;
        const Arrangement* list = nullptr;
    };

    void Visit(const Object& object, Surroundings around);
    // Adds the object's widgets and panels, and changes `around` to what its children are in.
    ObjectParts AddParts(const Object& object, std::size_t order, Surroundings& around);
    int LowestDepth(std::size_t firstWidget, std::size_t group) const;  // of the group's last widgets
    bool IsBelow(const Place& a, const Place& b) const;
    std::optional<int> PanelDepth(const TouchArea* area) const;  // none for one that isn't shown
    std::vector<Clip> Clips(const Camera& camera) const;         // of each group
    std::vector<Spot> Spots() const;                             // from the front to the back
    static std::vector<Spot>::const_iterator Find(const std::vector<Spot>& spots, Vec2 pixel);
    void DrawWith(const Camera& camera, DrawList& list);

    std::vector<Group> groups_{{}};
    std::vector<SeenWidget> widgets_;
    std::vector<SeenArea> areas_;
    std::size_t order_ = 0;
};
