// The "office" of a vote: a list of all characters, in which the reader chooses one to vote for.
#pragma once

#include "vote/list/vote_list.h"

class PullDown;

class VoteOfficeSceneController : public Component {
public:
    // RELEASE: oldest first; NEWARRIVAL: newest first; TITLE: filtered by title.
    enum SORT { RELEASE, NEWARRIVAL, TITLE };

    void OnHowToButton();  // opens a web page that explains how to vote
    void OnChooseSort();   // the reader has chosen a sort order

    Ref<VoteList> list;
    Ref<PullDown> sort;  // drop-down list of the sort orders

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();             // runs when the screen opens: loads and shows the characters
    Task<bool> Load();              // loads the characters; false if that failed
    const char* SortKey() const;    // key under which the tab's sort order is stored
    const char* FilterKey() const;  // key under which the tab's filter is stored
    std::vector<MVoteTitleDto> TitlesOfTab() const;  // titles that the filter offers
    int CurrentSort() const;                         // sort order of the current tab
    void SetData();                                  // shows the sort order and the list
    void SetCharaList();                             // filters and sorts the current tab's characters
    void CreateCharaButton(Object& button, const VoteInfoListDto& chara);
    Task<> ShowVotePopup(int charaId, int groupId);

    std::optional<VoteActiveStatusDto> voteStatus_;  // the vote's ID and status; empty if it is over
    std::vector<VoteInfoListDto> charas_;            // all characters of the vote
    std::vector<MVoteGroupDto> groups_;
    std::vector<MVoteTitleDto> titles_;                  // all series of stories, for the filter
    std::vector<const VoteInfoListDto*> sortCharaList_;  // the current tab's characters, filtered and sorted
};
