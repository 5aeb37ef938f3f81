/*
 * Checks how pictures and files are loaded: where a url is cached, when a copy on the disk is good
 * enough, how many loads run at once, and what is retried, reported or asked after a failure.
 * Pictures come through Texture() or a LazyLoadTexture, which tries again by itself. Files come
 * through Download() and FetchFile(), while MissingFiles() and HasFile() decide what has to be
 * fetched. The tests use the sample server's content folder or a TestServer with its own handler,
 * then look at the disk, the number of requests and the error reports that arrived.
 */
#include "shell/calls/downloads.h"
#include "shell/popups/prefab_paths.h"

#include <gmock/gmock.h>

#include <future>

#include "core/json/json.h"
#include "platform/device/date_time.h"
#include "platform/files/files.h"
#include "platform/scene/clock.h"
#include "platform/sound/audio_source.h"
#include "shell/calls/refresh_user.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/tutorial/end_help_popup.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/config.h"
#include "tests/support/server_screen.h"
#include "tests/support/test_server.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class DownloadsTest : public ServerScreen {
protected:
    DownloadsTest() {
        // Makes "kind" the query parameter that chooses the cache: in the urls below, kind=2 leads
        // to the Weekly folder and kind=3 to the Daily one. A url without it isn't cached.
        MasterDao::CheckConfigData(
            *Json::Parse(R"({"config_data": {"other": {"cache_type_param_name": "kind"}}})"));
        Files::Write(options_.contentFolder / "art/rain.png", picture_);
    }

    std::string Url(std::string_view path) const { return server_->Address() + std::string(path); }
    std::vector<std::string> Reports() const {
        std::vector<std::string> texts;
        for (const Sample::ReceivedCall& call : server_->Calls(CairnConfig::API_ERROR_CALL))
            texts.emplace_back(call.fields.at("content").as_string());
        return texts;
    }
    PictureRef Load(const std::string& url) { return Result(CommonWebRequest::Texture(url)); }
    static LazyLoadTexture& Show(const std::string& url) {
        Object* jacket = Object::Create("Jacket", Root());
        // LazyLoadTexture puts its picture into the Texture of the same object, which is where the
        // tests look for it.
        jacket->Add<Texture>()->SetSize({40, 40});
        auto* picture = jacket->Add<LazyLoadTexture>();
        picture->SetUrl(url);
        return *picture;
    }
    // Stops the server, then requests a picture from it.
    const Texture* AskEndedServer() {
        // The address has to be read before the reset, because Url() asks the running server for
        // it.
        const std::string url = Url("/art/rain.png");
        server_.reset();
        return Show(url).Get<Texture>();
    }

    // Set before the constructor body runs, which writes these bytes to the content folder.
    // Folder() belongs to the base class and is ready by then.
    const std::string picture_ = MakePicture();

private:
    std::string MakePicture() const {
        const std::filesystem::path file = Folder() / "picture.png";
        // Saving and reading back turns the pixels into the bytes of a PNG file. The test of the
        // help popup relies on the size of 2 by 2.
        Image(2, 2, 0xffce5396).SavePng(file);
        return *Files::Read(file);
    }
};

TEST_F(DownloadsTest, UrlsMapToCachePaths) {
    // The Daily folder contains the date, so the day has to be fixed.
    Dates::SetNow(*Dates::Parse("2024-05-01"));
    // The place is the url's path below the folder for its kind, without query or fragment. A
    // blank and "%20" lead to the same file. The whole number counts, so 11 isn't read as 1. An
    // unknown kind, a kind that is no number, a missing kind or a url without a file name gives an
    // empty path, which means no caching. Steps to a parent folder are dropped, so "/../../prefs"
    // stays inside Weekly.
    const struct {
        const char *url, *place;
    } cases[] = {
        {"https://a.example/art/b%20c.png?kind=2&x=1", "Weekly/art/b%20c.png"},
        {"https://a.example/art/b c.png?kind=2&x=1", "Weekly/art/b%20c.png"},
        {"https://a.example/art/b.png?x=1&kind=3#top", "Daily/20240501/art/b.png"},
        {"https://a.example/b.png?kind=11", ""},
        {"https://a.example/b.png?kind=two", ""},
        {"https://a.example/b.png", ""},
        {"https://a.example/?kind=2", ""},
        {"https://a.example?kind=2", ""},
        {"https://a.example/../../prefs?kind=2", "Weekly/prefs"},
    };
    for (const auto& [url, place] : cases) {
        // Appending an empty place to Folder() would give the folder itself instead of an empty
        // path.
        const std::filesystem::path expected = *place ? Folder() / place : std::filesystem::path();
        EXPECT_EQ(CommonWebRequest::GetSaveFilePath(url), expected) << url;
    }
}

