#include "platform/web/web_view.h"

#include <httplib.h>

#include "tests/support/screen.h"

namespace {

constexpr float kPatience = 60;  // seconds: the first page starts programs of its own

// A page on this machine.
class Site {
public:
    explicit Site(const std::string& page) {
        server_.Get("/page", [page](const httplib::Request&, httplib::Response& response) {
            response.set_content(
                "<!doctype html><meta charset=utf-8>"
                "<meta name=viewport content='width=device-width'>" +
                    page,
                "text/html");
        });
        port_ = server_.bind_to_any_port("127.0.0.1");
        thread_ = std::thread([this] { server_.listen_after_bind(); });
    }
    ~Site() {
        server_.stop();
        thread_.join();
    }
    std::string Address() const { return fmt::format("http://127.0.0.1:{}/page", port_); }

private:
    httplib::Server server_;
    int port_ = 0;
    std::thread thread_;
};

// The screen is a phone's of 960 x 1708 pixels: each of the page's own is two of them.
class WebViewTest : public Screen {
protected:
    WebViewTest() : Screen({960, 1708}) {}

    WebView& Open(const std::string& address) {
        WebView& view = *WebView::Create("Page");
        view.SetMargins({80, 100, 80, 200});
        view.message.Add([this](const std::string& text) { messages_.push_back(text); });
        view.SetVisible(true);
        view.Load(address);
        return view;
    }
    bool Hears(const std::string& text) {
        return WaitUntil([&] { return std::ranges::find(messages_, text) != messages_.end(); }, kPatience);
    }
    // Pixels from the upper left corner of the page.
    static Vec2 At(float x, float y) { return {80 + x, 1708 - 100 - y}; }
    static std::string Send(const std::string& script) {
        return "window.webkit.messageHandlers.app.postMessage(" + script + ")";
    }

    std::vector<std::string> messages_;
};

TEST_F(WebViewTest, ShowsThePageWhereItBelongsAndBringsItTaps) {
    const Site site(
        "<body style='margin:0;background:#ce5396'><button onclick=\"" +
        Send("'width ' + innerWidth + ' ' + event.clientX") +
        "\" style='position:absolute;left:100px;top:200px;width:100px;height:50px'>押す</button>");
    Open(site.Address());
    const Image::Pixel rose = 0xffce5396, black = 0xff000000;
    ASSERT_TRUE(WaitUntil([&] { return Picture().Row(102)[82] == rose; }, kPatience));
    const Image picture = Picture();
    Look("web-page");
    EXPECT_EQ(picture.Row(102)[78], black) << "beside the page";
    EXPECT_EQ(picture.Row(1708 - 202)[960 - 82], rose);
    EXPECT_EQ(picture.Row(1708 - 198)[960 - 82], black) << "below it";
    Tap(At(300, 450));
    EXPECT_TRUE(Hears("width 400 150"));
}

}  // namespace
