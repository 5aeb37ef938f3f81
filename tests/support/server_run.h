// A run of the app beside a sample server of its own, with two small stories: stories/catalogue.json.
// Or with the sample stories, where the test asks for them.
#pragma once

#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/files/files.h"
#include "sample/server/http/server.h"
#include "tests/support/data_run.h"

class ServerRun : public DataRun {
protected:
    enum class Stories { Small, Sample };

    // Stories of the sample: as they are told, and as they are sold. The hat's has a game.
    static constexpr int kLetters = 102, kHat = 103, kChat = 111, kNovel = 112;
    static constexpr int kSoldWhole = 201, kOverTime = 301, kByChapter = 401;

    explicit ServerRun(Stories stories = Stories::Small) {
        if (stories == Stories::Small)
            PackCatalogue(Files::Read(SourceFolder() / "tests/support/stories/catalogue.json").value_or(""));
        server_ = Sample::Server::Start(options_);
        FindServer();
    }

    // The app starts again on the same files, beside the same server.
    void StartAgain() {
        DataRun::StartAgain();
        FindServer();
    }

    // Makes the app a registered user, without the calls of the start-up.
    Sample::User BecomeUser(std::size_t keySize = Sample::kKeySize) {
        const Sample::User user = server_->AddUser(keySize);
        Become(user);
        return user;
    }
    static void Become(const Sample::User& user) {
        using Tacet::TcPermanentData::KEY;
        Tacet::Core::TcPermanentDataCore::SetData(KEY::UID, user.id);
        Tacet::Core::TcPermanentDataCore::SetData(KEY::INSTALL_TOKEN, user.installToken);
        Tacet::Core::TcPermanentDataCore::SetData(KEY::AES_KEY, user.key);
    }

    // Who that is, or has become since.
    static std::string ReaderId() {
        return Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    }

    // On the same files, or with other options.
    void StartServerAgain() {
        server_.reset();  // two can't work on the same data
        server_ = Sample::Server::Start(options_);
        FindServer();
        // Later releases of curl use a connection again without a look where it was alive within the last
        // second.
        std::this_thread::sleep_for(std::chrono::milliseconds(1100));
    }

    // A server that starts after it has these stories, without their screenplays.
    void PackCatalogue(std::string_view catalogue) {
        options_.content = Folder() / "content";
        ASSERT_FALSE(Files::Write(options_.content / "catalogue.json", catalogue));
    }

    std::size_t CountCalls(const std::string& path) const { return server_->Calls(path).size(); }
    // What was sent with it. Nothing where there was none.
    Json::Object LastCall(const std::string& path) const {
        const auto calls = server_->Calls(path);
        return calls.empty() ? Json::Object() : calls.back().fields;
    }

    Sample::Options options_{.data = Folder() / "server"};
    std::unique_ptr<Sample::Server> server_;

private:
    void FindServer() {
        Tacet::TcAppConfig::API_DOMAIN = server_->Address();
        Tacet::TcAppConfig::SRC_DOMAIN = server_->Address();
    }
};
