// Runs the app with a sample server. The server has two small stories (stories/catalogue.json) or, if the
// test asks for them, all sample stories.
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

    // Ids of sample stories of each kind, and of stories for each way of buying them. kHat has a game.
    static constexpr int kLetters = 102, kHat = 103, kChat = 111, kNovel = 112;
    static constexpr int kSoldWhole = 201, kOverTime = 301, kByChapter = 401;

    explicit ServerRun(Stories stories = Stories::Small) {
        if (stories == Stories::Small)
            PackCatalogue(Files::Read(SourceFolder() / "tests/support/stories/catalogue.json").value_or(""));
        server_ = Sample::Server::Start(options_);
        FindServer();
    }

    void BeginNewRun() {
        DataRun::BeginNewRun();
        FindServer();
    }

    // Registers a new reader on the server, and logs the app in as this reader. Makes none of the calls that
    // the app makes when it starts.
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

    // Id of the current reader. It may change during a test.
    static std::string ReaderId() {
        return Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    }

    void StartServerAgain() {
        server_.reset();  // two servers can't use the same data
        server_ = Sample::Server::Start(options_);
        FindServer();
        // Newer versions of curl reuse a connection without checking it, if it was alive within the last
        // second.
        std::this_thread::sleep_for(std::chrono::milliseconds(1100));
    }

    // Sets the stories of all servers that start later. These stories have no scripts.
    void PackCatalogue(std::string_view catalogue) {
        options_.contentFolder = Folder() / "content";
        ASSERT_FALSE(Files::Write(options_.contentFolder / "catalogue.json", catalogue));
    }

    std::size_t CountCalls(const std::string& path) const { return server_->Calls(path).size(); }
    Json::Object LastCall(const std::string& path) const {
        const auto calls = server_->Calls(path);
        return calls.empty() ? Json::Object() : calls.back().fields;
    }

    Sample::Options options_{.dataFolder = Folder() / "server"};
    std::unique_ptr<Sample::Server> server_;

private:
    void FindServer() {
        Tacet::TcAppConfig::API_DOMAIN = server_->Address();
        Tacet::TcAppConfig::SRC_DOMAIN = server_->Address();
    }
};
