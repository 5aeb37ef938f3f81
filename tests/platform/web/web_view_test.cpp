/*
 * Runs a web view against small pages that a local HTTP server delivers. A test opens a page, acts
 * on it with simulated taps, drags, wheel turns or keys, and then checks the messages sent by its
 * scripts, the drawn pixels or the running processes. Other processes do the page's work, so
 * results are awaited with a time limit instead of being checked at once. The fixture's list of
 * messages joins page and test, and tests that open pages in a loop clear it before each one.
 */
#include "platform/web/web_view.h"

#include <SDL.h>

#include <thread>

#include "platform/device/memory.h"
#include "platform/draw/display.h"
#include "platform/scene/clock.h"
#include "platform/window_input.h"
#include "tests/support/screen.h"
#include "tests/support/test_server.h"

namespace {

constexpr float kPatience = 60;  // seconds: the first page starts other processes

// A web server with a single page.
class Site {
public:
    // The handler keeps its own copy of the page, because it answers requests after the
    // constructor has returned. The added head makes Japanese labels readable and the layout as
    // wide as the view.
    explicit Site(const std::string& page) {
        server_->Get("/page", [page](const httplib::Request&, httplib::Response& response) {
            response.set_content(
                "<!doctype html><meta charset=utf-8>"
                "<meta name=viewport content='width=device-width'>" +
                    page,
                "text/html");
        });
    }
    std::string Address() const { return server_.Url("/page"); }

private:
    TestServer server_;
};

// The screen has 960 x 1708 pixels, two for each pixel of a page.
class WebViewTest : public Screen {
protected:
    WebViewTest() : Screen({960, 1708}) {}

    // The margins are left, top, right and bottom in screen pixels. On the fixture's screen, 800 x
    // 1408 pixels remain, which are 400 x 704 for the page. The listener is added before Load,
    // since a page may send a message while it is still loading.
    WebView& Open(const std::string& address) {
        WebView& view = *WebView::Create("Page");
        view.SetMargins({80, 100, 80, 200});
        view.message.Add([this](const std::string& text) { messages_.push_back(text); });
        view.SetVisible(true);
        view.Load(address);
        return view;
    }
    // Searches all messages so far, not just the latest, so the same text from an earlier page
    // would count too unless the list is cleared.
    bool Receives(const std::string& text) {
        return WaitUntil([&] { return std::ranges::find(messages_, text) != messages_.end(); }, kPatience);
    }
    // Taps the page's text field until it has the focus, because a page accepts touches only after it has
    // been drawn. Faster taps would select the text.
    static bool FocusesField(const WebView& view) {
        constexpr float kUntilNextTap = 1;  // second
        return WaitUntil([&] { return !view.IsLoading(); }, kPatience) &&
               WaitUntil(
                   [] {
                       // This is 100 x 30 in the page's own pixels, inside the fields of 300 x 60
                       // that the tests place there.
                       Tap(At(200, 60));
                       return WaitUntil([] { return Keyboard::FieldArea().has_value(); }, kUntilNextTap);
                   },
                   kPatience);
    }
    // The screen position of a point on the page, which is given in pixels from the page's upper left corner.
    static Vec2 At(float x, float y) { return {80 + x, 1708 - 100 - y}; }
    // The result is pasted into attributes enclosed in double quotes, so the script may use only
    // single quotes itself. Callers turn numbers into text, as in '' + this.value.length.
    static std::string Send(const std::string& script) {
        return "window.webkit.messageHandlers.app.postMessage(" + script + ")";
    }

