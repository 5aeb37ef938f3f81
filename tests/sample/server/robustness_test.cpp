// How the server copes with its machine: the disk, the clock, the files and the port.

#include <gmock/gmock.h>
#include <httplib.h>

#include "core/net/cairn_config.h"
#include "core/net/encrypt_utility.h"
#include "platform/files/files.h"
#include "tests/sample/server/server_calls.h"
#include "tests/support/time_zone.h"

namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;

// Each test disturbs something that the server depends on. Most of them then call Like to see
// whether the server still reads and saves the reader's account.
class ServerRobustnessTest : public ServerCalls {
protected:
    // Replaces a file or folder by something that can be neither read nor written: a link to itself.
    class Blocked {
    public:
        // Opening a link to itself fails for every user, even for root, whom file permissions
        // wouldn't stop.
        explicit Blocked(fs::path file) : file_(std::move(file)) {
            fs::rename(file_, away_);
            fs::create_symlink(file_, file_);
        }
        // The link has to go first: a folder can't be renamed onto a link. `remove` deletes the
        // link itself and doesn't follow it.
        ~Blocked() {
            fs::remove(file_);
            fs::rename(away_, file_);
        }
        // A copy would restore a second time, and its `remove` would then hit the real file.
        Blocked(const Blocked&) = delete;

    private:
        // `away_` is built from `file_`, so `file_` must be declared first.
        fs::path file_, away_ = file_.string() + ".away";
    };

    // Changes the account and returns the error code of the reply, 0 if the change was accepted.
    static int Like(bool isLiked = true) {
        const auto answer = Ask(CairnConfig::API_STORY_FAVORITE,
                                {{"favorite_flag", isLiked ? "1" : "0"}, {"gstory_id", "101"}});
        return answer.errorInfo.code;
    }

    const std::string reader_ = BecomeUser().id;
};

TEST_F(ServerRobustnessTest, RefusesChangesThatCannotBeSaved) {
    ASSERT_EQ(Like(), 0);
    // The story is liked at this point, so the refused Like(false) would be a real change. The
    // account in the server's memory must not keep it either.
    const Sample::User before = server_->GetUser(reader_);
    {
        const Blocked users(options_.dataFolder / "users");
        EXPECT_EQ(Like(false), 500);
        EXPECT_FALSE(TakeWarnings().empty());
    }
    EXPECT_EQ(server_->GetUser(reader_), before);
    EXPECT_EQ(Like(), 0);
}

TEST_F(ServerRobustnessTest, AnUnreadableAccountIsNotTreatedAsDeleted) {
    {
        const Blocked user(options_.dataFolder / "users" / (reader_ + ".json"));
        // Restarts while the file is blocked, so the new server can't have read the account
        // earlier.
        StartServerAgain();
        EXPECT_EQ(Like(), 500) << "an unreadable account is reported as a server error";
        EXPECT_FALSE(TakeWarnings().empty());
    }
    // Works again without another restart or a new account, as soon as the file is readable.
    EXPECT_EQ(Like(), 0);
}

// Readers may use the same password elsewhere.
TEST_F(ServerRobustnessTest, StoresNoPasswordsInClearText) {
    constexpr char kId[] = "mio2026", kPassword[] = "tsubaki8";
    // Also returns true if the file can't be read; otherwise a missing file would pass as one
    // without the password.
    const auto hasPassword = [&] {
        const auto text = Files::Read(options_.dataFolder / "users" / (reader_ + ".json"));
        return !text || text->find(kPassword) != text->npos;
    };
    const std::string token = EncryptUtility::Encode(server_->GetUser(reader_).installToken);
    const auto page =
        httplib::Client(server_->Address())
            .Post(fmt::format("/webview/transfer_password.php?kmop_uid={}&install_token={}", reader_, token),
                  {{"Origin", server_->Address()}},
                  httplib::Params{{"id", kId}, {"password", kPassword}, {"mail", "mio@example.com"}});
    // Shows that the form was accepted. If it had been refused, the missing password would prove
    // nothing.
    EXPECT_THAT(page->body, HasSubstr("登録しました"));
    EXPECT_FALSE(hasPassword()) << "a password typed on a page isn't stored in clear text";
    Ask(CairnConfig::API_USER_RESTORE, {{"restore_type", 2}, {"private_code", kId}, {"password", kPassword}});
    EXPECT_FALSE(hasPassword()) << "a password sent by the app isn't stored in clear text";
}

