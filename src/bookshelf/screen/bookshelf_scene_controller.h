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
    void OnHelpButton() { BookshelfHelp(); }  // opens a web page
    void OnScheduleButton();                  // opens a web page that says when chapters open

    void OnTapStory(int gstoryId);                       // shows the story's details
    Task<> RunAction(StoryAction action, int gstoryId);  // runs the action of a button in a story's row

    Ref<NewMarks> tabs;       // the tabs, with badges for changed lists
    Ref<Object> tabBar;       // the line under the current tab
    Ref<ScrollView> list;     // contains the lists of all tabs
    Ref<ConditionMenu> menu;  // search field, sort order and filters

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;  // shows more stories when the reader reaches the list's end

private:
    Task<> StartTask();               // runs when the screen opens: loads and shows the bookshelf
    Task<> LoadData();                // loads the bookshelf's data from the server
    void ReDisplay();                 // loads and shows the lists again
    Task<> ReloadLists();             // loads the lists without the loading overlay, for ReDisplay
    Task<> ShowMore();                // adds more stories at the end of the list
    void SaveScrollPosition() const;  // to restore it when the reader returns from a story
    void ResetScrollPosition();       // scrolls to the beginning
    void ScrollTo(float place);       // scrolls to this offset, and shows more stories if necessary
    void ShowTab(Bookshelf::TAB tab);
    void HighlightTab() const;
    static void BookshelfHelp();  // opens the web page that explains the bookshelf

    Object& Page(Bookshelf::TAB tab) const;  // the object with the tab's list
    ShelfPage* CurrentList() const;          // the current list; null if the favourites are shown

    Bookshelf::TAB nowTab_{};
    std::array<bool, 5> isFilled_{};  // index: a TAB; true if its list shows the latest data
    TaskHandle showMoreTask_, reloadTask_;
};
