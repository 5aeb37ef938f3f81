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

class LoadingPanel;

class WebViewPopup : public Component {
public:
    void SetUrl(const std::string& url);  // opens a URL, or a path of our own server
    std::string Url() const;              // URL of the visible page, after any links
    void OnCloseButton();
    virtual void callbackAction(const std::string& catchEvent);  // runs a command that the page has sent
    virtual void Close();                                        // closes the popup, and ignores the page
    bool IsOurs() const;  // true if the visible page is from our own server
    bool AcceptsCommands() const;
    // Ignores the page's commands until the reader touches it again. Pages of our own server need no touch.
    void RequireNewTouch() { isTouched_ = false; }
    void RunCommand(Task<> task);  // runs a command's task; until it ends, other commands are ignored
    // For pages that have their own, for example in a form. The button still appears if the page hasn't
    // loaded, or doesn't respond any more.
    void HideCloseButton() { hasOwnCloseButton_ = true; }
    void SetLandscape(bool onSide) { isLandscape_ = onSide; }
    std::string Route() const;  // this page's name in the event log, as a route to a story
    virtual std::string StoryRoute() const { return Route(); }  // the route when a story begins on this page
    // True if taps on links to the browser are reported to the server.
    virtual bool ReportsLinks() const { return true; }

    Choice<PostalAddress> postalAddress;  // what the reader has entered in an address form

    // Returns the URL to load: for our own server, with the reader's identity and the app's version; for
    // others, unchanged.
    static std::string GetWebViewUrl(const std::string& url);
    // True for our own server; `domain` is the scheme, host and port.
    static bool CheckOwnServer(const std::string& domain);
    // Returns a URL's query for our server: encrypts all values that aren't numbers or encrypted already, and
    // adds the reader's identity and the app's version.
    static std::string GetRequestParamsToString(std::string_view queryString);
    // Encrypts and completes a query that is already split into its parameters.
    static StringUtility::Query GetRequestParams(StringUtility::Query param);

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;
    virtual bool IsCovered() const;
    virtual void Fit();               // sets the page's place on the screen
    void SetFrameAlpha(float share);  // sets the alpha of everything except the page

    Ref<WebView> mWebView;

private:
    void HideLoading();
    void FadeInFrame();
    void ShowPage(bool visible);
    bool PingPage();  // asks the page whether it still responds; false if it left the last ping unanswered

    bool isLandscape_ = false;
    bool isClose_ = false;
    bool isVisible_ = false;
    float frameAlpha_ = 0;
    double openedAt_ = 0;
    bool hasOwnCloseButton_ = false;
    std::shared_ptr<bool> hasAnswered_;
    std::chrono::steady_clock::time_point pingedAt_;
    bool isTouched_ = false;  // the reader has touched the page since its last command
    int popupLevel_ = 0;      // number of open popups, counted from the bottom up to this one
    TaskHandle command_;
    Ref<Widget> widget_;      // its alpha tells whether the popup has faded in
    std::string webViewUrl_;  // the URL given to SetUrl
    Ref<LoadingPanel> loading_;
};