TEST_F(ServerRobustnessTest, AWrongClockDeletesNoAccounts) {
    const DateTime wrong = *Dates::Parse("2001-01-01 00:00:00"), right = Dates::Now();
    // The first order sets the clock back and then forward by more than twenty years; the second
    // begins with the wrong clock. Neither jump may make an account look long unused. Each order
    // gets a new account, so the first can't affect the second.
    for (const auto& days : {std::vector{right, wrong, right}, std::vector{wrong, right}}) {
        BecomeUser();
        for (const DateTime now : days) {
            server_->SetNow(now);
            EXPECT_EQ(Like(), 0) << Dates::Text(now);
        }
    }
}

// Tickets and waiting times must end after their real duration.
TEST_F(ServerRobustnessTest, AChangeOfTimeZoneDoesNotChangeTheServersTime) {
    const auto now = [] {
        const auto shelf = Ask(CairnConfig::API_GET_BOOKSHELF, {{"offset", 0}});
        return *Dates::Parse(Json::TextOf(shelf.data->at("last_get_date")));
    };
    const DateTime before = now();
    // In these zone names the sign is reversed: JST-9 is nine hours ahead of UTC and EST5 five
    // hours behind. A server that used local time would be hours off, far more than the five
    // minutes allowed.
    for (const char* zone : {"JST-9", "EST5"}) {
        const TimeZone there(zone);
        StartServerAgain();
        EXPECT_LT(now() - before, std::chrono::minutes(5)) << zone;
        // A clock that went back gives a negative difference, which passes the check above, so
        // this one is needed, too.
        EXPECT_GE(now(), before) << zone;
    }
}

// Two servers would overwrite each other's purchases.
TEST_F(ServerRobustnessTest, ASecondServerCannotUseTheSameFolder) {
    std::string obstacle;
    EXPECT_EQ(Sample::Server::Start(options_, &obstacle), nullptr);
    EXPECT_THAT(obstacle, HasSubstr(options_.dataFolder.string()));
    // Once the first server is gone, the same options work, so only the shared folder was in the
    // way.
    server_.reset();
    EXPECT_NE(Sample::Server::Start(options_), nullptr);
}

// The app stores addresses of pictures, and they include the port.
TEST_F(ServerRobustnessTest, RestartsOnTheSamePort) {
    const std::string address = server_->Address();
    StartServerAgain();
    EXPECT_EQ(server_->Address(), address);

    // Frees the port for `other`, which has its own data folder, so that the two servers compete
    // for nothing but the port. `other` lives until the end of the test and keeps the port busy.
    server_.reset();
    const int port = std::stoi(address.substr(address.rfind(':') + 1));
    const auto other = Sample::Server::Start({.dataFolder = Folder() / "other", .port = port});
    server_ = Sample::Server::Start(options_);
    ASSERT_TRUE(server_) << "the server starts even if another program uses its old port";
    EXPECT_NE(server_->Address(), address);
}

// A web page can request any number of paths.
TEST_F(ServerRobustnessTest, StoresNoCallsOfUnknownOrTooManyPaths) {
    httplib::Client client(server_->Address());
    client.set_keep_alive(true);
    EXPECT_EQ(client.Get("/nothing")->status, 404);
    EXPECT_TRUE(server_->Calls("/nothing").empty());
    std::string page;
    // Makes 1001 calls, each to a new path. The last one, /webview/1000, must still get its page,
    // but its call must not be stored.
    for (int i = 0; i <= 1000; ++i) {
        page = fmt::format("/webview/{}", i);
        ASSERT_EQ(client.Get(page)->status, 200) << "any name leads to a page";
    }
    EXPECT_TRUE(server_->Calls(page).empty());
}

TEST_F(ServerRobustnessTest, RejectsCallsThatAreTooLarge) {
    httplib::Client client(server_->Address());
    for (const char* path : {CairnConfig::API_STORY_START, "/webview/privacy_info.php"}) {
        // 9 << 20 is 9,437,184 bytes, or 9 MiB. The server has to answer with 413 and not just
        // close the connection, which would leave `answer` empty.
        const auto answer = client.Post(path, std::string(9 << 20, 'x'), "application/x-www-form-urlencoded");
        ASSERT_TRUE(answer) << path;
        EXPECT_EQ(answer->status, 413) << path;
    }
    EXPECT_EQ(Like(), 0);
}

}  // namespace
