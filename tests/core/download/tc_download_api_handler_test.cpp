/*
 * Tests the handler that keeps the downloaded packages in step with the server. One server
 * supplies the list of files, a second one their content. The handler compares the list with the
 * files on the device and with its own stored list, downloads what differs and deletes what is no
 * longer listed. `Offer` prepares both servers, `RunToEnd` or `RunOnce` runs a handler, and
 * `TakeAsked` tells which files were requested since the last call.
 */
#include "core/download/tc_download_api_handler.h"

#include <gmock/gmock.h>

#include "core/net/crypt.h"
#include "platform/files/files.h"
#include "tests/support/server_run.h"
#include "tests/support/test_server.h"

namespace {

using Handler = Tacet::TcDownloadUtility::TcDownloadApiHandler;
using Sample::Fault;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

constexpr char kPath[] = "/download_api.php";

class Worker : public Component {};

class PackagesTest : public ServerRun {
protected:
    using Result = Handler::Result;

    PackagesTest() {
        BecomeUser();
        Tacet::TcAppConfig::SRC_DOMAIN = content_.Url("");
        // Cuts off "/dlc/", which has 5 characters. The log keeps the query, but the lookup
        // ignores it: "/dlc/common/1/a?v=X" is noted as "common/1/a?v=X" and found as
        // "common/1/a".
        content_->Get("/dlc/.*", [this](const httplib::Request& request, httplib::Response& response) {
            // Requests are handled on a thread of the server, while the test changes the same
            // containers.
            const std::lock_guard lock(mutex_);
            asked_.push_back(request.target.substr(5));
            const auto file = files_.find(request.path.substr(5));
            if (file == files_.end())
                response.status = 404;
            else
                response.set_content(file->second, "application/octet-stream");
        });
    }

    // A file that the server lists. If the content is "-", the file can't be downloaded.
    struct File {
        std::string path, content;
        // The same group that `RunOnce` requests by default.
        int group = 7;
    };
    // Replaces the previous offer completely. `trustsLists` is sent as `is_force_calc_hash`; if it
    // is true, the handler relies on its stored list instead of the content of the files.
    void Offer(const std::vector<File>& files, bool trustsLists = false) {
        Json::Array list;
        const std::lock_guard lock(mutex_);
        files_.clear();
        for (const File& file : files) {
            // The file is still listed with the hash of "-", so requesting it gives status 404.
            if (file.content != "-") files_["common/" + file.path] = file.content;
            list.push_back(Json::Object{{"file_path", file.path},
                                        {"file_dir", "common/"},
                                        {"hash", Hash(file.content)},
                                        {"download_group", file.group}});
        }
        Answer({{"status", true}, {"is_force_calc_hash", trustsLists}, {"dlc_list", list}});
    }
    void Answer(const Json::Object& data) {
        server_->SetFault(kPath, 200, boost::json::serialize(Json::Object{{"result", true}, {"data", data}}));
    }
    static std::string Hash(const std::string& content) {
        std::string hash = Crypt::CalcMD5(content);
        // The hash is expected in upper case. The parameter is an unsigned char because `toupper`
        // is undefined for negative values.
        std::ranges::transform(hash, hash.begin(), [](unsigned char c) { return std::toupper(c); });
        return hash;
    }

    // Runs the handler to its end and returns its last report.
    Handler::ProgressInfo RunToEnd(Handler& handler) {
        std::vector<Handler::ProgressInfo> reports;
        const auto note = [&reports](const Handler::ProgressInfo& info) { reports.push_back(info); };
        const TaskHandle task = worker_->Start(handler.ConnectStartAsync(note));
        // `reports` and `handler` are used by the task through references, so it has to end before
        // this method returns.
        EXPECT_TRUE(WaitUntil([&] { return !task.IsRunning(); }));
        if (reports.empty()) return {};
        // Every report but the last must say that the download is still going on, so the final
        // result is reported exactly once.
        for (std::size_t i = 0; i + 1 < reports.size(); ++i)
            EXPECT_EQ(reports[i].result, Result::Downloading);
        return reports.back();
    }
    Result RunOnce(std::vector<int> groups = {7}) {
        Handler handler(std::move(groups));
        return RunToEnd(handler).result;
    }
    std::vector<std::string> TakeAsked() {
        const std::lock_guard lock(mutex_);
        return std::exchange(asked_, {});
    }

    std::string Read(const std::string& path) const {
        // A missing file reads as "none", so no test may use that as content.
        return Files::Read(Folder() / "dlc" / path).value_or("none");
    }
    void Write(const std::string& path, const std::string& content) const {
        ASSERT_FALSE(Files::Write(Folder() / "dlc" / path, content));
    }
    std::string List() const { return Read("tc_dlc_version_list.dat"); }

