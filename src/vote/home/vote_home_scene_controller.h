// The main screen of a vote: news, buttons to vote, and the characters that the reader has voted for.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "vote/data/vote_home_dao.h"

class VoteHomeSceneController : public Component {
public:
    void TapVoteOfficeButton();  // opens the list of characters to vote for
    void TapVoteRankingButton();
    void TapTicketExchangeButton();  // opens the popup that exchanges hearts for tickets
    void TapTicketHistoryButton();   // opens a web page with the reader's tickets so far
    void TapVoteHistoryButton();     // opens a web page with the reader's votes so far
    void TapMoreNews();              // opens a web page with all news
    void TapMoreCharas();            // opens the thank-you comments of all characters

    Ref<Table> contentsTable;
    Ref<Widget> background;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;

private:
    Task<> StartTask();
    void SetVoteHomeLayout();
    void CreateAnnounce();
    void CreateNews();
    void CreateVoteButton();
    void CreateHelpButton();
    void CreateVoteHistory();

    Task<> ShowOpeningMessages();
    Task<> ShowTutorial(int type, std::string page);
    Task<> AnnounceNewTickets();
    Task<> UpdateTicketNumber();
    void ShowTicketNumber();

    int VoteId() const { return voteHome->vote->mVoteId; }
    VoteStatus Status() const { return voteHome->vote->activeStatusId; }
    Object& Block(std::string_view name) const { return *contentsTable->Host().Child(name); }
};
