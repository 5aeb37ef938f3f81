// The characters of a vote, all of them or those of a group. The office and the ranking are such lists. The
// first entries are there at once; more come when the reader rests at the end after a drag.
//
//     list->fill = [this](Object& entry, std::size_t place) { … };
//     list->chosen.Add(this, [this] { list->Show(CountOf(list->Group())); });
//     list->SetGroups(groups);
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "vote/data/vote_records.h"

class VoteList : public Component {
public:
    enum TAB { MULTI = 1, GROUP = 2 };

    Event<> chosen;  // another tab, or another group
    std::function<void(Object& entry, std::size_t place)> fill;

    // Under these keys the device keeps the choices; those of another event are forgotten.
    void Restore(std::string tabKey, std::string groupKey);
    void SetGroups(const std::vector<MVoteGroupDto>& groups);
    int Group() const { return tab_ == GROUP ? group_ : 0; }  // 0: all characters

    void Show(std::size_t count);

    void OnMultiTab() { Choose(MULTI); }
    void OnGroupTab() { Choose(GROUP); }
    void OnTopLinkButton();
    void OnBackLinkButton();

    // For the tab of all, and for a group.
    std::size_t first = 100, firstOfGroup = 30, more = 100, moreOfGroup = 20;
    Ref<Arrangement> entries;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static constexpr int ScrollMoreReadDelay = 20;  // frames

    void Choose(int tab);
    void OnTapGroup(const MVoteGroupDto& group);
    void ShowChoice() const;
    void Make(std::size_t count);
    Task<> ReadMore();
    void FollowMovement();
    Task<> BringLinks();

    int tab_ = MULTI, group_ = 0;
    std::string tabKey_, groupKey_;
    std::vector<MVoteGroupDto> groups_;
    std::size_t count_ = 0, made_ = 0;
    bool mayReadMore_ = false;  // since the reader has moved the list
    int dragvalueCount_ = 0;    // frames at its end
    float offset_ = 0;          // of the list, at the last frame
    Ref<Object> links_;         // ways out, which give way while the list moves
    TaskHandle bringing_;
};
