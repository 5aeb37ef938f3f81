// The author of a story changes it while a reader is in the middle of it.
#include <httplib.h>

#include "platform/files/files.h"
#include "sample/packer/package/pack.h"
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;

// Chapters 2 and 3 share a text file, and the special ending needs a love score of 9. List and one
// of the tests search this text for its first chapter, its closing brackets and the special
// ending's last field, so keep their spelling and spacing when changing it.
constexpr char kTitle[] = R"({"titles": [{
    "id": 7, "domain": "tea", "name": "Tea", "kana": "tea", "caption": "", "introduction": "",
    "released": "2026-12-25", "jacket": "room", "logo": "room",
    "background_colours": ["#000", "#000", "#000", "#000"],
    "character": {"name": "Ren"}, "cast": {"Ren": {"name": "Ren"}},
    "stories": [{"id": 701, "name": "Green tea", "detail": "", "message": "", "chapters": [
        {"id": 7011, "name": "1", "screenplay": "1.txt"},
        {"id": 7012, "name": "2", "screenplay": "2.txt"},
        {"id": 7013, "name": "Special", "screenplay": "2.txt", "love": 9}]}]}]})";
// The first question costs 2 or 3 hearts or nothing, the second 4 or nothing. Prices reports 2, 3,
// 4 for this text, because answers without a price aren't in the server's list.
constexpr char kFirstText[] = R"(# One
> place room
Tea?

* Yes -> cup ♥2
* With milk -> milk ♥3
* No -> cup
== cup
Well.

* Sugar -> sugar ♥4
* None -> end
== sugar
Sweet.
-> end
== milk
White.
== end
Night.
)";

class EditedStoryTest : public ReaderLife {
protected:
    // A scenario's number is its chapter's id plus 200000: chapter 7011 is scenario 207011. The
    // title above has no chapter 7014, so kThird exists only after a test has added it.
    static constexpr int kStory = 701, kFirst = 207011, kSecond = 207012, kSpecial = 207013, kThird = 207014;

    EditedStoryTest() : ReaderLife(Stories::Small) {
        Write("pictures/room.svg",
              R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8Z"/></svg>)");
        Write("tea/title.json", kTitle);
        Write("tea/1.txt", kFirstText);
        Write("tea/2.txt", "# Two\n> place room\nMorning.\n");
        Open();
        Change([](Sample::User& user) { Sample::SetBalance(user, Sample::Currency::Heart, {100, 0}); });
    }

    // The ASSERT macros need a function that returns void, and they leave that function alone:
    // after a failed write, the test is marked as failed but its caller continues.
    void Write(const std::filesystem::path& file, std::string_view text) const {
        ASSERT_FALSE(Files::Write(source_ / "stories" / file, text));
    }
    // Replaces the first match and keeps the result in first_, so the edits of a test add up. The
    // text to replace must therefore still exist after the earlier edits.
    void Edit(std::string_view from, std::string_view to) {
        const std::size_t at = first_.find(from);
        ASSERT_NE(at, first_.npos) << from;
        Write("tea/1.txt", first_.replace(at, from.size(), to));
    }
    // A mistake in a story fails the test but doesn't stop it. Tests that expect a mistake must
    // call PackStories themselves.
    void Pack() const {
        for (const auto& mistake : StoryPacker::PackStories(source_, options_.contentFolder))
            ADD_FAILURE() << mistake.ToString();
    }
    void StartServer() {
        StartServerAgain();
        BeginNewRun();
    }
    void Open() {
        Pack();
        StartServer();
    }

    // Writes the title's chapters: pairs of a chapter's id and the number of its text file.
    void List(const std::vector<std::pair<int, int>>& chapters, std::string_view offer) {
        // Begins with kTitle again, so an earlier list leaves no trace. The new chapters have no
        // love score, which makes 7013 an ordinary chapter here.
        std::string title = kTitle, list;
        for (const auto& [number, file] : chapters)
            list += fmt::format(R"({}{{"id": {}, "name": "{}", "screenplay": "{}.txt"}})",
                                list.empty() ? "" : ", ", number, number, file);
        // The brackets searched for close the chapters, the story, the stories, the title, the
        // titles and the whole object. Everything from the first chapter up to them is replaced.
        const std::size_t begin = title.find("{\"id\": 7011"), end = title.find("]}]}]}");
        title.replace(begin, end - begin, list);
        // Inserts before the last brace, so the offers stand beside the titles at the top level.
        title.insert(title.size() - 1, fmt::format(R"(, "offers": [{{"story": 701, {}}}])", offer));
        Write("tea/title.json", title);
    }
    void Publish(const std::vector<std::pair<int, int>>& chapters, std::string_view offer) {
        List(chapters, offer);
        Open();
    }

