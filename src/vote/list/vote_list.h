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
    std::function<void(Object& entry, std::size_t place)> fillEntry;

    // Restores the choices that are stored under these keys. Choices for another event are deleted.
    void Restore(std::string tabKey, std::string groupKey);
    void SetGroups(const std::vector<MVoteGroupDto>& groups);
    int Group() const { return tab_ == GROUP ? group_ : 0; }  // ID of the group; 0: all characters

    // Fills the list again. `count`: entries in the whole list, of which the first are created at once.
    void Show(std::size_t count);

    void OnMultiTab() { ChooseTab(MULTI); }
    void OnGroupTab() { ChooseTab(GROUP); }
    void OnTopLinkButton();
    void OnBackLinkButton();  // returns to the vote's main screen

    // How many entries appear at first, and how many are added when the reader reaches the end; with "Group":
    // in the list of one group.
    std::size_t initialCount = 100, initialGroupCount = 30, addedCount = 100, addedGroupCount = 20;
    Ref<Arrangement> entries;  // arranges the list's entries

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static constexpr int ScrollMoreReadDelay = 20;  // frames at the list's end until more entries appear

    void ChooseTab(int tab);
    void OnTapGroup(const MVoteGroupDto& group);
    void ShowChoice() const;
    void CreateEntries(std::size_t count);
    Task<> ReadMore();
    void HideLinksWhileMoving();
    Task<> ShowLinks();

    int tab_ = MULTI, group_ = 0;
    std::string tabKey_, groupKey_;
    std::vector<MVoteGroupDto> groups_;
    std::size_t entryCount_ = 0, createdCount_ = 0;
    bool wasDraggedSinceAdding_ = false;
    int dragvalueCount_ = 0;  // frames at the list's end since the reader dragged it there
    float lastOffset_ = 0;
    Ref<Object> links_;  // to the top and to the vote's main screen; hidden while the list moves
    TaskHandle showLinksTask_;
};
