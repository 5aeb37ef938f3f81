// The vote for the stories' characters: candidates, votes and ranking. A new vote begins every 30 days from
// the reader's first day, and unused tickets stay valid.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample::Election {

// A category of the vote, with a ranking of its own.
struct Group : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name"), heading = Needed("heading"), description = Needed("description");
};
struct Candidate : Json::Record {
    int id = Needed("id"), titleId = Needed("title");
    // date: the app sorts the candidates by it.
    std::string name = Needed("name"), picture = Needed("picture"), date = Needed("date");
    std::vector<int> groups = Needed("groups");
    int votes = Needed("votes");            // votes of all other readers
    std::string thanks = Needed("thanks");  // message to readers who voted for the candidate
};
struct Banner : Json::Record {
    std::string picture = Needed("picture"), data = Needed("data");
    int action = Needed("action");  // the app's number for what a tap opens; `data` has the details
};
// A notice about the vote. `page`: address of the web page with its text.
struct News : Json::Record {
    std::string date = Needed("date"), title = Needed("title"), page = Needed("page");
};
// A picture that opens a help page when it is tapped.
struct Help : Json::Record {
    std::string picture = Needed("picture"), page = Needed("page");
};
// Pictures of the vote: the button for voting, and the header of the popup that exchanges hearts for tickets.
struct Images : Json::Record {
    std::string voteButton = Needed("button"), exchangeHeader = Needed("exchange");
};
struct Vote : Json::Record {
    // status: 0 over, 1 open, 2 open without the ranking, 3 only the ranking, 4 closed.
    int id = Needed("id"), status = Needed("status"), ticketsPerHeart = Needed("rate"),
        votesPerTicket = Needed("fever");
    // backgroundColour: of the vote's home screen.
    std::string name = Needed("name"), backgroundColour = Needed("background"), ticketName = Needed("ticket");
    // noVotesMessage: for readers who haven't voted yet; historyName: what past votes are called.
    std::string noVotesMessage = Needed("message"), explanation = Needed("explanation"),
                historyName = Needed("history");
    std::string votingVerb = Needed("verb"), confirmQuestion = Needed("confirm");
    std::vector<int> ticketAmounts = Needed("amounts");  // numbers of tickets to choose from
    std::vector<Group> groups = Needed("groups");
    std::vector<Candidate> candidates = Needed("characters");
    std::vector<Banner> banners = Needed("banners");
    std::vector<News> news = Needed("news");
    std::vector<Help> help = Needed("help");
    Images images = Needed("images");

    static constexpr int kOnlyRanking = 3;
    bool IsOpen() const { return status == 1 || status == 2; }
};

Vote ReadVote(const Request& request);     // the vote, with its current status
DateTime LastDay(const Request& request);  // the last day on which readers can vote

// Returns a number that is saved for this reader. The key "tickets" has their tickets, which stay valid for
// the next vote.
int SavedNumber(const Request& request, std::string_view key, int otherwise = 0);
// The key of what is saved about one character or tutorial. With "group", it is the group in which the reader
// last voted for the character.
std::string SavedNumberKey(const char* what, int chara, int group = 0);

void AddVotes(Request& request, int chara, int group, int count);
// The candidate's votes in a group. Group 0 stands for all characters. Votes and rankings only change at each
// full hour. `hoursAgo`: returns what they were this many hours ago.
int VotesOf(const Request& request, const Candidate& each, int group, int hoursAgo = 0);
std::vector<Candidate> RankedCandidates(const Request& request, const Vote& vote, int group,
                                        int hoursAgo = 0);
// The character's rank, counted from 1.
int RankOf(const Request& request, const Vote& vote, int chara, int group, int hoursAgo = 0);

}  // namespace Sample::Election