TEST_F(DownloadsTest, CachedPicturesAreNotDownloadedAgain) {
    const std::string url = Url("/art/rain.png?kind=2"), other = Url("/art/rain.png");
    ASSERT_TRUE(Load(url));
    ASSERT_TRUE(Load(other));
    // With the source gone, only the cache can still deliver. The url with kind=2 has a copy
    // there; the other has none, so its second load asks the server, fails and is reported.
    std::filesystem::remove(options_.contentFolder / "art/rain.png");
    EXPECT_TRUE(Load(url));
    EXPECT_FALSE(Load(other));
    EXPECT_THAT(Reports(), ElementsAre("IMAGE_NOT_AVAILABLE url=" + other));
}

TEST_F(DownloadsTest, AnEmptyUrlIsNotReportedAsAnError) {
    const auto none = Result(CommonWebRequest::Texture(""));
    EXPECT_FALSE(none.picture);
    // There is nothing to try again, so an empty url must not be treated like a lost picture.
    EXPECT_FALSE(none.canRetry);
    EXPECT_THAT(Reports(), IsEmpty());
}

TEST_F(DownloadsTest, APictureRequestedTwiceLoadsOnce) {
    // Atomic, because the handler counts on a thread of the server while the test reads the
    // number.
    std::atomic<int> loads = 0;
    TestServer server;
    server->Get("/rain.png", [&](const httplib::Request&, httplib::Response& response) {
        ++loads;
        response.set_content(picture_, "image/png");
    });
    const std::string url = server.Url("/rain.png?kind=2");
    // Both requests begin before the test waits for either. The second can't count on a finished
    // file in the cache and has to share the load of the first.
    const auto first = Begin(CommonWebRequest::Texture(url)), second = Begin(CommonWebRequest::Texture(url));
    EXPECT_TRUE(WaitUntil([&] { return *first && *second; }));
    EXPECT_TRUE(first->value().picture && second->value().picture);
    EXPECT_EQ(loads, 1);
}

TEST_F(DownloadsTest, APictureRequestedTwiceLoadsEvenIfTheFirstRequestIsCancelled) {
    const std::string url = Url("/art/rain.png?kind=2");
    // The coroutine reads url through the lambda object, so load must live until the task is over.
    const auto load = [&url]() -> Task<> { co_await CommonWebRequest::Texture(url); };
    const TaskHandle first = Caller().Start(load());
    const auto second = Begin(CommonWebRequest::Texture(url));
    // The load was begun by the first task, but must go on for the second one, which still wants
    // the picture.
    first.Stop();
    ASSERT_TRUE(WaitUntil([&] { return second->has_value(); }));
    EXPECT_TRUE(second->value().picture);
}

TEST_F(DownloadsTest, LoadsSixPicturesAtATimeStartingWithTheNewestRequest) {
    // Guards asked and answers, which the server's threads and the test both use.
    std::mutex mutex;
    std::string asked;
    // One promise for each picture lets the test decide which load ends next.
    std::map<char, std::promise<void>> answers;
    TestServer server;
    // The pattern matches paths of one character after the slash, and path[1] is that character.
    server->Get("/.", [&](const httplib::Request& request, httplib::Response& response) {
        std::unique_lock lock(mutex);
        asked += request.path[1];
        const auto answer = answers[request.path[1]].get_future();
        // Must come before the wait, or the first handler would keep all others and the test from
        // the lock.
        lock.unlock();
        // The limit lets the handler finish even if the test fails before it gives the answer.
        answer.wait_for(std::chrono::seconds(5));
        response.set_content(picture_, "image/png");
    });
    const auto want = [&server](std::string_view address) {
        // The url is passed by value, so the coroutine keeps its own copy after this lambda and
        // the temporary text are gone.
        const auto load = [](std::string url) -> Task<> { co_await CommonWebRequest::Texture(url); };
        const TaskHandle task = Caller().Start(load(server.Url(address)));
        Tick();
        return task;
    };
    const auto hasAsked = [&](std::size_t count) {
        return WaitUntil([&] {
            const std::lock_guard lock(mutex);
            return asked.size() == count;
        });
    };
    for (const char* address : {"/1", "/2", "/3", "/4", "/5", "/6"}) want(address);
    ASSERT_TRUE(hasAsked(6));
    want("/a?kind=2");
    Wait(0.1f);  // until the app has found that the picture isn't in the cache
    for (const char* address : {"/b", "/c", "/d"}) want(address);
    want("/x").Stop();  // the screen that wanted the picture is closed
    want("/a?kind=2");  // a second object wants the same picture
    std::size_t count = 6;
    // Pictures 1 to 6 hold all six places. The second request makes "a" the newest, so the waiting
    // ones follow as a, d, c, b, and x is dropped because its task was stopped. Ending 1 lets "a"
    // start, 2 lets d start, 3 lets c start, and the end of "a" lets b start. The count thus rises
    // from 6 to 10 in four steps and then stays there, as nothing is left to ask for.
    for (const char over : std::string("123a456dcb")) {
        {
            const std::lock_guard lock(mutex);
            answers[over].set_value();
        }
        EXPECT_TRUE(hasAsked(std::min<std::size_t>(++count, 10)));
    }
    EXPECT_EQ(asked.substr(6), "adcb");
}

