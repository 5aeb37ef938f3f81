// The vote for the characters of the stories: who stands for election, and who leads. It begins anew every 30
// days, counted from the reader's first one, and tickets stay.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample::Election {

struct Group : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name"), heading = Needed("heading"), description = Needed("description");
};
struct Candidate : Json::Record {
    int id = Needed("id"), title = Needed("title");
    std::string name = Needed("name"), picture = Needed("picture"), date = Needed("date");
    std::vector<int> groups = Needed("groups");
    int votes = Needed("votes");  // of all other readers
    std::string thanks = Needed("thanks");
};
struct Banner : Json::Record {
    std::string picture = Needed("picture"), data = Needed("data");
    int action = Needed("action");
};
struct News : Json::Record {
    std::string date = Needed("date"), title = Needed("title"), page = Needed("page");
};
struct Help : Json::Record {
    std::string picture = Needed("picture"), page = Needed("page");
};
// The other buttons of the vote's home look as usual.
struct Images : Json::Record {
    std::string button = Needed("button"), exchange = Needed("exchange");
};
struct Vote : Json::Record {
    int id = Needed("id"), status = Needed("status"), rate = Needed("rate"), fever = Needed("fever");
    std::string name = Needed("name"), background = Needed("background"), ticket = Needed("ticket");
    std::string message = Needed("message"), explanation = Needed("explanation"), history = Needed("history");
    std::string verb = Needed("verb"), confirm = Needed("confirm");
    std::vector<int> amounts = Needed("amounts");
    std::vector<Group> groups = Needed("groups");
    std::vector<Candidate> characters = Needed("characters");
    std::vector<Banner> banners = Needed("banners");
    std::vector<News> news = Needed("news");
    std::vector<Help> help = Needed("help");
    Images images = Needed("images");

    static constexpr int kOnlyRanking = 3;
    bool IsOpen() const { return status == 1 || status == 2; }
};

Vote Read(const Request& request);
DateTime LastDay(const Request& request);  // to vote

// What the reader has: "tickets", and by character the "votes" of each hour, the last "group", and the
// "order" of votes.
int NumberIn(const Request& request, std::string_view key, int otherwise = 0);
std::string Key(const char* what, int chara, int group = 0);

void AddVotes(Request& request, int chara, int group, int count);
// The ranking is made anew with each full hour: the last one, or one of so many hours before.
int VotesOf(const Request& request, const Candidate& each, int group, int hoursAgo = 0);
std::vector<Candidate> Ranked(const Request& request, const Vote& vote, int group,
                              int hoursAgo = 0);                                               // 0: among all
int RankOf(const Request& request, const Vote& vote, int chara, int group, int hoursAgo = 0);  // from 1

}  // namespace Sample::Election
