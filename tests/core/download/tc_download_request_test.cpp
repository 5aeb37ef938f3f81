/*
 * Tests the download queue and the functions for single files against a local server. The server
 * replies with a text that names the path, or with 404 for paths in `missing_`, and notes each
 * request. The queue handles its files one after the other and reports one result for each; the
 * tests compare these results with the requests that arrived and the files on disk.
 */
#include "core/download/tc_download_request.h"

#include <gmock/gmock.h>

#include "core/download/tc_download_utility.h"
#include "platform/files/files.h"
#include "tests/support/data_run.h"
#include "tests/support/test_server.h"

namespace {

using Tacet::TcDownloadResult;
using Tacet::Core::TcDownloadData;
using Tacet::Core::TcDownloadRequest;
using testing::ElementsAre;
class Worker : public Component {};

class DownloadRequestTest : public DataRun {
protected:
    DownloadRequestTest() {
        server_->Get("/.*", [this](const httplib::Request& request, httplib::Response& response) {
            const std::lock_guard lock(mutex_);
            asked_.push_back(request.target);
            // Compares the path without its query, so "/b" also covers "/b?v=1".
            if (missing_.contains(request.path))
                response.status = 404;
            else
                response.set_content("content of " + request.path, "text/plain");
        });
    }

    std::vector<TcDownloadResult> RunToEnd(TcDownloadRequest& request) {
        std::vector<TcDownloadResult> results;
        const auto note = [&results](const TcDownloadData& download) { results.push_back(download.Result); };
        const TaskHandle task = worker_->Start(request.ConnectStartAsync({}, note));
        EXPECT_TRUE(WaitUntil([&] { return !task.IsRunning(); }));
        return results;
    }
    std::vector<std::string> TakeAsked() {
        const std::lock_guard lock(mutex_);
        // Reads and empties the list under one lock, so a request that arrives in between is not
        // lost.
        return std::exchange(asked_, {});
    }
    void SetMissing(std::set<std::string> paths) {
        const std::lock_guard lock(mutex_);
        missing_ = std::move(paths);
    }