    std::vector<std::string> messages_;
};

TEST_F(WebViewTest, ShowsAPageThatCanBeTapped) {
    const Site site(
        "<body style='margin:0;background:#ce5396'><button onclick=\"" +
        Send("'width ' + innerWidth + ' ' + event.clientX") +
        "\" style='position:absolute;left:100px;top:200px;width:100px;height:50px'>押す</button>");
    Open(site.Address());
    const Image::Pixel rose = 0xffce5396, black = 0xff000000;
    // Rows count from the top here, so this pixel is two to the right of the left margin of 80 and
    // two below the top margin of 100. Its colour shows that the page is drawn.
    ASSERT_TRUE(WaitUntil([&] { return Picture().Row(102)[82] == rose; }, kPatience));
    const Image picture = Picture();
    EXPECT_EQ(picture.Row(102)[78], black) << "nothing is drawn left of the page";
    EXPECT_EQ(picture.Row(1708 - 202)[960 - 82], rose);
    EXPECT_EQ(picture.Row(1708 - 198)[960 - 82], black) << "nothing is drawn below the page";
    Wait(0.5f);
    // On the page, the touch begins at 150 x 225, inside the button, which spans 100 to 200 and
    // 200 to 250. The expected message names this 150, not the 156 where the finger ends.
    Drag(At(300, 450), {12, 12}, 2);  // a tap with a trembling hand
    EXPECT_TRUE(Receives("width 400 150"));
}

TEST_F(WebViewTest, TheMouseWheelScrollsAPageAsFarAsAList) {
    const Site site("<body style='margin:0;width:4000px;height:4000px' onscroll=\"" +
                    Send("scrollX + ' ' + scrollY") + "\">");
    const WebView& view = Open(site.Address());
    ASSERT_TRUE(WaitUntil([&] { return !view.IsLoading(); }, kPatience));
    Touches::Hover(At(300, 450));
    WindowInput::HandleEvent({.wheel = {.type = SDL_MOUSEWHEEL, .preciseX = 1, .preciseY = -1}}, nullptr);
    EXPECT_TRUE(Receives("80 80")) << testing::PrintToString(messages_);
}

TEST_F(WebViewTest, ShowsThinLinesOnSmallScreens) {
    Display::SetSize({412, 915});
    const Site site(
        "<style>body{margin:0;background:#fff} div{width:100px;height:100px;border:1.5px solid #ce5396}"
        "</style><div></div>");
    Open(site.Address());
    ASSERT_TRUE(WaitUntil([] { return Picture().Row(110)[90] == 0xffffffff; }, kPatience));
    EXPECT_EQ(Picture().Row(110)[80], 0xffce5396);
    EXPECT_EQ(Picture().Row(100)[90], 0xffce5396);
}

TEST_F(WebViewTest, AcceptsJapaneseText) {
    // While loading, the page scrolls past the form's upper margin of 2000, which brings the field
    // to the top of the view. Returning false keeps the form from loading another page.
    const Site site("<body onload='scrollTo(0, 2000)'><form style='margin:2000px 0' onsubmit=\"" +
                    Send("this.pen.value") +
                    ";return false\"><input name=pen style='width:300px;height:60px'></form>");
    const WebView& view = Open(site.Address());
    ASSERT_TRUE(FocusesField(view));
    EXPECT_TRUE(WaitUntil(
        [] { return Rect(80, 1400, 800, 208).Contains(Keyboard::FieldArea().value_or(Rect()).Center()); },
        kPatience))
        << "the keyboard field must be at the caret";
    Keyboard::Compose("あめ");
    Tick(5);
    // Replaces the あめ that is still being composed. Later, Backspace removes the だ, and Enter
    // submits the rest.
    Keyboard::Type("雨");
    Keyboard::Type("の夜だ");
    Keyboard::Press(Key::Backspace);
    Keyboard::Press(Key::Enter);
    EXPECT_TRUE(Receives("雨の夜"));
    view.Host().Destroy();
    Tick();
    EXPECT_FALSE(Keyboard::FieldArea());
}

TEST_F(WebViewTest, ThePagesClockContinuesWhileTheAppIsInTheBackground) {
    // Both times come from the page's clock in milliseconds. Skipping 1000 seconds adds 1,000,000,
    // and divided by 1e5 that is 10. Rounding absorbs the real time between touch and key, as long
    // as it is below 50 seconds.
    const Site site(
        "<input style='width:300px;height:60px' ontouchstart='touched = event.timeStamp' onkeydown=\"" +
        Send("'' + Math.round((event.timeStamp - touched) / 1e5)") + "\">");
    ASSERT_TRUE(FocusesField(Open(site.Address())));
    Clock::Skip(1000);
    Keyboard::Press(Key::Enter);
    EXPECT_TRUE(Receives("10")) << testing::PrintToString(messages_);
}

TEST_F(WebViewTest, TextBeingComposedIsKeptWhenAnotherFieldIsTapped) {
    // Two fields of 300 do not fit side by side into a width of 400, so the second one is on the
    // next line. The tap at 200 screen pixels, 100 on the page, hits it there.
    const Site site("<body style='margin:0'><form oninput=\"" + Send("family.value + ' ' + given.value") +
                    "\"><input name=family style='width:300px;height:60px'>"
                    "<input name=given style='width:300px;height:60px'></form>");
    ASSERT_TRUE(FocusesField(Open(site.Address())));
    Keyboard::Compose("あめの");
    ASSERT_TRUE(Receives("あめの "));
    const float line = Keyboard::FieldArea()->y;
    Tap(At(200, 200));
    // Screen heights grow upwards, so a smaller y means that the keyboard's field has moved down
    // to the second line.
    ASSERT_TRUE(WaitUntil([line] { return Keyboard::FieldArea()->y < line - 100; }, kPatience));
    Keyboard::Compose("さよ");
    EXPECT_TRUE(Receives("あめの さよ")) << testing::PrintToString(messages_);
}

TEST_F(WebViewTest, AKeyStopsRepeatingWhenReleased) {
    const Site site("<input style='width:300px;height:60px' oninput=\"" + Send("'' + this.value.length") +
                    "\">");
    ASSERT_TRUE(FocusesField(Open(site.Address())));
    const auto frame = [] {
        Tick();
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    };
    // 100 letters are more than 45 presses delete one by one, so a key that went on repeating
    // would still find letters and send new lengths.
    Keyboard::Type(std::string(100, 'a'));
    ASSERT_TRUE(Receives("100"));
    for (int i = 0; i < 45; ++i) {  // the key repeats in each frame
        Keyboard::Press(Key::Backspace);
        frame();
    }
    // On a busy machine, the page may handle the key late, but by less than 25 frames.
    for (int i = 0; i < 25; ++i) frame();
    const std::string letGo = messages_.back();
    for (int i = 0; i < 30; ++i) frame();
    EXPECT_EQ(messages_.back(), letGo);
}

TEST_F(WebViewTest, ADragScrollsThePage) {
    const Site site("<body style='height:5000px' onscroll=\"if (scrollY > 100) " + Send("'scrolled'") +
                    "\">");
    const WebView& view = Open(site.Address());
    ASSERT_TRUE(WaitUntil([&] { return !view.IsLoading(); }, kPatience));
    // The drag is repeated because a page ignores touches until it is drawn. A finger moving up by
    // 600 pixels covers 300 on the page, well over the 100 that the script requires.
    EXPECT_TRUE(WaitUntil(
        [&] {
            Drag(At(400, 1000), {0, 600}, 10);
            return !messages_.empty();
        },
        kPatience));
}

// After a change of network, old connections are dead. A page must not use them, even while the previous page
// is still loading.
TEST_F(WebViewTest, EachPageUsesANewConnection) {
    TestServer server;
    // The server keeps connections open between requests, so reusing one would be possible.
    server->set_keep_alive_max_count(9);
    server->set_keep_alive_timeout(3);
    std::set<int> ports;
    bool isNew = false;
    server->Get("/page", [&](const httplib::Request& request, httplib::Response& response) {
        // Each open connection has its own client port, so a port that is already in the set
        // reveals an old connection.
        isNew = ports.insert(request.remote_port).second;
        response.set_content("<img src=/late><img src=/soon onerror=\"" + Send("'here'") + "\">",
                             "text/html");
    });
    // The empty reply is not an image, so onerror runs and sends the message. The port is recorded
    // too, as a browser may use a second connection for images.
    server->Get("/soon", [&](const httplib::Request& request, auto&) { ports.insert(request.remote_port); });
    server->Get("/late", [](auto&, auto&) { std::this_thread::sleep_for(std::chrono::seconds(3)); });
    for (int i = 0; i < 2; ++i) {
        messages_.clear();
        WebView& view = Open(server.Url("/page"));
        ASSERT_TRUE(Receives("here"));
        EXPECT_TRUE(isNew);
        EXPECT_TRUE(view.IsLoading());
        view.PrepareToClose();
    }
}

// The process IDs of a process's running children.
std::vector<int> Children(const std::string& parent = "self") {
    std::vector<int> children;
    std::error_code isGone;
    for (const auto& task : std::filesystem::directory_iterator("/proc/" + parent + "/task", isGone)) {
        // Linux lists children separately for each thread that started them, so the lists of all
        // threads are joined.
        std::ifstream file(task.path() / "children");
        for (int child = 0; file >> child;) children.push_back(child);
    }
    return children;
}

// Whether a process has a descendant that can only see its own processes, as in a sandbox.
bool HasSandboxedChild(const std::string& parent) {
    // Processes in the same PID namespace have the same link target. The result is empty if the
    // link cannot be read, for example because the process has ended.
    const auto view = [](const std::string& program) {
        std::error_code isGone;
        return std::filesystem::read_symlink("/proc/" + program + "/ns/pid", isGone);
    };
    return std::ranges::any_of(Children(parent), [&](int child) {
        const std::string program = std::to_string(child);
        // An unreadable link must not count as a difference. The search also descends, since the
        // sandboxed process may be started by a helper.
        return (!view(program).empty() && view(program) != view("self")) || HasSandboxedChild(program);
    });
}

// The first page pauses while it fills the memory, the second one never does.
TEST_F(WebViewTest, APageThatUsesTooMuchMemoryIsClosed) {
    // The limit is 400 MB, which fill reaches after about 100 calls of 4 MB. It writes to each
    // array so that the memory is really used, and keeps the array so that it cannot be freed.
    WebEngine::Get()->LimitPageMemory(400 << 20);
    for (const char* way : {"setInterval(fill, 5)", "setTimeout(() => { for (;;) fill() }, 100)"}) {
        const Site site("<script>" + Send("'here'") +
                        "; const kept = [], fill = () => kept.push(new Uint8Array(4 << 20).fill(1)); " + way +
                        "</script>");
        messages_.clear();
        const WebView& view = Open(site.Address());
        ASSERT_TRUE(Receives("here"));
        EXPECT_TRUE(WaitUntil([&] { return !view.IsLoading() && !view.HasLoaded(); }, kPatience)) << way;
        view.Host().Destroy();
        Tick();
    }
}

// The first page sends long messages, the second one sends short messages faster than a busy app reads them.
TEST_F(WebViewTest, EndlessMessagesFromAPageDoNotFillTheMemory) {
    // Earlier tests may still use memory, so the limit is 200 MB above the current use.
    const std::int64_t most = Memory::Now().resident + 200 * Memory::kMegabyte;
    // Both pages try to send 4 million characters every 4 ms: 4 messages of a million, or 4000
    // messages of a thousand.
    for (const char* length : {"1e6", "1e3"}) {
        const Site site("<script>" + Send("'here'") + "; const text = 'x'.repeat(" + length +
                        "); setInterval(() => { for (let i = 0; i < 4e6 / text.length; ++i) " + Send("text") +
                        " }, 4)</script>");
        messages_.clear();
        const WebView& view = Open(site.Address());
        ASSERT_TRUE(Receives("here"));
        for (int i = 0; i < 20; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(200));
            Tick();
            ASSERT_LT(Memory::Now().resident, most) << length;
        }
        view.Host().Destroy();
        Tick();
    }
}

