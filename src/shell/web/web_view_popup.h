// A web page in a popup, such as news, help or a form. WebPages::Open shows one.
//
// Pages of our own server get the reader's identity. They control the app with messages such as
// "SceneMove&scene_name=HomeScene". Pages of other servers can do this only after the reader has touched
// them.
#pragma once

#include "core/storage/string_utility.h"
#include "platform/web/web_view.h"
#include "shell/popups/close_signal.h"
#include "shell/web/postal_address.h"

class LoadingPanel;  // shows that the app is busy

class WebViewPopup : public Component {
public:
    void SetUrl(const std::string& url);  // an address, or a path of our own server
    std::string Url() const;              // address of the visible page, after any links
    void OnCloseButton();                 // reports the tap, and closes the popup
    virtual void callbackAction(const std::string& catchEvent);  // runs a command that the page has sent
    virtual void Close();                                        // closes the popup, and ignores the page
    bool IsOurs() const;           // true if the visible page is from our own server
    bool AcceptsCommands() const;  // true if the page may run commands now
    // Pages of other servers need a new touch for each command.
    void RequireNewTouch() { isTouched_ = false; }
    void RunCommand(Task<> task);  // runs a command's task; until it ends, other commands are ignored
    // For forms with their own buttons to close them. The popup's close button appears only if the page
    // hasn't loaded, or doesn't respond any more.
    void RequireClosingByPage() { isClosedByPage_ = true; }
    void SetLandscape(bool onSide) { isLandscape_ = onSide; }  // true on a landscape screen
    std::string Route() const;  // route of readers who come from this page, for the event log
    virtual std::string StoryRoute() const { return Route(); }  // for readers who begin a story here
    // True if taps on links to the browser are reported to the server.
    virtual bool ReportsLinks() const { return true; }

    Choice<PostalAddress> address;  // set by an address form, for the code that opened it

    // Adds the reader's identity and the app's version to an address of our own server. Returns all other
    // addresses unchanged.
    static std::string GetWebViewUrl(const std::string& url);
    // True for our own server; `domain` is the scheme, host and port.
    static bool CheckOwnServer(const std::string& domain);
    // These two encrypt a query's values, unless they are numbers or encrypted already, and add the reader's
    // identity and the app's version.
    static std::string GetRequestParamsToString(std::string_view queryString);
    static StringUtility::Query GetRequestParams(StringUtility::Query param);

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;
    virtual bool IsCovered() const;   // true if another popup covers this one
    virtual void Fit();               // sets the page's place on the screen, and the popup's size
    void SetFrameAlpha(float share);  // sets the alpha of everything except the page

    Ref<WebView> mWebView;  // the web page

private:
    void HideLoading();           // hides the loading panel
    void FadeInFrame();           // makes the popup appear once the page has loaded, or after kPatience
    void ShowPage(bool visible);  // shows or hides the web page
    bool PingPage();  // returns false if the page's scripts haven't answered the last ping in time

    bool isLandscape_ = false;
    bool isClose_ = false;                            // the popup is closing
    bool isVisible_ = false;                          // the web page is visible
    bool isLoading_ = false;                          // the page, or the next one after a link, is loading
    float frameAlpha_ = 0;                            // alpha of the popup without its page
    double openedAt_ = 0;                             // seconds on the app's clock
    bool isClosedByPage_ = false;                     // the page has its own buttons to close it
    std::shared_ptr<bool> hasAnswered_;               // whether the page has answered the last ping
    std::chrono::steady_clock::time_point pingedAt_;  // when PingPage sent the last ping
    bool isTouched_ = false;     // the reader has touched the page since its last command
    int popupLevel_ = 0;         // number of open popups, counted from the bottom up to this one
    TaskHandle command_;         // the command that is running
    Ref<Widget> widget_;         // the popup's own widget
    std::string webViewUrl_;     // the address given to SetUrl
    Ref<LoadingPanel> loading_;  // visible until the page appears
};