TEST_F(DownloadsTest, ADamagedPictureInTheCacheIsLoadedAgain) {
    const std::string url = Url("/art/rain.png?kind=2");
    Files::Write(Folder() / "Weekly/art/rain.png", "not a picture");
    EXPECT_TRUE(Load(url));
    // The good file must also replace the damaged one on the disk, or each later load would fail
    // on it again.
    EXPECT_EQ(Files::Read(Folder() / "Weekly/art/rain.png"), picture_);
}

// The app itself must retry: it shows no popup for a failed picture, and the page may make no further calls.
TEST_F(DownloadsTest, MissingPicturesLoadWhenTheConnectionReturns) {
    std::vector<const Texture*> lost;
    for (int loss = 0; loss < 2; ++loss) {  // the second failure is too soon to be reported
        lost.push_back(AskEndedServer());
        Wait(1);
        server_ = Sample::Server::Start(options_);
        Wait(1);
        // A retry doesn't follow at once: a second after the server's return the picture is still
        // missing, and the loop below waits for it.
        EXPECT_FALSE(lost.back()->GetPicture());
    }
    for (const Texture* texture : lost)
        EXPECT_TRUE(WaitUntil([&] { return texture->GetPicture() != nullptr; }));
}

// The calls succeed, but the pictures are on another server.
TEST_F(DownloadsTest, AMissingPictureIsNotRequestedAgainAfterEveryServerCall) {
    BecomeUser();
    std::vector<double> attempts;
    // loadFailed is set on each failed attempt, so this collects their times on the app's clock.
    Show("http://127.0.0.1:1/rain.png").loadFailed.Set([&](bool) { attempts.push_back(Clock::Now()); });
    for (int second = 0; second < 8; ++second) {
        Result(CommonWebRequest::RefreshUserInBackground());
        Wait(1);
    }
    // There are more attempts if the failures take long.
    ASSERT_THAT(attempts, testing::SizeIs(testing::Ge(2)));
    // Eight successful calls, about a second apart, must not each set off a new attempt. Attempts
    // stay more than 4 seconds apart however many calls succeed in between.
    for (std::size_t i = 1; i < attempts.size(); ++i) EXPECT_GT(attempts[i] - attempts[i - 1], 4);
}

TEST_F(DownloadsTest, RetriesABusyServerWithBackoff) {
    TestServer busy;
    std::atomic<int> requests = 0;
    busy->Get("/rain.png", [&requests](auto&, httplib::Response& response) {
        ++requests;
        response.status = 503;
    });
    Show(busy.Url("/rain.png"));
    Wait(180);
    // A steady pause of 4 seconds would give about 45 requests in 180 seconds. Only six show that
    // the pauses grow.
    EXPECT_EQ(requests, 6);
}