    // Starts the chapter. Returns the prices of its answers; 0 for an answer that the reader owns.
    std::vector<int> Prices() {
        EXPECT_TRUE(Begins(kFirst));
        // The reply is kept because Choose takes its questions from it. A test must call Prices
        // before Choose, and again after an edit if it wants to choose from the new text.
        start_ = Get(API_STORY_START, {{"scenario_id", kFirst}});
        std::vector<int> prices;
        for (const Json::Object& question : Records(start_, "scenario_choice_list"))
            for (const Json::Object& answer : Records(question, "choice_list"))
                prices.push_back(Number(answer, "is_exchange") == 1 ? 0 : Number(answer, "heart_number"));
        return prices;
    }
    // Chooses an answer by the numbers that the chapter's start has returned. Returns how much affection the
    // special ending still needs.
    int Choose(int question, int answer) {
        // Questions count from 0, but answers count from 1 and leave out those without a price.
        // Choose(1, 1) is thus the sugar of the second question.
        const Json::Object asked = Records(start_, "scenario_choice_list").at(question);
        const Json::Object reply =
            Get(API_STORY_PAIDSELECT_SELECTED, {{"gstory_id", kStory},
                                                {"scenario_id", std::to_string(kFirst)},
                                                {"sheet_id", asked.at("sheet_id")},
                                                {"choice_answer", answer},
                                                {"coupon_m_get_item_id", 0}});
        // An answer that the reader already owns must succeed, too; tests tell the two cases apart
        // by the hearts.
        EXPECT_EQ(Number(reply, "exchange_result"), 1);
        return Number(reply, "score");
    }

    int Hearts() const { return Sample::BalanceOf(server_->GetUser(id_), Sample::Currency::Heart).Total(); }

    std::filesystem::path source_ = Folder() / "sample";
    std::string first_ = kFirstText;
    Json::Object start_;
};

TEST_F(EditedStoryTest, PaidAnswersStayPaidAfterAnEdit) {
    ASSERT_EQ(Prices(), (std::vector{2, 3, 4}));
    Choose(0, 2);
    // Milk has given 3 and sugar gives 4, so 9 - 7 = 2 are still needed.
    ASSERT_EQ(Choose(1, 1), 2);
    const struct {
        const char *what, *from, *to;
    } edits[] = {{"lines above", "Tea?", "Rain.\n\nTea?"},
                 {"other words", "* Sugar", "* Two spoons"},
                 {"a question above", "Tea?\n", "Tea?\n\n* So -> so\n* Well -> so\n== so\nWarm.\n"}};
    for (const auto& [what, from, to] : edits) {
        Edit(from, to);
        Open();
        // Milk and sugar are owned now, and the first answer still costs 2. The third edit adds a
        // question whose answers are free. It must not appear in the list, or the next Choose(1,
        // 1) would pick from the wrong question.
        EXPECT_EQ(Prices(), (std::vector{2, 0, 0})) << what;
        const int hearts = Hearts();
        EXPECT_EQ(Choose(1, 1), 2) << "choosing an answer again doesn't raise the affection";
        EXPECT_EQ(Hearts(), hearts);
    }
}

// An answer raises the love score by its current price. If the score of the former price stayed, the reader
// might never reach the special ending.
TEST_F(EditedStoryTest, AfterAPriceIncreaseABoughtAnswerRaisesTheLoveScoreForFree) {
    // Called for the reply that it stores, not for the prices.
    Prices();
    ASSERT_EQ(Choose(1, 1), 5);
    Edit("sugar ♥4", "sugar ♥6");
    Open();
    const int hearts = Hearts();
    // The higher price isn't asked of a reader who owns the answer, but it counts for the score: 9
    // - 6 = 3 are missing, where 9 - 4 = 5 were before.
    EXPECT_EQ(Prices(), (std::vector{2, 3, 0}));
    EXPECT_EQ(Choose(1, 1), 3);
    EXPECT_EQ(Hearts(), hearts);
}

