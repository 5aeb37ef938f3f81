// The ranking of a vote: all characters, or those of a group. Readers can vote from here, too.
#pragma once

#include "vote/list/vote_list.h"
#include "vote/ranking/vote_ranking_dao.h"

class VoteRankingSceneController : public Component {
public:
    Ref<VoteList> list;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    void SetData() { list->Show(voteRanking->Of(list->Group()).size()); }
    void CreateRankingBase(Object& row, const VoteCharaRankingDto& entry);
    Task<> ShowVotePopup(int charaId, int groupId);

    TaskHandle opening_;
};