TEST_F(WebViewTest, ABusyPageClosesImmediately) {
    const Site site("<script>" + Send("'here'") + "; setTimeout(() => { for (;;) {} }, 100)</script>");
    const WebView& view = Open(site.Address());
    ASSERT_TRUE(Receives("here"));
    // The endless loop begins after 100 ms, so by now the page should no longer respond to
    // anything.
    std::this_thread::sleep_for(std::chrono::milliseconds(500));
    const std::size_t programs = Children().size();
    view.Host().Destroy();
    Tick();
    EXPECT_TRUE(WaitUntil([&] { return Children().size() < programs; }, 5));
}

TEST_F(WebViewTest, SandboxesTheWebProcess) {
    const Site site("<script>" + Send("'here'") + "</script>");
    Open(site.Address());
    ASSERT_TRUE(Receives("here"));
    if (!WebEngine::Get()->IsSandboxed()) GTEST_SKIP() << "this system has no sandbox";
    EXPECT_TRUE(HasSandboxedChild("self"));
}

TEST_F(WebViewTest, ClosedPagesLeaveNoProcessBehind) {
    const Site site("<script>" + Send("'here'") + "</script>");
    // If each of three pages left one process behind, there would be more than the two allowed
    // below.
    for (int i = 0; i < 3; ++i) {
        messages_.clear();
        const WebView& view = Open(site.Address());
        ASSERT_TRUE(Receives("here"));
        EXPECT_FALSE(Children().empty());
        view.Host().Destroy();
        Tick();
    }
    // Two processes may stay until the tests end: one loads pages, and with a sandbox, one filters messages
    // to other apps.
    EXPECT_TRUE(WaitUntil([] { return Children().size() <= 2; }, kPatience));
}

}  // namespace
