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

    Ref<Table> contentsTable;  // contains all parts of the screen
    Ref<Widget> background;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }
    void OnUpdate() override;

private:
    Task<> StartTask();        // runs when the screen opens: loads and shows the vote
    void SetVoteHomeLayout();  // fills all parts of the screen
    void CreateAnnounce();     // shows the banners
    void CreateNews();
    void CreateVoteButton();   // shows the buttons for voting, the tickets and the ranking
    void CreateHelpButton();   // shows links to pages that explain the vote
    void CreateVoteHistory();  // shows the characters that the reader has voted for lately

    Task<> ShowOpeningMessages();  // shows messages and explanations after the screen has opened
    // Opens a page that explains the vote, unless the reader has seen it. `type`: its number on the server.
    Task<> ShowTutorial(int type, std::string page);
    Task<> AnnounceNewTickets();  // says how many tickets this visit has given
    Task<> UpdateTicketNumber();  // loads the number of the reader's tickets, and shows it
    void ShowTicketNumber();

    int VoteId() const { return voteHome->vote->mVoteId; }
    VoteStatus Status() const { return voteHome->vote->activeStatusId; }
    // A part of the screen, such as "News".
    Object& Block(std::string_view name) const { return *contentsTable->Host().Child(name); }
};
