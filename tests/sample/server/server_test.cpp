/*
 * Calls a running server and checks its replies, and checks the sample content for gaps that a
 * reader would notice. Well-formed calls go through Ask, partly by way of AskForStory and Read,
 * while tests of files and malformed requests use their own HTTP client to control each byte. The
 * content tests load a Catalogue from SAMPLE_CONTENT and send no calls. Where a test provokes a
 * complaint, it collects it with TakeWarnings and compares the text, so changing the wording of a
 * warning can break tests here.
 */
#include <gmock/gmock.h>
#include <httplib.h>

#include "core/net/cairn_config.h"
#include "core/net/crypt.h"
#include "sample/records/event.h"
#include "sample/server/catalogue.h"
#include "sample/server/stories/room.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/sample/server/server_calls.h"

namespace {

using Tacet::ApiResponseInfo;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

// Escapes each byte that isn't a letter or digit, so "a+b" becomes "a%2Bb". This matters for
// Base64, because a bare plus sign in a form means a space. The bytes are unsigned because
// std::isalnum isn't defined for negative values.
std::string Escape(std::string_view text) {
    std::string escaped;
    for (const unsigned char letter : text)
        escaped +=
            std::isalnum(letter) ? std::string(1, static_cast<char>(letter)) : fmt::format("%{:02X}", letter);
    return escaped;
}

class SampleServerTest : public ServerCalls {
protected:
    ApiResponseInfo AskForStory() {
        return Ask(CairnConfig::API_STORY_DETAIL, {{"gstory_id", 101}, {"reward_chapter_appli_flag", 1}});
    }
    // Starts and ends the chapter, because the end is what counts as progress in the tests below.
    // Only the reply to the end is returned.
    ApiResponseInfo Read(int scenario) {
        Ask(CairnConfig::API_STORY_START, {{"scenario_id", scenario}});
        return Ask(CairnConfig::API_STORY_END, {{"gstory_id", "101"},
                                                {"scenario_id", scenario},
                                                {"title_id", 1},
                                                {"reward_chapter_appli_flag", 1}});
    }
    // The result refers into `reply` and is valid only as long as it. Passing a temporary reply is
    // fine if the result is used within the same statement.
    const Json::Object& Data(const ApiResponseInfo& reply) const { return reply.data->get_object(); }
};

// Reads the replies as the app does.
TEST_F(SampleServerTest, ServesAStoryFromStartToEnd) {
    BecomeUser();
    // Fills the DAOs that the next lines read, so it has to come before them.
    EXPECT_FALSE(MasterDao::CheckCommonMasterData(*Ask(CairnConfig::API_GET_MASTER_CHECK).data));
    EXPECT_EQ(MasterDao::MTitleDao()->GetDtoList().size(), 2u);
    const auto story = MasterDao::MGstoryDao()->GetDto(101);
    ASSERT_TRUE(story);
    const ApiResponseInfo user =
        Ask(CairnConfig::API_GET_COMMON_USER, {{"country_code", "JP"},
                                               {"language_code", "ja"},
                                               {"device_time", ""},
                                               {"connection_type", 1},
                                               {"push_notification_setting_flag", "1"}});
    MasterDao::CheckConfigData(*user.data);
    UserDao::CheckCommonUserData(*user.data);
    EXPECT_THAT(story->ImgUrl(), StartsWith(server_->Address()));
    EXPECT_THAT(story->ImgUrl(), EndsWith("/contents/bridge/gstory/101/cover.png?ct=2"));
    EXPECT_FALSE(User().GetDtoTutorialDisplay(1, 0));

    // Scenario 0 together with a story leaves the choice of the chapter to the server. The same
    // request gives script 301011 at first, and 301012 once chapter 201011 has been read.
    const Json::Object whole{{"scenario_id", 0}, {"gstory_id", 101}, {"title_id", 0}, {"chapter_id", 0}};
    EXPECT_EQ(Data(Ask(CairnConfig::API_GET_SCRIPT, whole)).at("script_id"), 301011);
    EXPECT_EQ(Data(Ask(CairnConfig::API_STORY_START, {{"scenario_id", 201011}})).at("chapter_id"), 1011);
    const auto end = Read(201011);
    // This field is text, while `script_id` is a number. Comparing JSON values also compares their
    // types, so the quotation marks matter.
    EXPECT_EQ(Data(end).at("next_script_id"), "301012");

    // After a restart, the server still knows which chapters were read.
    StartServerAgain();
    const auto detail = AskForStory();
    EXPECT_EQ(Data(detail).at("continue_info").at("continue_scenario_id"), 201012);
    EXPECT_EQ(Data(detail).at("chapter_info").at("1").at("chapter_clear_type"), 1);
    EXPECT_EQ(Data(Ask(CairnConfig::API_GET_SCRIPT, whole)).at("script_id"), 301012);
    // 201012 is the last chapter of the story, so ending it finishes the story.
    EXPECT_EQ(Data(Read(201012)).at("scenario_play_end_flag"), 1);

    // A finished story starts again from its first chapter.
    const auto again = AskForStory();
    EXPECT_EQ(Data(again).at("continue_info").at("continue_scenario_id"), 201011);
    EXPECT_EQ(Data(again).at("continue_info").at("continue_chapter_id"), 0);
}

TEST_F(SampleServerTest, LoadsTheSampleStories) {
    // Uses the real content. Without any titles, the loops over titles in the next test would pass
    // without checking anything.
    EXPECT_FALSE(Sample::Catalogue(SAMPLE_CONTENT).Titles().empty());
}

TEST_F(SampleServerTest, AllCaptionsAndRoomCommentsHaveAnEnglishTranslation) {
    const Sample::Catalogue catalogue(SAMPLE_CONTENT);
    const auto& english = catalogue.Read<Json::Object>("english");
    // Looks for the ID in one of the lists of translations. It finds missing entries, but doesn't
    // look at the translated text.
    const auto knows = [&](const char* list, int id) {
        return std::ranges::any_of(english.at(list).as_array(),
                                   [id](const Json::Value& caption) { return caption.at("id") == id; });
    };
    for (const Sample::Title& title : catalogue.Titles()) {
        EXPECT_TRUE(knows("titles", title.id)) << title.name;
        for (const Sample::Story& story : title.stories)
            EXPECT_TRUE(knows("stories", story.id)) << story.name;
    }
    const auto& room = catalogue.Read<Sample::Room::Content>("room");
    // A generic lambda, because people and room items are different types that both have `lines`.
    const auto check = [](const auto& speakers) {
        for (const auto& each : speakers)
            for (const Sample::Room::Line& line : each.lines) EXPECT_NE(line.english, "") << line.text;
    };
    check(room.people);
    check(room.roomItems);
}

TEST_F(SampleServerTest, EachLevelOfAffectionHasAReward) {
    const Sample::Catalogue catalogue(SAMPLE_CONTENT);
    const auto& room = catalogue.Read<Sample::Room::Content>("room");
    for (const Sample::Room::Person& person : room.people) {
        // Collects the levels at which this person gives something, whether a story or a room
        // item. One reward of either kind is enough for a level.
        std::set<int> levels;
        for (const Sample::Room::StoryReward& reward : person.stories) levels.insert(reward.level);
        for (const Sample::Room::RoomItem& roomItem : room.roomItems)
            if (roomItem.personId == person.id) levels.insert(roomItem.level);
        // Each score leads from one level to the next, so there is one level more than there are
        // scores: 4 scores would make levels 1 to 5.
        for (int level = 1; level <= std::ssize(room.levelScores) + 1; ++level)
            EXPECT_TRUE(levels.contains(level)) << person.roomName << ", level " << level;
    }
}

// Items from events raise the affection. Rewards for a level of affection don't.
TEST_F(SampleServerTest, NoItemIsBothAnEventPrizeAndAnAffectionReward) {
    const Sample::Catalogue catalogue(SAMPLE_CONTENT);
    std::set<int> sold;
    for (const auto& event : catalogue.Read<Sample::Gacha::Content>("events").events)
        for (const auto& item : event.items) sold.insert(item.roomItemId);
    for (const Sample::Room::RoomItem& roomItem : catalogue.Read<Sample::Room::Content>("room").roomItems) {
        // Level 0 marks an item that isn't a reward for affection, so it may be a prize and may
        // have a score.
        if (roomItem.level == 0) continue;
        EXPECT_FALSE(sold.contains(roomItem.id)) << roomItem.name;
        // With a score, a reward would itself raise the affection that it rewards.
        EXPECT_EQ(roomItem.score, 0) << roomItem.name;
    }
}

TEST_F(SampleServerTest, SearchingForAnyTagFindsATitle) {
    const Sample::Catalogue catalogue(SAMPLE_CONTENT);
    const auto& master = catalogue.Read<Json::Object>("master");
    // Holds the tags that are linked to a title. A tag in `m_tag` without such a link would be
    // offered for a search that finds nothing.
    std::set<std::int64_t> found;
    for (const Json::Value& link : master.at("r_title_tag").as_array())
        found.insert(link.at("tag").as_int64());
    for (const Json::Value& tag : master.at("m_tag").as_array())
        EXPECT_TRUE(found.contains(tag.at("tag").as_int64())) << tag;
}

TEST_F(SampleServerTest, ServesOnlyFilesFromItsContentFolder) {
    std::filesystem::create_directories(options_.contentFolder / "contents");
    std::ofstream(options_.contentFolder / "contents/cover.png") << "picture";
    // The file has to exist, because a 404 for a missing file would prove nothing.
    std::ofstream(Folder() / "secret") << "secret";
    httplib::Client client(server_->Address());
    // Both addresses lead to the same file: the query and the leading /packed/7 don't count.
    for (const char* path : {"/contents/cover.png?ct=2", "/packed/7/contents/cover.png"})
        EXPECT_EQ(client.Get(path)->body, "picture") << path;
    // Covers folders, plain and escaped dots (%2e is a dot) and a double slash. The latter matters
    // because joining a folder with an absolute path in std::filesystem drops the folder.
    for (const char* path : {"/contents", "/", "/../secret", "/contents/../../secret", "/%2e%2e/secret",
                             "//etc/hostname", "/packed/7/../../secret"})
        EXPECT_EQ(client.Get(path)->status, 404) << path;
}

TEST_F(SampleServerTest, RejectsMalformedCalls) {
    const Sample::User user = server_->AddUser();
    // A complete set of fields that the server accepts. Each bad case departs from it in one
    // point, so its refusal has one cause.
    const Json::Object good{{"kmop_uid", user.id},    {"install_token", user.installToken},
                            {"appli_version", "1"},   {"platform_id", "9"},
                            {"retry_count", 0},       {"plain_flag", true},
                            {"integrate_flag", true}, {"vid", ""},
                            {"old_vid", ""}};
    // Changes a copy, so the cases don't affect each other. The value can have any JSON type,
    // which allows 9 in place of "9".
    const auto with = [&](const char* name, Json::Value value) {
        Json::Object fields = good;
        fields[name] = std::move(value);
        return fields;
    };
    // Builds the body of a call: the IV, followed by the encrypted fields in Base64, all escaped.
    // The key is a parameter so that a case can use the wrong one.
    const auto form = [&](const Json::Object& fields, const std::string& key) {
        const std::string iv = Crypt::IV();
        const std::string param = iv + *Crypt::EncryptAESBase64(boost::json::serialize(fields), iv, key);
        return "param=" + Escape(param) + "&kmop_uid=" + user.id;
    };
    const std::string query = "?uid=" + user.id + "&pfid=9";
    const std::string sound = form(good, user.key);
    // 16 characters in place of the IV, then 44 characters, a multiple of four as Base64 requires.
    // So the length is right, and only the plus sign, which arrives as a space, is wrong.
    const std::string plus = std::string(16, 'i') + "+" + std::string(43, 'A');
    // `why` is a part of the warning that the server must give. It is empty for the call that must
    // succeed.
    struct Case {
        std::string query, body, why;
        httplib::Headers headers = {};
    };
    // The fourth case has the right two parameters in the wrong order, and the last is a sound
    // call that names another site as its origin.
    const Case cases[] = {
        {query, sound, ""},
        {"", sound, "pfid"},
        {"?uid=other&pfid=9", sound, "uid"},
        {query, "kmop_uid=" + user.id + "&" + sound.substr(0, sound.find('&')), "its form"},
        {query, sound + "&more=1", "its form"},
        {query, "param=short&kmop_uid=" + user.id, "IV"},
        {query, "param=" + plus + "&kmop_uid=" + user.id, "Base64"},  // a plus sign that wasn't escaped
        {query, form(good, Crypt::DefaltAesKey), "this user's key"},
        {query, form(with("install_token", "stolen"), user.key), "install_token"},
        {query, form(with("kmop_uid", "other"), user.key), "kmop_uid"},
        {query, form(with("platform_id", 9), user.key), "platform_id"},
        {query, form(with("plain_flag", 1), user.key), "plain_flag"},
        {query, form(with("retry_count", "0"), user.key), "retry_count"},
        {query, sound, "a web page", {{"Origin", "https://example.com"}}},
    };
    httplib::Client client(server_->Address());
    for (const Case& test : cases) {
        const auto reply = client.Post(CairnConfig::API_GET_MASTER_CHECK + test.query, test.headers,
                                       test.body, "application/x-www-form-urlencoded");
        // Taken after each call, so that a warning is matched with the case that caused it.
        const auto complaints = TakeWarnings();
        EXPECT_EQ(reply->status, test.why.empty() ? 200 : 400) << test.body;
        EXPECT_EQ(complaints.size(), test.why.empty() ? 0u : 1u) << test.why;
        // Every text contains the empty string, so this also holds for the sound call.
        EXPECT_THAT(complaints.empty() ? "" : complaints[0], HasSubstr(test.why));
    }
}

TEST_F(SampleServerTest, RejectsACallWithAFieldOfTheWrongType) {
    BecomeUser();
    // The ID is text here, but AskForStory sends the number 101. The server must not convert it.
    EXPECT_EQ(Ask(CairnConfig::API_STORY_DETAIL, {{"gstory_id", "101"}}).errorInfo.code, 400);
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(HasSubstr("\"gstory_id\" must be int")));
}

TEST_F(SampleServerTest, ReportsUnknownSettings) {
    server_->Set("home_renewl", 0);
    // ElementsAre requires exactly one warning, and it must quote the unknown name.
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(HasSubstr("home_renewl")));
}

TEST_F(SampleServerTest, DoesNotStartOnAPortInUse) {
    const int port = std::stoi(server_->Address().substr(server_->Address().rfind(':') + 1));
    // The data folder is a different one, so only the port can be the obstacle. For a port that
    // was asked for, the server must give up and not choose another.
    EXPECT_EQ(Sample::Server::Start(
                  {.dataFolder = Folder() / "other", .port = port, .contentFolder = options_.contentFolder}),
              nullptr);
}

}  // namespace