    Worker* worker_ = Object::Create("worker")->Add<Worker>();
    std::mutex mutex_;
    std::map<std::string, std::string> files_;
    std::vector<std::string> asked_;
    // Declared last and so destroyed first, before the mutex and the containers that its request
    // handler uses.
    TestServer content_;
};

TEST_F(PackagesTest, DownloadMissingAndOutdatedFiles) {
    Write("1/same", "same");
    Write("1/old", "old");
    Offer({{"1/same", "same"}, {"1/old", "new"}, {"1/missing", "new"}});
    Handler handler({7, 9});
    const Handler::ProgressInfo last = RunToEnd(handler);
    EXPECT_EQ(last.result, Result::Success);
    EXPECT_EQ(last.downloadRequestCount, 2);
    // Files are requested in the order of the server's list, and the hash is added as the version.
    EXPECT_THAT(TakeAsked(),
                ElementsAre("common/1/old?v=" + Hash("new"), "common/1/missing?v=" + Hash("new")));
    EXPECT_EQ(Read("1/old"), "new");
    EXPECT_EQ(Read("1/missing"), "new");
    // The stored list is sorted by path, so "1/missing" comes first although it was downloaded
    // last. The group is stored as text, although the server sent a number.
    EXPECT_THAT(List(), testing::StartsWith(R"([{"file_path":"1/missing","file_dir":"common/","hash":")" +
                                            Hash("new") + R"(","download_group":"7"},)"));
    EXPECT_EQ(boost::json::serialize(LastCall(kPath).at("download_group_list")), "[7,9]");

    EXPECT_EQ(RunOnce(), Result::Success);
    EXPECT_THAT(TakeAsked(), ElementsAre());
}

TEST_F(PackagesTest, TheContentOfFilesIsNotCheckedIfTheServerTrustsTheStoredList) {
    Offer({{"1/a", "1"}, {"1/b", "1"}});
    EXPECT_EQ(RunOnce(), Result::Success);
    Write("1/a", "changed on the device");
    // This file is on the device but not in the stored list. In this mode it is accepted as it is,
    // although its content differs from the offer.
    Write("1/unlisted", "x");
    TakeAsked();
    Offer({{"1/a", "1"}, {"1/b", "2"}, {"1/unlisted", "1"}}, true);
    EXPECT_EQ(RunOnce(), Result::Success);
    // Only 1/b has a hash that differs from the stored list. The change to 1/a goes unnoticed.
    EXPECT_THAT(TakeAsked(), ElementsAre("common/1/b?v=" + Hash("2")));
}

TEST_F(PackagesTest, ADownloadResumesAtTheFileThatFailed) {
    Offer({{"1/a", "1"}, {"1/b", "-"}, {"1/c", "1"}});
    Handler handler({7});
    EXPECT_EQ(RunToEnd(handler).result, Result::ErrorDownloadConnect);
    // The list is not written when a run fails.
    EXPECT_EQ(List(), "none");
    TakeAsked();
    {
        const std::lock_guard lock(mutex_);
        // The offered hash was made from "-", so exactly this content passes as the right file.
        files_["common/1/b"] = "-";
    }
    EXPECT_EQ(RunToEnd(handler).result, Result::Success);
    // The same handler goes on with 1/b and 1/c and doesn't request 1/a again.
    EXPECT_EQ(TakeAsked().size(), 2U);
    EXPECT_EQ(RunToEnd(handler).result, Result::Success);
    // Three runs needed only one call for the file list, because the handler keeps it.
    EXPECT_EQ(CountCalls(kPath), 1U);
}

TEST_F(PackagesTest, AreDeletedWhenTheServerNoLongerListsThem) {
    Offer({{"1/a", "1"}, {"2/a", "1", 8}});
    EXPECT_EQ(RunOnce(), Result::Success);
    Offer({{"2/a", "1", 8}});
    EXPECT_EQ(RunOnce({8}), Result::Success);
    EXPECT_EQ(Read("1/a"), "1");  // only group 8 was requested
    Answer({{"status", true}, {"is_force_calc_hash", false}});
    EXPECT_EQ(RunOnce({}), Result::Success);
    EXPECT_EQ(Read("1/a"), "1");  // kept, because the reply had no list
    Offer({{"2/a", "1", 8}});
    // No groups means all groups. Now 1/a is in the requested range but not in the reply, so it is
    // deleted.
    EXPECT_EQ(RunOnce({}), Result::Success);
    EXPECT_EQ(Read("1/a"), "none");
    EXPECT_EQ(Read("2/a"), "1");
}

