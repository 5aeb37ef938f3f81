// A web page in a popup: news, help, rules, forms. WebPages::Open shows one.
//
// Pages of our own server learn who is reading, and lead on into the app by short messages:
// "SceneMove&scene_name=HomeScene". Others can show something more, where the reader touches them.
#pragma once

#include "core/storage/string_utility.h"
#include "platform/web/web_view.h"
#include "shell/popups/close_signal.h"
#include "shell/web/postal_address.h"

class LoadingPanel;

class WebViewPopup : public Component {
public:
    void SetUrl(const std::string& url);  // an address, or a path of our own server
    std::string Url() const;              // of the page that the reader has come to, to open it again
    void OnCloseButton();
    virtual void callbackAction(const std::string& catchEvent);  // what the page asks for
    virtual void Close();                    // what the page asks for afterwards comes too late
    bool IsOurs() const;                     // a page of our own server is shown
    bool AcceptsCommands() const;            // the page, for more than its end
    void UseTouch() { isTouched_ = false; }  // a foreign page needs another one for its next request
    void Do(Task<> task);                    // what the page asks for; until it is done, nothing else counts
    // A form that ends by its own buttons only. The popup's button is there where the page hasn't come, and
    // where it has stopped: its scripts may hang, or the program that draws it has died.
    void LeaveClosingToPage() { isLeftToPage_ = true; }
    void SetOnSide(bool onSide) { isOnSide_ = onSide; }  // as the screen is
    std::string Route() const;                           // of readers who come from here, for the event log
    virtual std::string StoryRoute() const { return Route(); }  // ... who begin a story
    virtual bool ReportsLinks() const { return true; }          // out of the app, where the page wants it

    Choice<PostalAddress> address;  // for whoever has opened the page, and waits for it

    // An address of our own server with who is reading and in which app; any other stays as it is.
    static std::string GetWebViewUrl(const std::string& url);
    static bool CheckOwnServer(const std::string& domain);  // scheme, host and port
    static std::string GetRequestParamsToString(std::string_view queryString);
    static StringUtility::Query GetRequestParams(StringUtility::Query param);

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;
    virtual bool IsCovered() const;  // by what it has opened, for example
    virtual void Fit();           // the popup to the page: that lies on the screen by proportions of its own
    void ShowSheet(float share);  // all but the page; it comes by itself, together with the page

    Ref<WebView> mWebView;

private:
    void HideLoading();
    void FadeInSheet();  // once the page has loaded, or after kPatience
    void ShowPage(bool visible);
    bool PingPage();  // returns false if the page's scripts haven't answered the last ping in time

    bool isOnSide_ = false;
    bool isClose_ = false;
    bool isVisible_ = false;
    bool isLoading_ = false;  // the page, or another one after it
    float sheet_ = 0;         // how much of it is there
    double opened_ = 0;
    bool isLeftToPage_ = false;
    std::shared_ptr<bool> hasAnswered_;  // the last ping
    std::chrono::steady_clock::time_point asked_;
    bool isTouched_ = false;  // since the page has asked for something
    int level_ = 0;           // of the popups, this one among them
    TaskHandle work_;
    Ref<Widget> widget_;
    std::string webViewUrl_;
    Ref<LoadingPanel> loading_;
};
