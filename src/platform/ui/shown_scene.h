// What is on the screen at this moment, in the order in which it is drawn. For the ui folder's own use:
// nothing may change while one is in use.
#pragma once

#include "platform/ui/camera.h"
#include "platform/ui/panel.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

class ShownScene {
public:
    ShownScene();

    void Draw(Frame& frame);
    TouchArea* FindArea(Vec2 screen, Camera*& camera) const;
    // Whether the area that a finger went down on is still there for it: it hasn't faded out, and nothing on
    // a higher panel has come to lie over it. What lies beside it on its own panel may have moved there.
    bool IsWithinReach(const Touch& touch) const;

    std::vector<Ref<Widget>> seen;  // those drawn that somebody wants to hear of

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
    struct SeenArea {
        TouchArea* area = nullptr;
        Place place;
    };

    void Visit(const Object& object, std::size_t group, float alpha);
    bool IsBelow(const Place& a, const Place& b) const;
    std::optional<int> PanelDepth(const TouchArea* area) const;  // none for one that isn't shown
    std::vector<Clip> Clips(const Camera& camera) const;         // of each group
    void DrawWith(const Camera& camera, DrawList& list);

    std::vector<Group> groups_{{}};
    std::vector<SeenWidget> widgets_;
    std::vector<SeenArea> areas_;
    std::size_t order_ = 0;
};