TEST_F(PackagesTest, DeletingAGroupKeepsTheOtherGroups) {
    Offer({{"1/a", "1"}, {"2/a", "1", 8}});
    EXPECT_EQ(RunOnce(), Result::Success);
    const auto remove = [this](std::vector<int> groups) {
        Handler handler(std::move(groups));
        const TaskHandle task = worker_->Start(handler.DeleteStartAsync());
        EXPECT_TRUE(WaitUntil([&] { return !task.IsRunning(); }));
    };
    const std::string before = List();
    // Nothing belongs to group 9, so the list must stay exactly as it was.
    remove({9});
    EXPECT_EQ(List(), before);
    remove({8, 9});
    EXPECT_EQ(Read("1/a"), "1");
    EXPECT_EQ(Read("2/a"), "none");
    remove({});
    EXPECT_EQ(Read("1/a"), "none");
    // After the last file is gone, the list remains as an empty array.
    EXPECT_EQ(List(), "[]");
}

TEST_F(PackagesTest, RejectPathsOutsideTheirFolder) {
    // One path climbs out of the folder, one is absolute and one is empty. Each is skipped with a
    // warning, and the run still succeeds with 1/a.
    Offer({{"../Data/rsp", "x"}, {"/etc/x", "x"}, {"", "x"}, {"1/a", "1"}});
    EXPECT_EQ(RunOnce(), Result::Success);
    EXPECT_EQ(TakeWarnings().size(), 3U);
    EXPECT_EQ(TakeAsked().size(), 1U);
    // A manipulated list on the device can't lead out of the folder, either.
    ASSERT_FALSE(Files::Write(Folder() / "Data/rsp", "x"));
    Write("tc_dlc_version_list.dat",
          R"([{"file_path":"../Data/rsp","file_dir":"","hash":"","download_group":"7"}])");
    Offer({{"1/a", "1"}});
    // Requests all groups, so that the entry in the stored list, which the server doesn't offer,
    // is due for deletion. The file outside the folder must survive that.
    EXPECT_EQ(RunOnce({}), Result::Success);
    EXPECT_TRUE(Files::Read(Folder() / "Data/rsp"));
}

TEST_F(PackagesTest, AreDownloadedAgainIfTheListOfDownloadedFilesIsUnreadable) {
    // An empty list counts as unreadable, too. So does a list with a single broken entry, such as
    // 1/a with nothing but a path.
    for (const char* list :
         {"", "[]", "{",
          R"([{"file_path":"1/b","file_dir":"","hash":"","download_group":7},{"file_path":"1/a"}])",
          R"([{"file_path":"1/a","file_dir":"",)"
          R"("hash":"","download_group":null}])"}) {
        Write("tc_dlc_version_list.dat", list);
        Write("1/a", "old");
        // The server trusts the stored list, but here there is none to rely on, so the old content
        // has to be noticed anyway.
        Offer({{"1/a", "1"}}, true);
        EXPECT_EQ(RunOnce(), Result::Success) << list;
        EXPECT_EQ(Read("1/a"), "1") << list;
        EXPECT_THAT(List(), testing::HasSubstr(Hash("1"))) << list;
    }
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(PackagesTest, TheResultSaysWhyTheServerSentNoFileList) {
    // Faults without a result of their own, such as a deleted account, end as ErrorApiUnknown.
    const std::map<Fault, Result> faults{{Fault::Maintenance, Result::ErrorApiMaintenance},
                                         {Fault::MaintenanceParts, Result::ErrorApiMaintenanceParts},
                                         {Fault::ForceUpdate, Result::ErrorApiForceUpdate},
                                         {Fault::Transferred, Result::ErrorApiTransferred},
                                         {Fault::AccountDeleted, Result::ErrorApiUnknown},
                                         {Fault::InternalError, Result::ErrorApiUnknown}};
    for (const auto& [fault, result] : faults) {
        server_->SetFault(kPath, fault);
        EXPECT_EQ(RunOnce(), result);
    }
    // The status must be a real boolean; a text is refused.
    Answer({{"status", "False"}});
    EXPECT_EQ(RunOnce(), Result::ErrorApiUnknown);
    // An entry without its fields makes the whole reply invalid.
    Answer({{"status", true}, {"is_force_calc_hash", true}, {"dlc_list", Json::Array{Json::Object{}}}});
    EXPECT_EQ(RunOnce(), Result::ErrorApiUnknown);
    // Of all the replies in this test, just one leaves a warning.
    EXPECT_EQ(TakeWarnings().size(), 1U);
}

}  // namespace
