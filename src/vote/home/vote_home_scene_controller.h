// The main screen of a vote: news, buttons to vote, and the characters that the reader has voted for.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "vote/data/vote_home_dao.h"

class VoteHomeSceneController : public Component {
public:
    void TapVoteOfficeButton();
    void TapVoteRankingButton();
    void TapTicketExchangeButton();
    void TapTicketHistoryButton();
    void TapVoteHistoryButton();
    void TapMoreNews();
    void TapMoreCharas();

    Ref<Table> contentsTable;
    Ref<Widget> background;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;

private:
    Task<> StartTask();
    void SetVoteHomeLayout();
    void CreateAnnounce();  // shows the banners
    void CreateNews();
    void CreateVoteButton();
    void CreateHelpButton();
    void CreateVoteHistory();

    Task<> ShowOpeningMessages();  // shows messages and explanations after the screen has opened
    Task<> ShowTutorial(int type, std::string page);
    Task<> AnnounceNewTickets();  // says how many tickets this visit has given
    Task<> UpdateTicketNumber();
    void ShowTicketNumber();

    int VoteId() const { return voteHome->vote->mVoteId; }
    VoteStatus Status() const { return voteHome->vote->activeStatusId; }
    // A part of the screen, such as "News".
    Object& Block(std::string_view name) const { return *contentsTable->Host().Child(name); }
};
