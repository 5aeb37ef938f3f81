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

    static int TitleId();  // the title that is shown

    void OnTab(int nextTab);  // opens the tab with this number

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
    Task<> Begin();                  // loads the data, then opens popups and the first tab
    Task<> UpdatePricesAfterSale();  // waits until a sale has ended, then shows the new prices
    void ShowPageTutorial();         // opens a web page on the first visit to the title
    tab ReopenPopups();  // opens popups again after a story or a film; returns the first tab to show
    tab ReopenStory(int gstoryId);  // opens the story's popup; returns the tab that lists it
    tab TabOf(int gstoryId) const;  // the tab that lists the story; TOP if none does
    bool HasStories(tab of) const;  // whether the tab has something to show

    Task<> ChangeTab(tab nextTab);  // slides to the tab's page
    void HighlightTab(tab of, bool isChosen) const;
    Object& PageContainer(tab of) const;
    Task<> ShowFavoriteTutorial();  // explains the star next to the tabs

    tab nowTab_ = tab::DEFAULT;
    bool isChanging_ = false;  // the pages are sliding
    Vec2 dragStart_{0};        // position at which a drag started, in pixels
};
