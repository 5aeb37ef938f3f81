// The bookshelf's screen. Its lists have the stories that the reader has read lately, bought, or marked to
// read later, new stories about their favourite characters, and their favourites.
#pragma once

#include "bookshelf/list/shelf_page.h"
#include "bookshelf/menu/condition_menu.h"
#include "bookshelf/screen/new_marks.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/story/story_action.h"

class BookshelfSceneController : public Component, public SceneSingleton<BookshelfSceneController> {
public:
    void OnTab(Bookshelf::TAB tab);
    void OnHelpButton() { BookshelfHelp(); }
    void OnScheduleButton();  // opens a web page that says when chapters open

    void OnTapStory(int gstoryId);
    Task<> RunAction(StoryAction action, int gstoryId);

    Ref<NewMarks> tabs;
    Ref<Object> tabBar;    // the line under the current tab
    Ref<ScrollView> list;  // contains the lists of all tabs
    Ref<ConditionMenu> menu;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;

private:
    Task<> StartTask();
    Task<> LoadData();
    void ReDisplay();
    Task<> ReloadLists();
    Task<> ShowMore();
    void SaveScrollPosition() const;
    void ResetScrollPosition();
    void ScrollTo(float place);
    void ShowTab(Bookshelf::TAB tab);
    void HighlightTab() const;
    static void BookshelfHelp();

    Object& Page(Bookshelf::TAB tab) const;
    ShelfPage* CurrentList() const;  // null if the favourites are shown

    Bookshelf::TAB nowTab_{};
    std::array<bool, 5> isListUpToDate_{};  // index: a TAB
    TaskHandle showMoreTask_, reloadTask_;
};
