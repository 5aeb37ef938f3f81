// A web page above all other widgets, except those of FilmScreen. Its position is in pixels:
//
//     WebView* view = WebView::Create("Rules");
//     view->message.Add(this, [this](const std::string& text) { … });  // called for messages from the page
//     view->Load("https://…");
#pragma once

#include "platform/ui/ui.h"
#include "platform/web/web_page.h"

class WebView : public Widget {
public:
    struct Margins {  // pixels, from the edges of the screen
        int left = 0, top = 0, right = 0, bottom = 0;
        bool operator==(const Margins&) const = default;
    };

    // Creates a hidden view on a new object.
    static WebView* Create(const std::string& name);
    static void ClearStoredData();  // cookies and everything else that pages have stored

    Event<const std::string&> message;

    void SetMargins(const Margins& margins);
    void Load(const std::string& address);
    void SetVisible(bool visible);
    // Says that the page is about to close. From then on, loading another page may cut off what this one is
    // still loading.
    void PrepareToClose();
    void TurnWheel(Vec2 notches);  // scrolls the page, as ScrollView does with a list
    bool IsLoading() const;        // also true until the page is drawn
    bool HasLoaded() const { return !IsLoading() && page_ && page_->HasLoaded(); }
    std::string Address() const { return page_ ? page_->Address() : ""; }  // of the page that is shown
    // Runs a script in the page, and calls `answer` with its result in a later frame. Never calls it if the
    // result isn't a string, if the script fails, or if the page is closed first.
    void RunScript(const std::string& script, std::function<void(const std::string&)> answer);

    void Paint(Painter& painter) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    WebPage::Viewport ApplyMargins();
    void ShowPicture(PixelSize size, const Image::Pixel* pixels, std::size_t rowLength);
    glm::ivec2 ToPagePosition(Vec2 place) const;
    void SendTouch(const Touch& touch, WebPage::TouchPhase phase);
    void UpdateKeyboard(std::optional<Rect> caret);

    Margins margins_;
    std::unique_ptr<WebPage> page_;
    WebPage::Viewport viewport_;
    PictureRef picture_;
    bool isPageDrawn_ = false;
    std::optional<int> finger_;
    bool isTyping_ = false;
    bool wasKeyPressed_ = false;
};
