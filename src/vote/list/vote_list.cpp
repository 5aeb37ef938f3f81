/*
 * Shows the characters of a vote in portions and remembers the chosen tab and group. The owner
 * sets fillEntry, calls Restore and then SetGroups, which checks the restored group against the
 * existing ones, and finally Show with the number of entries. A new tab or group is stored and
 * fires chosen, whereupon the owner calls Show again. createdCount_ and entryCount_ record how far
 * the list is filled; OnUpdate starts ReadMore when the reader has dragged to the end and stayed
 * there. It also hides the links while the offset changes.
 */
#include "vote/list/vote_list.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/flow.h"
#include "platform/ui/tween.h"
#include "shell/calls/call_overlay.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/tab_look.h"

using namespace Tacet::TcPermanentData;

namespace {

constexpr float kMorePause = 0.5f;  // seconds for which the loading overlay is shown
constexpr float kRest = 0.4f;       // seconds after the list has stopped until the links appear again
constexpr float kFade = 0.3f;       // seconds
// Layout units. The link to the top scrolls smoothly over at most this distance. From farther away, the list
// first jumps.
constexpr float kLongestGlide = 900;

// Also deletes the sort and title choices of the office, not just the list's own. The new ID is
// stored last, so a run that is cut short is repeated next time.
void ForgetOtherEvent() {
    using namespace PrefsDataKey;
    const std::string event = std::to_string(SessionData::Get<int>(SessionDataKey::VOTE_ID));
    if (GetData(VOTE_ID) == event) return;
    for (const char* key :
         {VOTEOFFICE_SELECT_MENU_SORT_MULTI, VOTEOFFICE_SELECT_MENU_SORT_GROUP, VOTEOFFICE_SELECT_GROUP_SORT,
          VOTEOFFICE_POPUP_TITLE_SORT_MULTI, VOTEOFFICE_POPUP_TITLE_SORT_GROUP, VOTERANKING_SELECT_TAB,
          VOTERANKING_SELECT_GROUP_SORT})
        Delete(key);
    SetData(VOTE_ID, event);
}

}  // namespace

void VoteList::OnCreate() {
    Get<ScrollView>()->dragStarted.Add(this, [this] {
        // The count restarts only with the first drag since entries were added. Further drags
        // leave it as it is, so they do not prolong the wait.
        if (!std::exchange(wasDraggedSinceAdding_, true)) dragvalueCount_ = 0;
    });
}

// The link to the top appears only after the reader has scrolled.
void VoteList::OnStart() {
    links_ = Object::Find("Links");
    links_->Child("TopLinkButton")->SetShown(false);
}

void VoteList::Restore(std::string tabKey, std::string groupKey) {
    ForgetOtherEvent();
    tabKey_ = std::move(tabKey);
    groupKey_ = std::move(groupKey);
    // An empty tab key means that the tab is not remembered. Then, or if anything but the number
    // of GROUP is stored, the list keeps the tab it has, at first MULTI.
    if (!tabKey_.empty() && GetData(tabKey_) == std::to_string(GROUP)) tab_ = GROUP;
    // A missing or unreadable number becomes 0, which SetGroups replaces if no group has that key.
    group_ = ParseNumber<int>(GetData(groupKey_)).value_or(0);
}

// If the chosen group no longer exists, chooses the first one.
void VoteList::SetGroups(const std::vector<MVoteGroupDto>& groups) {
    groups_ = groups;
    const bool isThere = std::ranges::count(groups_, group_, &MVoteGroupDto::key) > 0;
    // With the groups 3 and 5, a stored 9 becomes 3, while a stored 5 stays. This correction is
    // neither stored nor announced through chosen; the owner calls Show itself.
    if (!isThere) group_ = groups_.empty() ? 0 : groups_.front().key;
    // Without groups the tabs are hidden, so the reader could not leave the group tab.
    if (groups_.empty()) tab_ = MULTI;
    auto* flow = Host().First<Flow>();
    for (const MVoteGroupDto& group : groups_) {
        Object& button = *flow->Host().First<Template>()->Make(&flow->Host());
        // ShowChoice finds the button again by this name, so both must form it from the key in the
        // same way.
        button.SetName(std::to_string(group.key));
        button.Get<LabelButton>()->SetText(group.groupName);
        button.Get<Button>()->tap.Add([this, group] { OnTapGroup(group); });
    }
    flow->Reposition();
    ShowChoice();
}

void VoteList::ShowChoice() const {
    Object& tabs = *Host().Child("ContentsTable/Tabs");
    tabs.SetShown(!groups_.empty());
    SetTabActive(*tabs.Child("Multi"), tab_ == MULTI);
    SetTabActive(*tabs.Child("Group"), tab_ == GROUP);
    Object& choice = *Host().Child("ContentsTable/GroupSort");
    choice.SetShown(tab_ == GROUP);
    for (const MVoteGroupDto& group : groups_) {
        // The loop visits the other groups too, because the button chosen before must lose its
        // mark.
        const bool isChosen = group.key == group_;
        Host()
            .First<Flow>()
            ->Host()
            .Child(std::to_string(group.key))
            ->Get<LabelButton>()
            ->SetChosen(isChosen);
        if (!isChosen) continue;
        SetText(choice, "NameLabel", group.details);
        SetText(choice, "DescriptionLabel", group.description);
    }
    choice.Get<Table>()->Reposition();
}

