// The "office" of a vote: a list of all characters, in which the reader chooses one to vote for.
#pragma once

#include "vote/list/vote_list.h"

class PullDown;

class VoteOfficeSceneController : public Component {
public:
    // RELEASE: oldest first; NEWARRIVAL: newest first; TITLE: filtered by title.
    enum SORT { RELEASE, NEWARRIVAL, TITLE };

    void OnHowToButton();  // opens a web page that explains how to vote
    void OnChooseSort();

    Ref<VoteList> list;
    Ref<PullDown> sort;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    Task<bool> Load();
    const char* SortKey() const;
    const char* FilterKey() const;
    std::vector<MVoteTitleDto> TitlesOfTab() const;
    int CurrentSort() const;
    void SetData();
    void SetCharaList();
    void CreateCharaButton(Object& button, const VoteInfoListDto& chara);
    Task<> ShowVotePopup(int charaId, int groupId);

    std::optional<VoteActiveStatusDto> voteStatus_;  // empty if the vote is over
    std::vector<VoteInfoListDto> charas_;
    std::vector<MVoteGroupDto> groups_;
    std::vector<MVoteTitleDto> titles_;
    std::vector<const VoteInfoListDto*> sortCharaList_;
};
