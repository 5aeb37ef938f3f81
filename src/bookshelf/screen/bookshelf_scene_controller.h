// The bookshelf: what the reader has read lately, has bought, wants to read later, the new stories of the
// characters that they like, and their favourites.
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
    void OnScheduleButton();

    void OnTapStory(int gstoryId);
    Task<> Follow(StoryAction action, int gstoryId);  // of a story's row

    Ref<NewMarks> tabs;
    Ref<Object> tabBar;  // the line under the tab in view
    Ref<ScrollView> list;
    Ref<ConditionMenu> menu;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;

private:
    Task<> StartTask();
    Task<> Fetch();
    void ReDisplay();
    Task<> Renew();
    Task<> ShowMore();
    void KeepPlace() const;
    void ForgetPlace();
    void GoTo(float place);  // within the list, however far that was shown
    void ShowTab(Bookshelf::TAB tab);
    void ShowTabLooks() const;
    static void BookshelfHelp();

    Object& Page(Bookshelf::TAB tab) const;
    ShelfPage* Stories() const;  // null while the favourites are shown

    Bookshelf::TAB nowTab_{};
    std::array<bool, 5> isFilled_{};  // with what came last, by tab
    TaskHandle paging_, renewing_;
};
