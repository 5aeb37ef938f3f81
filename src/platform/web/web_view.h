// A web page over the scene: it lies above everything else and has its place in pixels.
//
//     WebView* view = WebView::Create("Rules");
//     view->message.Add(this, [this](const std::string& text) { … });  // what the page sends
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

    // On an object of its own in the scene, hidden.
    static WebView* Create(const std::string& name);
    static void ClearStoredData();  // what pages have kept of the reader

    Event<const std::string&> message;

    void SetMargins(const Margins& margins);
    void Load(const std::string& address);
    void SetVisible(bool visible);
    void Leave();                  // before it goes: the next page needn't wait until this one has come
    void TurnWheel(Vec2 notches);  // as ScrollView does, at the pointer
    bool IsLoading() const;        // or there is nothing to see yet
    bool HasLoaded() const { return !IsLoading() && page_ && page_->HasLoaded(); }
    std::string Address() const { return page_ ? page_->Address() : ""; }  // of what it shows
    // What a script says within the page, in a later frame. Never, if it fails or the page goes before.
    void RunScript(const std::string& script, std::function<void(const std::string&)> answer);

    void Paint(Painter& painter) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    WebPage::Shape Place();  // puts the object where the margins want it
    void Take(PixelSize size, const Image::Pixel* pixels, std::size_t rowLength);
    glm::ivec2 InPage(Vec2 place) const;  // pixels from its upper left corner
    void Follow(const Touch& touch, WebPage::Finger phase);
    void FollowTyping(std::optional<Rect> caret);

    Margins margins_;
    std::unique_ptr<WebPage> page_;
    WebPage::Shape shape_;
    PictureRef picture_;
    bool isDrawn_ = false;  // there is something to see
    std::optional<int> finger_;
    bool isTyping_ = false;
    bool hasKey_ = false;  // that the page hasn't taken yet
};