TEST_F(EditedStoryTest, EditingAStoryDoesNotChangeTheAnswerThatAReaderChooses) {
    ASSERT_EQ(Prices(), (std::vector{2, 3, 4}));
    Edit("* Yes", "* Yes, please -> please ♥9\n* Yes");
    Edit("== milk", "== please\n== milk");
    Open();
    const int hearts = Hearts();
    // There must be no call of Prices before this line: the reader still sees the questions from
    // before the edit. Answer 1 was the one for 2 hearts there, but is the one for 9 in the new
    // text. The reader has to pay 2 and get 2, which leaves 7.
    EXPECT_EQ(Choose(0, 1), 7);
    EXPECT_EQ(Hearts(), hearts - 2);
    EXPECT_EQ(Prices(), (std::vector{9, 0, 3, 4}));
}

TEST_F(EditedStoryTest, AChangedTextIsDownloadedAgain) {
    const auto next = [&] {
        Prices();
        return Text(In(start_, "following_next_script_id"), "1");
    };
    const std::string before = next();
    // Packing the same text again must give the same name, or the app would load every script
    // again after a restart.
    Open();
    EXPECT_EQ(next(), before);
    Write("tea/2.txt", "# Two\n> place room\nNoon.\n");
    Open();
    EXPECT_NE(next(), before);
    // An app that only has the file's former name gets the current text, too.
    const std::string file = "/contents/tea/gstory/701/scripts/";
    httplib::Client client(server_->Address());
    const auto former = client.Get(file + before + ".bytes"), today = client.Get(file + next() + ".bytes");
    // A request that fails has no response to read, so this has to stop the test before the bodies
    // are compared.
    ASSERT_TRUE(former && today);
    EXPECT_EQ(former->body, today->body);
    // Two empty replies would also be equal.
    EXPECT_FALSE(today->body.empty());
}

TEST_F(EditedStoryTest, TheAppKeepsCachedPicturesUntilThePicturesAreEdited) {
    const auto address = [this] {
        const Json::Object reply = Get(API_GET_COMMON_USER, {{"country_code", "JP"},
                                                             {"language_code", "ja"},
                                                             {"device_time", ""},
                                                             {"connection_type", 1},
                                                             {"push_notification_setting_flag", "1"}});
        return Text(In(In(reply, "config_data"), "other"), "src_domain");
    };
    const std::string before = address();
    Open();
    EXPECT_EQ(address(), before);
    Write("pictures/room.svg",
          R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V4Z"/></svg>)");
    // Only the shape in the picture has changed, and the address that the app uses for pictures
    // has to change with it.
    Open();
    EXPECT_NE(address(), before);
}

TEST_F(EditedStoryTest, AReaderContinuesAtTheSameChapterAfterAnEdit) {
    const auto publish = [this](std::initializer_list<int> numbers) {
        std::vector<std::pair<int, int>> chapters;
        for (const int number : numbers) chapters.emplace_back(number, number == 7011 ? 1 : 2);
        Publish(chapters, R"("wait_minutes": 60)");
    };
    // Scenario 0 leaves the choice of the chapter to the server.
    const auto next = [this] {
        return Number(Get(API_GET_SCRIPT,
                          {{"scenario_id", 0}, {"gstory_id", kStory}, {"title_id", 7}, {"chapter_id", 0}}),
                      "scenario_id");
    };
    publish({7011, 7012, 7013, 7014});
    // Each publish starts the server again, so the clock is set anew after it. The wait of 60
    // minutes counts from the reading at 10:00: the second chapter is closed at 10:30 and opens at
    // 11:00.
    server_->SetNow(Dates::Parse("2026-12-26 10:00:00").value());
    ASSERT_TRUE(Read(kStory, kFirst));
    publish({7015, 7011, 7012, 7013, 7014});
    server_->SetNow(Dates::Parse("2026-12-26 10:30:00").value());
    EXPECT_TRUE(Begins(kFirst)) << "an open chapter stays open if another is inserted before it";
    EXPECT_FALSE(Begins(kSecond));
    server_->SetNow(Dates::Parse("2026-12-26 11:00:00").value());
    ASSERT_TRUE(Begins(kSecond));
    Get(API_STORY_START, {{"scenario_id", kSecond}});
    EXPECT_EQ(next(), kSecond);
    // Removes the chapter that the reader has just started. The server must go on to 7013, neither
    // back to the unread 7015 at the front nor to the start.
    publish({7015, 7011, 7013, 7014});
    server_->SetNow(Dates::Parse("2026-12-26 11:00:00").value());
    EXPECT_EQ(next(), 207013) << "the reader continues after the removed chapter";
}

