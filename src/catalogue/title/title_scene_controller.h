// The page of a title, with banners and three tabs: an overview, the main stories and the other stories.
// Titles::OpenPage opens it. Other code sets TITLE_SCENE_TITLE_ID in the session before it loads the scene.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/draggable.h"
#include "platform/ui/lists/scroll_view.h"

// A swipe changes the tab, unless it starts on something that scrolls sideways.
class TitleSceneController : public Draggable, public SceneSingleton<TitleSceneController> {
public:
    TitleSceneController() { SetAxis(Axis::Horizontal); }

    // The session and web pages use these numbers. DEFAULT: no tab. SUB: the other stories.
    enum class tab { DEFAULT, TOP, MAIN, SUB };

    static int TitleId();

    void OnTab(int nextTab);

    Ref<ScrollView> scrollView;
    Ref<Object> slideContainer;  // contains the tabs' pages, "TopContainer" and so on, side by side
    Ref<Object> tabs;            // contains the tabs, "TopTab" and so on, the marker "Bar" and the star

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDragStart(const Touch& touch) override;
    void OnDrag(float) override {}
    void OnDragEnd() override;

private:
    Task<> Begin();
    Task<> UpdatePricesAfterSale();
    void ShowPageTutorial();
    tab ReopenPopupsAndFindTab();
    tab ReopenStory(int gstoryId);
    tab TabOf(int gstoryId) const;  // TOP if no tab lists the story
    bool HasStories(tab of) const;

    Task<> ChangeTab(tab nextTab);
    void HighlightTab(tab of, bool isChosen) const;
    Object& PageContainer(tab of) const;
    Task<> ShowFavoriteTutorial();

    tab nowTab_ = tab::DEFAULT;
    bool isChanging_ = false;
    Vec2 dragStart_{0};  // position at which a drag started, in pixels
};