TEST_F(DownloadsTest, ADamagedFileIsDownloadedAgainOnlyOnce) {
    const std::string tone = *Files::Read(SourceFolder() / "tests/platform/assets/sounds/tone.mp3");
    const std::string music = *Files::Read(SourceFolder() / "assets/sounds/BGM/tension.ogg");
    std::string damaged = picture_, damagedMusic = music;
    // Changing a single byte keeps the size of the file, so the damage shows only when the content
    // is read.
    ++damaged[damaged.size() / 2];
    ++damagedMusic[damagedMusic.size() * 3 / 4];
    // A PNG file ends with a chunk of 12 bytes, so cut.png lacks just its end mark and must still
    // count as damaged. The two pages are error texts saved under media names. A file of a type
    // that isn't checked, such as other.sns, counts as readable whatever it contains.
    const struct {
        const char* name;
        std::string content;
        bool isReadable;
    } cases[] = {{"whole.png", picture_, true},
                 {"damaged.png", damaged, false},
                 {"cut.png", picture_.substr(0, picture_.size() - 12), false},
                 {"whole.mp3", tone, true},
                 {"whole.ogg", music, true},
                 {"damaged.ogg", damagedMusic, false},
                 {"cut.ogg", music.substr(0, music.size() / 2), false},
                 {"page.mp3", "<html>Not found</html>", false},
                 {"page.mp4", "<html>Not found</html>", false},
                 {"other.sns", "anything", true}};
    CommonWebRequest::FileList files, expected{Folder() / "dlc/none.png"};
    for (const auto& [name, content, isReadable] : cases) {
        files.push_back(Folder() / "dlc" / name);
        // Files::Write returns an error, so false means that the file was written.
        ASSERT_FALSE(Files::Write(files.back(), content));
        if (!isReadable) expected.push_back(files.back());
    }
    files.push_back(expected.front());
    EXPECT_THAT(Result(CommonWebRequest::MissingFiles(files)), testing::UnorderedElementsAreArray(expected));
    // The first check lists none.png and the six unreadable files. The second lists only none.png:
    // a damaged file that is still there has had its one new download, so a file that is already
    // damaged on the server isn't fetched over and over.
    EXPECT_THAT(Result(CommonWebRequest::MissingFiles(files)), ElementsAre(expected.front()));
}

// The second half of the file is damaged, which shows only when it is played.
TEST_F(DownloadsTest, ASoundThatFailsInPlaybackIsFetchedAgain) {
    for (const char* name : {"tone.mp3", "tone.m4a"}) {
        SCOPED_TRACE(name);
        const std::string whole = *Files::Read(SourceFolder() / "tests/platform/assets/sounds" / name);
        std::string damaged = whole;
        for (std::size_t i = whole.size() / 2; i < whole.size() * 3 / 4; ++i)
            damaged[i] = static_cast<char>(i * 37);
        const std::filesystem::path file = Folder() / "dlc" / name;
        const auto listen = [&file] {
            auto* source = Object::Create("source", Root())->Add<AudioSource>();
            source->SetClip(AudioClip::Load(file));
            source->Play();
            EXPECT_TRUE(WaitUntil([source] { return !source->IsPlaying(); }));
            Wait(0.1f);
        };
        ASSERT_FALSE(Files::Write(file, damaged));
        // The start of the file is intact, so it passes as long as nobody has played it.
        EXPECT_TRUE(Result(CommonWebRequest::HasFile(file)));
        listen();
        // The failed playback is remembered for this file, and the next question asks for a new
        // download. That answer is given once; the question after it gets true again, even though
        // the file hasn't changed.
        EXPECT_FALSE(Result(CommonWebRequest::HasFile(file)));
        EXPECT_TRUE(Result(CommonWebRequest::HasFile(file))) << "it must be downloaded only once";
        Files::Write(options_.contentFolder / "art" / name, whole);
        // Once the whole file has replaced the damaged one, playing it must leave it readable.
        EXPECT_TRUE(Result(CommonWebRequest::FetchFile(Url("/art/") + name, file, false)));
        listen();
        EXPECT_TRUE(Media::CanReadFile(file));
    }
}

TEST_F(DownloadsTest, ADamagedFileIsKeptUntilItsReplacementHasLoaded) {
    const std::filesystem::path file = Folder() / "dlc/rain.png";
    ASSERT_FALSE(Files::Write(file, "damaged"));
    // True doesn't mean that the file has arrived: a picture missing on the server gives true as
    // well. Only the content shows whether the old file was replaced.
    EXPECT_EQ(Result(CommonWebRequest::FetchFile(Url("/art/none.png"), file, true)), true);
    EXPECT_EQ(Files::Read(file), "damaged");
    EXPECT_EQ(Result(CommonWebRequest::FetchFile(Url("/art/rain.png"), file, true)), true);
    EXPECT_EQ(Files::Read(file), picture_);
}

