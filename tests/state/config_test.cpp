/*
 * Checks how the settings of a config_data reply are stored and how paths turn into URLs. The
 * fixture loads title 3 and a first configuration, and each test then sends further replies
 * through TakeConfig or CheckConfigData. These add to the stored settings, so a test can rely on
 * the fixture's domain and folders unless it sends its own. Results are read back through the
 * getters of MasterDao, SetPathUrl and the records of the catalogue.
 */
#include "state/master/config.h"

#include <gmock/gmock.h>

#include "state/master/master_dao.h"
#include "tests/support/catalogue.h"
#include "tests/support/run.h"

using namespace MasterDao;

namespace {

// The settings sit two levels deep, in "other" inside "config_data", so the tests need to give
// only the inner object.
void TakeConfig(Json::Object other) { CheckConfigData({{"config_data", {{"other", std::move(other)}}}}); }

}  // namespace

class ServerConfig : public Run {
protected:
    ServerConfig() {
        Catalogue::Load({{"m_title", Json::Array{Catalogue::Title(3)}}});
        TakeConfig({{"src_domain", "https://cdn.example/"},
                    {"cache_type_param_name", "cache"},
                    {"cache_type",
                     {{"m_title", {{"thumbnail_file_name", "6"}}}, {"m_vote", {{"file_data", nullptr}}}}},
                    {"src_file_path",
                     {{"m_title", {{"thumbnail_file_name", "contents/xxx/title/yyy/"}}},
                      {"m_vote", {{"file_data", "vote/xxx/"}}}}}});
    }
};

// A bare file name gets the folder of its key, where xxx and yyy are replaced by ids: title 3 and
// story 5 give contents/title3/title/5/. A name with a slash keeps its own path. The cache
// parameter follows "?" or, after an existing query, "&", and isn't added twice. A null cache type
// counts as 0, while a key without an entry, such as m_chara, gets neither folder nor parameter.
TEST_F(ServerConfig, ConvertsPathsToUrls) {
    struct Case {
        const char* path;
        KEY key;
        SUB_KEY subKey;
        int titleId, gstoryId, voteId;
        const char* url;
    };
    constexpr auto kTitle = KEY::m_title;
    constexpr auto kThumbnail = SUB_KEY::thumbnail_file_name;
    const Case cases[] = {
        {"a.png", kTitle, kThumbnail, 3, 5, 0, "https://cdn.example/contents/title3/title/5/a.png?cache=6"},
        {"a.png", kTitle, kThumbnail, 0, 5, 0, "https://cdn.example/contents//title/0/a.png?cache=6"},
        {"img/a.png", kTitle, kThumbnail, 3, 0, 0, "https://cdn.example/img/a.png?cache=6"},
        {"/a.png?x=1", kTitle, kThumbnail, 3, 0, 0, "https://cdn.example/a.png?x=1&cache=6"},
        {"a.png?cache=1", kTitle, kThumbnail, 3, 0, 0,
         "https://cdn.example/contents/title3/title/0/a.png?cache=1"},
        {"a.png", KEY::m_vote, SUB_KEY::file_data, 0, 0, 8, "https://cdn.example/vote/8/a.png?cache=0"},
        {"a.png", KEY::m_chara, kThumbnail, 3, 0, 0, "https://cdn.example/a.png"},
        {"/a.png", KEY::none, SUB_KEY::none, 3, 0, 0, "https://cdn.example/a.png"},
        {"", kTitle, kThumbnail, 3, 0, 0, ""},
        {"x/UNKNOWN.png", KEY::none, SUB_KEY::none, 0, 0, 0, ""},
    };
    for (const Case& one : cases)
        EXPECT_EQ(SetPathUrl(one.path, one.key, one.subKey, one.titleId, one.gstoryId, one.voteId), one.url);
}

// The limit of 5000000000 doesn't fit into 32 bits, so it must be stored in a wider type. The
// message arrives with a backslash and an n, which become a line break.
TEST_F(ServerConfig, KeepsValuesThatAReplyLeavesOut) {
    TakeConfig({{"cache_size_limit", 5000000000}, {"footer_vip_message", "a\\nb"}});
    CheckConfigData({{"config_data", nullptr}});
    EXPECT_EQ(SRC_DOMAIN(), "https://cdn.example/");
    EXPECT_EQ(MCacheSizeLimit(), 5000000000);
    EXPECT_EQ(FooterVipMessage(), "a\nb");
}

TEST_F(ServerConfig, ReadingStopsAtAnInvalidValueButKeepsEarlierValues) {
    TakeConfig(
        {{"src_domain", "https://new.example/"}, {"cache_keep_days", "soon"}, {"m_policy_version", "9"}});
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::HasSubstr("\"cache_keep_days\"")));
    EXPECT_EQ(SRC_DOMAIN(), "https://new.example/");
    EXPECT_EQ(MPolicyVersion(), "");
    // Unlike null, an empty object causes a warning.
    CheckConfigData({{"config_data", Json::Object()}});
    EXPECT_EQ(TakeWarnings().size(), 1u);
}

// A prologue returns its file unchanged, a movie gets the folder only, and TITLE_DETAIL gets the
// cache parameter as well. The number 9 is treated like TITLE_DETAIL. File() doesn't put the
// domain in front.
TEST_F(ServerConfig, TheFilePathOfATitlePageButtonDependsOnItsType) {
    TakeConfig({{"src_file_path", {{"m_title_layout", {{"file_data", "page/xxx/"}}}}},
                {"cache_type", {{"m_title_layout", {{"file_data", 6}}}}}});
    using TYPE = MTitleLayoutDto::TYPE;
    const auto file = [](TYPE type) {
        MTitleLayoutDto button;
        button.titleId = 3;
        button.type = type;
        button.file = "120";
        return button.File();
    };
    EXPECT_EQ(file(TYPE::PROLOGUE), "120");
    EXPECT_EQ(file(TYPE::TITLE_MOVIE), "page/title3/120");
    EXPECT_EQ(file(TYPE::TITLE_DETAIL), "page/title3/120?cache=6");
    EXPECT_EQ(file(static_cast<TYPE>(9)), "page/title3/120?cache=6");
}

// With no file name to append, the URL ends after the folder's slash.
TEST_F(ServerConfig, WithoutAPictureAStoryUsesTheUrlOfItsFolder) {
    TakeConfig({{"src_file_path", {{"m_gstory", {{"thumbnail_file_name", "story/xxx/yyy/"}}}}}});
    Catalogue::Load({{"m_gstory", {{"5", Catalogue::Story(5, 3)}}}});
    EXPECT_EQ(MasterDao::MGstoryDao()->GetDto(5)->ImgUrl(), "https://cdn.example/story/title3/5/");
}
