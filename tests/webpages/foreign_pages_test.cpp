// Pages of another server can do less than our own. Here the other server is on another port of this machine.

#include <gmock/gmock.h>

#include "shell/popups/common_popup_manager.h"
#include "tests/support/open_page.h"
#include "tests/support/test_server.h"

namespace {

using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

// Makes a script that posts the commands to the app one by one. They are passed as quoted
// JavaScript strings, separated by commas.
std::string Send(std::string_view commands) {
    return fmt::format("for (const command of [{}]) window.webkit.messageHandlers.app.postMessage(command);",
                       commands);
}

// Serve sets the script of the foreign page and GoTo leads the view there. The server's thread
// then reports the end of the script through isDone_, for which AwaitScript waits.
class ForeignPageTest : public OpenPage {
protected:
    ForeignPageTest() {
        FetchCatalogueAndReader();
        foreign_->Get("/done", [this](const httplib::Request&, httplib::Response&) { isDone_ = true; });
        foreign_->Get("/file", [this](const httplib::Request&, httplib::Response& response) {
            // A download runs no script that could report its end, so the request for the file
            // counts as the end.
            isDone_ = true;
            response.set_header("Content-Disposition", "attachment; filename=" + kFile);
            response.set_content("written", "application/octet-stream");
        });
    }

    // The page calls its server when its script has ended, whether it has succeeded or not.
    std::string Serve(std::string script) {
        foreign_->Get("/page", [this, script = std::move(script)](const httplib::Request& request,
                                                                  httplib::Response& response) {
            // Keeps the target and all headers of the request. This is written before the page is
            // sent, and so before its script can set isDone_; tests should read it only after
            // AwaitScript.
            heard_ = request.target;
            for (const auto& [name, value] : request.headers) heard_ += "\n" + name + ": " + value;
            response.set_content(
                "<script>try {" + script + "} finally { new Image().src = '/done' }</script>", "text/html");
        });
        return foreign_.Url("/page");
    }
    void GoTo(const std::string& address) {
        Script(fmt::format("location.href = '{}'", address));
        AwaitScript();
    }
    void AwaitScript() {
        EXPECT_TRUE(WaitUntil([&] { return isDone_.load(); }, kPatience));
        // The server may hear of the end before the app has handled the commands, so they get
        // another second.
        Wait(1);
    }
    static std::vector<std::filesystem::path> Written() {
        std::vector<std::filesystem::path> files;
        const std::filesystem::path home = getenv("HOME");
        for (const auto& folder : {home, home / "Downloads"}) {
            if (std::filesystem::exists(folder / kFile)) files.push_back(folder / kFile);
        }
        return files;
    }

    static inline const std::string kFile = "pirou-foreign-page-test";
    TestServer foreign_;
    std::string heard_;
    std::atomic<bool> isDone_ = false;
};

TEST_F(ForeignPageTest, CannotReadOrSetPersonalData) {
    // Our own page has this in its address. Otherwise its absence from the foreign request would
    // prove nothing.
    ASSERT_NE(view_->Address().find("kmop_uid="), std::string::npos);
    const auto address = page_->postalAddress;
    GoTo(Serve(Send("'FinishInput&last_name=Mallory'")));
    EXPECT_TRUE(WaitUntil([] { return CountPopups() == 0; }, kPatience))
        << "a foreign page can close its own popup";
    EXPECT_FALSE(address.Get());
    // The line break right after the path shows that the address has no query. The next check also
    // covers headers such as Referer and Cookie.
    EXPECT_THAT(heard_, StartsWith("/page\n"));
    EXPECT_THAT(heard_, Not(HasSubstr("kmop_uid")));
}

// The frame is inside the app's own form, where readers enter an address.
TEST_F(ForeignPageTest, CannotSendCommandsFromAFrame) {
    const std::string frame = Serve(Send("'FinishInput&last_name=Mallory', 'ClosePopup', 'ShopPopup'"));
    Script(fmt::format("document.body.innerHTML = '<iframe src={}>'", frame));
    // Waits for the script inside the frame, as that is the one that calls /done.
    AwaitScript();
    EXPECT_EQ(CountPopups(), 1);
    EXPECT_FALSE(page_->postalAddress.Get());
}

TEST_F(ForeignPageTest, CanOpenOnlyOneScreenPerTouch) {
    std::string flood = "'ShopPopup', 'StoryPlay&gstory_id=101', 'SceneMove&scene_name=MyPageScene'";
    for (int i = 0; i < 100; ++i) flood += ", 'DetailPopup&gstory_id=101'";
    // Sends the commands once while the page loads, without a touch, and once more at each touch.
    GoTo(Serve("onpointerdown = () => {" + Send(flood) + "};" + Send(flood)));
    EXPECT_EQ(CountPopups(), 1);
    Tap(view_->Host());
    EXPECT_TRUE(WaitUntil([] { return CountPopups() > 1; }));
    Wait(1);
    // Of the 103 commands, one has opened a popup above the page's own. It is a story's details
    // and not the shop, which is first in the list.
    EXPECT_EQ(CountPopups(), 2);
    EXPECT_TRUE(Popup("StoryDetailPopup"));
}

TEST_F(ForeignPageTest, CannotWriteFiles) {
    // An empty page is enough to get to the other server, so that /file in the scripts below is
    // requested there.
    GoTo(Serve(""));
    const std::string ways[] = {
        "const link = document.createElement('a'); link.href = '/file'; link.download = '" + kFile +
            "'; link.click()",
        "location.href = '/file'",
        "document.body.innerHTML = '<iframe src=/file>'",
    };
    for (const std::string& way : ways) {
        // The page and each earlier attempt have already set this, so without the reset the wait
        // would end at once.
        isDone_ = false;
        Script(way);
        AwaitScript();
        EXPECT_TRUE(Written().empty()) << way;
        // If a file was written after all, it must not make the next attempt fail or stay in the
        // home folder.
        for (const auto& each : Written()) std::filesystem::remove(each);
    }
}

}  // namespace