TEST_F(DownloadsTest, AFailedDownloadCanBeRetriedOrCancelled) {
    const std::string url = Url("/art/later.bin");
    const std::filesystem::path file = Folder() / "Story/later.bin";
    auto over = Begin(CommonWebRequest::Download(url, file, true));
    ASSERT_TRUE(Sees("通信に失敗しました"));
    // The report travels in a call of its own and may arrive after the message is already visible.
    ASSERT_TRUE(WaitUntil([&] { return Reports().size() == 1; }));
    EXPECT_THAT(Reports(), ElementsAre("Material Download Error : url=" + url));

    // The file appears on the server only now, so the first attempt had to fail and the retry can
    // succeed.
    Files::Write(options_.contentFolder / "art/later.bin", "here");
    TapText("リトライ");
    ASSERT_TRUE(WaitUntil([&] { return over->has_value(); }));
    EXPECT_TRUE(**over);
    EXPECT_EQ(Files::Read(file), "here");

    // Uses the same target again. Giving up has to end the download with false and leave the
    // content from the first download alone.
    over = Begin(CommonWebRequest::Download(Url("/art/never.bin"), file, true));
    ASSERT_TRUE(Sees("通信に失敗しました"));
    EXPECT_TRUE(IgnoresEarlyTap("諦める"));
    TapText("諦める");
    ASSERT_TRUE(WaitUntil([&] { return over->has_value(); }));
    EXPECT_FALSE(**over);
    EXPECT_EQ(Files::Read(file), "here");
}

TEST_F(DownloadsTest, AsksToFreeSpaceOnlyIfTheDiskIsFull) {
    Files::Write(options_.contentFolder / "art/there.bin", "here");
    // Story is a plain file here, so no file can be created below it, which gives the general
    // message. Nor can the test's file be created in /proc, but that failure leads to the message
    // about storage space.
    Files::Write(Folder() / "Story", "in the way");
    const struct {
        std::filesystem::path file;
        const char* told;
    } cases[] = {{"/proc/there.bin", "容量"}, {Folder() / "Story/there.bin", "通信に失敗しました"}};
    for (const auto& [file, told] : cases) {
        const auto over = Begin(CommonWebRequest::Download(Url("/art/there.bin"), file, true));
        EXPECT_TRUE(Sees(told)) << file;
        TapText("諦める");
        ASSERT_TRUE(WaitUntil([&] { return over->has_value(); }));
        EXPECT_FALSE(**over);
    }
}

TEST_F(DownloadsTest, AFailedBackgroundDownloadIsNotReportedToTheServer) {
    // With false as the last argument, a failure brings neither popup nor report, and the result
    // is still true.
    EXPECT_EQ(Result(CommonWebRequest::Download(Url("/art/none.bin"), Folder() / "Story/none", false)), true);
    EXPECT_THAT(Reports(), IsEmpty());
}

TEST_F(DownloadsTest, TheHelpPopupShowsADownloadedPictureUnscaled) {
    const Object* popup = CommonPopupManager::ShowPopup(CairnConfig::POPUP_END_HELP);
    popup->Get<EndHelpPopup>()->SetTexture(Url("/art/rain.png"));
    const auto& texture = *popup->Child("ScrollPanel/InfoTexture")->Get<Texture>();
    ASSERT_TRUE(WaitUntil([&] { return texture.GetPicture() != nullptr; }));
    // The object takes the picture's own size of 2 by 2 instead of stretching the picture to the
    // size it had.
    EXPECT_EQ(texture.Size(), Vec2(2, 2));
    Tap("CloseButton");
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(DownloadsTest, ErrorReportsAreRateLimited) {
    using ErrorCallDao::DoErrorCallPostAPI;
    Finish(DoErrorCallPostAPI("first"));
    // Comes too soon after the first report and is lost for good: "last" goes through after the
    // clock has moved by 6 seconds, but this text isn't sent later.
    Finish(DoErrorCallPostAPI("dropped"));
    Clock::Skip(6);  // the app was in the background
    Finish(DoErrorCallPostAPI("last"));
    EXPECT_THAT(Reports(), ElementsAre("first", "last"));
    // Every tap is reported, even two in the same frame.
    for (int tap = 0; tap < 2; ++tap)
        Caller().Start(LogCallDao::DoLogCallPostAPI("tap", LogCallDao::LOG_TYPE::TAPLOG, 0));
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_LOG_CALL) == 2; }));
}

}  // namespace
