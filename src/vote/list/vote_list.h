// The list of a vote's characters, either all or one group. The office and the ranking use it. More entries
// are added when the reader drags the list to its end and waits.
//
//     list->fillEntry = [this](Object& entry, std::size_t place) { … };
//     list->chosen.Add(this, [this] { list->Show(CountOf(list->Group())); });
//     list->SetGroups(groups);
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "vote/data/vote_records.h"

class VoteList : public Component {
public:
    enum TAB { MULTI = 1, GROUP = 2 };  // all characters, or one group

    Event<> chosen;  // the reader has chosen another tab or group
    std::function<void(Object& entry, std::size_t place)> fillEntry;  // fills the list's entry at this index

    // Restores the choices that are stored under these keys. Choices for another event are deleted.
    void Restore(std::string tabKey, std::string groupKey);
    void SetGroups(const std::vector<MVoteGroupDto>& groups);  // the groups that the reader can choose from
    int Group() const { return tab_ == GROUP ? group_ : 0; }   // ID of the group; 0: all characters

    // Fills the list again. `count`: entries in the whole list, of which the first are created at once.
    void Show(std::size_t count);

    void OnMultiTab() { ChooseTab(MULTI); }  // shows all characters
    void OnGroupTab() { ChooseTab(GROUP); }  // shows one group
    void OnTopLinkButton();                  // scrolls to the top
    void OnBackLinkButton();                 // returns to the vote's main screen

    // How many entries appear at first, and how many are added when the reader reaches the end; with "Group":
    // in the list of one group.
    std::size_t initialCount = 100, initialGroupCount = 30, addedCount = 100, addedGroupCount = 20;
    Ref<Arrangement> entries;  // arranges the list's entries; set by the layout

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static constexpr int ScrollMoreReadDelay = 20;  // frames at the list's end until more entries appear

    void ChooseTab(int tab);  // shows all characters, or one group
    void OnTapGroup(const MVoteGroupDto& group);
    void ShowChoice() const;  // highlights the chosen tab and group
    void CreateEntries(std::size_t count);
    Task<> ReadMore();  // waits a moment, then adds the next entries
    void HideLinksWhileMoving();
    Task<> ShowLinks();  // waits until the list rests, then shows `links_` again

    int tab_ = MULTI, group_ = 0;    // the chosen tab, and the ID of the chosen group
    std::string tabKey_, groupKey_;  // keys under which the tab and the group are stored
    std::vector<MVoteGroupDto> groups_;
    std::size_t entryCount_ = 0, createdCount_ = 0;  // entries in the whole list; entries created so far
    bool wasDragged_ = false;   // the reader has dragged the list since the last entries were added
    int dragvalueCount_ = 0;    // frames at the list's end since the reader dragged it there
    float lastOffset_ = 0;      // scroll position in the last frame
    Ref<Object> links_;         // links to the top and to the vote's main screen, hidden while the list moves
    TaskHandle showLinksTask_;  // the running ShowLinks()
};