void VoteList::ChooseTab(int tab) {
    // The exchange returns the old tab, so a tap on the current one neither stores anything nor
    // fills the list again.
    if (std::exchange(tab_, tab) == tab) return;
    if (!tabKey_.empty()) SetData(tabKey_, std::to_string(tab));
    ShowChoice();
    // Fired last, so that listeners which call Group() already get the new choice.
    chosen.Fire();
}

void VoteList::OnTapGroup(const MVoteGroupDto& group) {
    if (std::exchange(group_, group.key) == group.key) return;
    SetData(groupKey_, std::to_string(group.key));
    ShowChoice();
    chosen.Fire();
}

void VoteList::Show(std::size_t count) {
    entries->Host().DestroyChildren();
    entryCount_ = count;
    // Must be reset before CreateEntries, which continues from this place.
    createdCount_ = 0;
    CreateEntries(tab_ == GROUP ? initialGroupCount : initialCount);
    Get<ScrollView>()->ResetPosition();
}

void VoteList::CreateEntries(std::size_t count) {
    const auto* entry = Host().Child("EntryBase")->Get<Template>();
    // The end is computed once, before createdCount_ rises. With 250 entries and portions of 100,
    // the calls stop at 100, 200 and min(300, 250) = 250.
    for (const std::size_t end = std::min(createdCount_ + count, entryCount_); createdCount_ < end;
         ++createdCount_)
        fillEntry(*entry->Make(&entries->Host()), createdCount_);
    entries->Reposition();
    // The outer table follows the inner arrangement, whose size has just changed.
    Host().Child("ContentsTable")->Get<Table>()->Reposition();
}

void VoteList::HideLinksWhileMoving() {
    const float offset = Get<ScrollView>()->Offset();
    if (std::exchange(lastOffset_, offset) == offset) return;
    // Stopping the earlier task restarts the pause with each movement, so the links return 0.4
    // seconds after the last one.
    showLinksTask_.Stop();
    links_->SetShown(false);
    showLinksTask_ = Start(ShowLinks());
}

Task<> VoteList::ShowLinks() {
    co_await Seconds{kRest};
    links_->SetShown(true);
    // Undoes the hiding in OnStart. It happens here because this task starts only after the offset
    // has changed.
    links_->Child("TopLinkButton")->SetShown(true);
    TweenAlpha::Begin(*links_, 0, 1, {.duration = kFade});
}

void VoteList::OnUpdate() {
    HideLinksWhileMoving();
    const auto* list = Get<ScrollView>();
    // Frames away from the end are not counted, but they do not reset the count either.
    if (!wasDraggedSinceAdding_ || list->Offset() < list->MaxOffset()) return;
    // The count is raised before the comparison, so with a delay of 20 the 21st frame at the end
    // gets past this line.
    if (++dragvalueCount_ <= ScrollMoreReadDelay) return;
    // Without this, ReadMore would start again in each following frame at the end. The next
    // portion needs a new drag.
    wasDraggedSinceAdding_ = false;
    if (createdCount_ < entryCount_) Start(ReadMore());
}

Task<> VoteList::ReadMore() {
    CallOverlay overlay;  // a local variable, so that it also closes if the reader leaves the screen
    overlay.Show();
    co_await Seconds{kMorePause};
    CreateEntries(tab_ == GROUP ? addedGroupCount : addedCount);
}

void VoteList::OnTopLinkButton() {
    auto* list = Get<ScrollView>();
    // From an offset of 5000 the list jumps to 900 and glides from there; from 300 it stays where
    // it is and glides the whole way.
    list->MoveTo(std::min(list->Offset(), kLongestGlide));
    list->GlideTo(0);
}

void VoteList::OnBackLinkButton() { CommonSceneManager::Go(SceneName::VoteHomeScene); }

// The four counts are registered as fields under shorter names, such as "first" for initialCount.
static const auto type = ComponentType<VoteList>("VoteList")
                             .Field("entries", &VoteList::entries)
                             .Field("first", &VoteList::initialCount)
                             .Field("firstOfGroup", &VoteList::initialGroupCount)
                             .Field("more", &VoteList::addedCount)
                             .Field("moreOfGroup", &VoteList::addedGroupCount)
                             .Method("OnMultiTab", &VoteList::OnMultiTab)
                             .Method("OnGroupTab", &VoteList::OnGroupTab)
                             .Method("OnTopLinkButton", &VoteList::OnTopLinkButton)
                             .Method("OnBackLinkButton", &VoteList::OnBackLinkButton);
