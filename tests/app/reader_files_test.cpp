// The app has an account of its own at each server, and finds it again later.
#include "app/reader_files.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/prefs_save_json_data.h"
#include "platform/at_start.h"
#include "shell/resident/local_data.h"
#include "shell/startup/tc_wake_up.h"
#include "tests/support/server_run.h"

namespace {

using Tacet::TcPermanentData::GetData, Tacet::TcPermanentData::KEY;

class ReaderFilesTest : public ServerRun {
protected:
    // Starts the app with this server and returns the reader's id. `server_` stands for the program's own
    // server, whose files are directly in the data folder.
    std::string ReadAt(const Sample::Server& server) {
        Frames::EndRun();
        DataFolder::Set(Folder());
        const bool isOwn = &server == server_.get();
        DataFolder::Set(ReaderFiles::FolderFor(isOwn ? "" : server.Address()));
        Tacet::TcAppConfig::API_DOMAIN = server.Address();
        AtStart::Run();
        ForgetFormerReader();
        PrefsSaveJsonData::Check();
        Finish(Tacet::TcWakeUp::StartTask());
        Tacet::TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
        const std::string reader = GetData(KEY::UID);
        EXPECT_FALSE(server.GetUser(reader).id.empty()) << "this server has the reader's account";
        return reader;
    }

    const TemporaryFolder elsewhere_;
    const std::unique_ptr<Sample::Server> other_ =
        Sample::Server::Start({.dataFolder = elsewhere_.Path(), .contentFolder = options_.contentFolder});
};

TEST_F(ReaderFilesTest, TheAccountOfEachServerIsStoredSeparately) {
    EXPECT_NE(ReaderFiles::FolderFor(server_->Address()), ReaderFiles::FolderFor(other_->Address()));
    const std::string reader = ReadAt(*server_), there = ReadAt(*other_);
    EXPECT_EQ(ReadAt(*server_), reader);
    EXPECT_EQ(ReadAt(*other_), there);
}

}  // namespace
