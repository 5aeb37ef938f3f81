// The page of a title: below its banners three tabs, with its own page, its main stories and its other ones.
// Other scenes set TITLE_SCENE_TITLE_ID in the session before they load it; Titles::OpenPage does.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/draggable.h"
#include "platform/ui/lists/scroll_view.h"

// The finger turns to the next tab wherever nothing else goes sideways.
class TitleSceneController : public Draggable, public SceneSingleton<TitleSceneController> {
public:
    TitleSceneController() { SetAxis(Axis::Horizontal); }

    enum class tab { DEFAULT, TOP, MAIN, SUB };  // as the session and web pages number them; DEFAULT: none

    static int TitleId();  // of the title that is shown

    void OnTab(int nextTab);

    Ref<ScrollView> scrollView;
    Ref<Object> slideContainer;  // with "TopContainer" and so on, side by side
    Ref<Object> tabs;            // with "TopTab" and so on, the marker "Bar" and the star

protected:
    void OnCreate() override;
    void OnStart() override;
    void Hold(const Touch& touch) override;
    void Follow(float) override {}
    void LetGo() override;

private:
    Task<> Begin();
    Task<> FollowSale();
    void ShowPageTutorial();
    tab ReopenWhatWaits();
    tab ReopenStory(int gstoryId);
    tab TabOf(int gstoryId) const;
    bool HasStories(tab of) const;

    Task<> ChangeTab(tab nextTab);
    void Mark(tab of, bool isChosen) const;
    Object& Container(tab of) const;
    Task<> ShowFavoriteTutorial();

    tab nowTab_ = tab::DEFAULT;
    bool isChanging_ = false;
    Vec2 start_{0};  // of the drag, in pixels
};