// The edit inserts a chapter, renames files and rebuilds the content.
TEST_F(EditedStoryTest, ABoughtChapterStaysBoughtAfterAnEdit) {
    constexpr char kPrice[] = R"("chapter_point": 20, "free": 1)";
    Publish({{7011, 1}, {7012, 2}}, kPrice);
    EXPECT_FALSE(Begins(kSecond));
    // The purchase is stored under the chapter's id. Below, 7012 moves to third place and gets
    // another file, while 7013 takes its old place and file, so neither of these may decide who
    // owns what.
    Change([](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Chapter, 7012); });
    Write("tea/3.txt", "# Two\n> place room\nMorning.\n");
    Write("tea/2.txt", "# Between\n> place room\nNoon.\n");
    std::filesystem::remove_all(options_.contentFolder);
    // The file beside the folder must go as well, so that nothing of the former packing is left to
    // build on.
    std::filesystem::remove(options_.contentFolder.string() + ".sums");
    Publish({{7011, 1}, {7013, 2}, {7012, 3}}, kPrice);
    EXPECT_TRUE(Begins(kSecond));
    EXPECT_FALSE(Begins(207013)) << "an inserted chapter isn't bought";
}

// The server still starts, with the content that was packed before.
TEST_F(EditedStoryTest, AChapterWithAMistakeInItsScriptIsNotSold) {
    constexpr char kPrice[] = R"("chapter_point": 20, "free": 1)";
    // A chapter's item number is 2000000 plus its id, so 7012 is item 2007012. An empty reply
    // means that the item isn't for sale.
    const auto isSold = [this](int chapter) {
        return !Get(API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", 2'000'000 + chapter}}).empty();
    };
    Publish({{7011, 1}, {7012, 2}}, kPrice);
    Write("tea/3.txt", "# Three\n> plaice room\nNight.\n");
    List({{7011, 1}, {7012, 2}, {7014, 3}}, kPrice);
    // The misspelt command in the new chapter is the one mistake expected here. Publish would
    // report it as a failure of the test.
    EXPECT_EQ(StoryPacker::PackStories(source_, options_.contentFolder).size(), 1u);
    StartServer();
    EXPECT_TRUE(isSold(7012));
    EXPECT_FALSE(isSold(7014));
    Write("tea/3.txt", "# Three\n> place room\nNight.\n");
    Open();
    EXPECT_TRUE(isSold(7014));
}

// The content lacks two stories: 702, which is on sale, and 201, which readers get for a purchase from the
// passport service.
TEST_F(EditedStoryTest, AStoryThatTheServerLacksIsNeitherSoldNorGivenAway) {
    Write("sale.json", R"({"offers": [{"story": 702, "point": 10, "before": 20}],
                           "sale": {"story": 702, "days": 1, "hours": 1, "picture": "", "older_picture": ""}})");
    Open();
    for (const char* setting : {"credited", "credited_items"}) server_->Set(setting, 1);
    const Json::Object credited = In(In(Get(API_RESUME_CHECK), "common_user_data"), "result_outer_purchase");
    // These are the points that come with the purchase. Nothing is added for story 201, unlike for
    // a reader who already owns it.
    EXPECT_EQ(Number(credited, "point"), 300);
    EXPECT_FALSE(Get(API_USER_TIME_SALE).contains("time_sale_data"));
}

TEST_F(EditedStoryTest, ANewChapterIsOfferedEvenIfTheSpecialEndingWasRead) {
    ASSERT_TRUE(Read(kStory, kFirst) && Read(kStory, kSecond));
    // Sets the score that the special ending needs without buying any answers.
    Change([](Sample::User& user) { Sample::StatePart(user, "love")[std::to_string(kStory)] = 9; });
    ASSERT_TRUE(Read(kStory, kSpecial));
    std::string title = kTitle;
    const std::string_view last = "\"love\": 9}";
    // Puts the new chapter behind the special ending, so the server has to look past a chapter
    // that has been read to find it.
    title.insert(title.find(last) + last.size(), R"(, {"id": 7014, "name": "3", "screenplay": "1.txt"})");
    Write("tea/title.json", title);
    Open();
    const Json::Object start =
        Get(API_GET_SCRIPT, {{"scenario_id", 0}, {"gstory_id", kStory}, {"title_id", 7}, {"chapter_id", 0}});
    EXPECT_EQ(Number(start, "scenario_id"), kThird) << "the new chapter comes next";
}

}  // namespace