    Worker* worker_ = Object::Create("worker")->Add<Worker>();
    std::mutex mutex_;
    std::vector<std::string> asked_;
    std::set<std::string> missing_;
    // Declared last and so destroyed first, while the mutex and containers that its request
    // handler uses still exist.
    TestServer server_;
};

TEST_F(DownloadRequestTest, ResumesAtTheFileThatFailed) {
    SetMissing({"/b"});
    TcDownloadRequest request;
    for (const std::string name : {"a", "b", "c"})
        request.Add({.Url = server_.Url("/" + name), .SavePath = Folder() / name, .UrlParam = {{"v", "1"}}});
    // The queue stops at the first failure: /c is neither requested nor reported.
    EXPECT_THAT(RunToEnd(request),
                ElementsAre(TcDownloadResult::Success, TcDownloadResult::ErrorDownloadConnect));
    EXPECT_EQ(request.DownloadedCount(), 1U);
    EXPECT_THAT(TakeAsked(), ElementsAre("/a?v=1", "/b?v=1"));
    // A failed download leaves no file behind.
    EXPECT_FALSE(Files::Read(Folder() / "b"));

    SetMissing({});
    // Starting the same queue again repeats /b and goes on with /c, but doesn't load /a a second
    // time.
    EXPECT_THAT(RunToEnd(request), ElementsAre(TcDownloadResult::Success, TcDownloadResult::Success));
    EXPECT_TRUE(request.IsAllCompleted());
    EXPECT_THAT(TakeAsked(), ElementsAre("/b?v=1", "/c?v=1"));
    EXPECT_EQ(Files::Read(Folder() / "c"), "content of /c");

    // With nothing left to load, the run ends at once with a warning and without any result.
    EXPECT_THAT(RunToEnd(request), ElementsAre());
    EXPECT_THAT(TakeWarnings(), ElementsAre("ダウンロードリクエストがありません。"));
}

TEST_F(DownloadRequestTest, RejectsNewFilesWhileItRuns) {
    TcDownloadRequest request;
    request.Add({.Url = server_.Url("/a")});
    const TaskHandle task = worker_->Start(request.ConnectStartAsync({}, {}));
    // While the queue runs, a new file is refused with false and a warning. A second start only
    // warns.
    EXPECT_FALSE(request.Add({.Url = server_.Url("/b")}));
    worker_->Start(request.ConnectStartAsync({}, {}));
    EXPECT_THAT(TakeWarnings(),
                ElementsAre("ダウンロード中なのでリクエスト追加できません", "ダウンロード中です"));
    task.Stop();
    // Stopping the task must also end the running state of the queue, or it would refuse new files
    // from then on.
    Tick();
    EXPECT_FALSE(request.IsConnect());
    EXPECT_TRUE(request.Add({.Url = server_.Url("/b")}));
}

TEST_F(DownloadRequestTest, WaitsForOtherDownloadsToTheSameFile) {
    std::vector<std::string> ends;
    // The parameters are copies because a coroutine outlives the call that started it. The
    // captures stay in the lambda object, so `download` has to exist until all three tasks have
    // ended.
    const auto download = [&ends](std::string url, std::filesystem::path file) -> Task<> {
        const TcDownloadData finished = co_await Tacet::TcDownloadUtility::StartDownload(url, file);
        EXPECT_EQ(finished.Result, TcDownloadResult::Success);
        // If two downloads wrote at the same time, the file could hold the bytes of the other one.
        EXPECT_EQ(Files::Read(file), *finished.bytes);
        ends.push_back(*finished.bytes);
    };
    const auto file = Folder() / "file";
    for (const char* path : {"/1", "/2", "/3"}) worker_->Start(download(server_.Url(path), file));
    Tick(5);
    // At most one request has been sent by now, as the other two wait for the file to be free.
    EXPECT_LE(TakeAsked().size(), 1U);
    EXPECT_TRUE(WaitUntil([&] { return ends.size() == 3; }));
    // The waiting downloads get their turn in the order in which they were started.
    EXPECT_THAT(ends, ElementsAre("content of /1", "content of /2", "content of /3"));
}

TEST_F(DownloadRequestTest, ReportsFullProgressAtTheEnd) {
    float progress = 0;
    Result(
        Tacet::TcDownloadUtility::StartDownload(server_.Url("/a"), {}, [&](float now) { progress = now; }));
    EXPECT_EQ(progress, 1);
}

TEST_F(DownloadRequestTest, CachesOnlyTheNewestVersionOfAFile) {
    const auto ask = [this](const std::string& path) {
        const auto answer = Result(Tacet::TcDownloadUtility::StartDownloadOrCache(server_.Url(path)));
        return answer.Result == TcDownloadResult::Success ? *answer.bytes : "nothing";
    };
    // Only /a?v=3 (second time) and /b?v=3 (second time) come from the cache. Version 4 replaces
    // version 3 of /a, so asking for 3 again needs a new download. Addresses without a version are
    // loaded each time, even with an empty query.
    for (const char* path : {"/a?v=3", "/a?v=3", "/b?v=3", "/a?v=4", "/a?v=3", "/b?v=3", "/c", "/c", "/c?"})
        EXPECT_EQ(ask(path), "content of " + std::string(path, 2));
    // The recorded targets have no query, so the version serves only the cache and is not sent.
    EXPECT_THAT(TakeAsked(), ElementsAre("/a", "/b", "/a", "/a", "/c", "/c", "/c"));
    SetMissing({"/d"});
    EXPECT_EQ(ask("/d?v=1"), "nothing");
}

TEST_F(DownloadRequestTest, ReportsWhyItFailed) {
    // Creates a plain file where the download needs a folder, so saving fails although the server
    // replies.
    std::ofstream(Folder() / "file") << "no folder";
    TcDownloadRequest storage;
    storage.Add({.Url = server_.Url("/a"), .SavePath = Folder() / "file" / "below"});
    EXPECT_THAT(RunToEnd(storage), ElementsAre(TcDownloadResult::ErrorStorage));

    httplib::Server silent;  // accepts connections, but never replies
    const int port = silent.bind_to_any_port("127.0.0.1");
    // A short limit, so that the test doesn't wait long for a reply that won't come.
    TcDownloadRequest timeout(0.2f);
    timeout.Add({.Url = fmt::format("http://127.0.0.1:{}/", port)});
    EXPECT_THAT(RunToEnd(timeout), ElementsAre(TcDownloadResult::ErrorDownloadTimeout));
}

TEST_F(DownloadRequestTest, SuggestsARetryIfTheServerIsOverloaded) {
    TestServer server;
    server->Get("/(.*)", [](const httplib::Request& request, httplib::Response& response) {
        // Takes the status from the address: "/429" is answered with 429.
        response.status = std::stoi(request.matches[1]);
    });
    // Only 429 and 503 tell the caller to try again later; other errors, even 500, don't.
    const std::pair<int, bool> cases[] = {{403, false}, {404, false}, {429, true}, {500, false}, {503, true}};
    for (const auto& [status, mayRetry] : cases) {
        const std::string url = server.Url(fmt::format("/{}", status));
        EXPECT_EQ(Result(Tacet::TcDownloadUtility::StartDownload(url)).mayRetry, mayRetry) << status;
    }
}

}  // namespace
