// A web page that is drawn into memory. What draws it is a large library, which the first page loads: this
// header is all that the app and that library know of each other.
#pragma once

#include "platform/draw/image.h"
#include "platform/ui/keyboard.h"

class WebPage {
public:
    // For an address that leads to no page.
    static constexpr char kMissing[] = "このページは表示できません。";

    struct Shape {
        PixelSize size;
        float scale = 1;  // pixels to one of the page's own
        bool operator==(const Shape&) const = default;
    };
    enum class Finger { Down, Moved, Up };

    // What a page tells, all of it while the engine turns.
    struct Events {
        std::function<void(PixelSize size, const Image::Pixel* pixels, std::size_t rowLength)> draw;
        // window.webkit.messageHandlers.app.postMessage("…"), of the page itself: frames in it aren't heard.
        std::function<void(const std::string& text)> message;
        // A field wants text; nothing: none does. Pixels from the upper left corner.
        std::function<void(std::optional<Rect> caret)> typing;
    };

    virtual ~WebPage() = default;
    virtual void Load(const std::string& address) = 0;
    virtual void Leave() = 0;  // the next page may break off what this one still loads
    virtual bool IsLoading() const = 0;
    virtual bool HasLoaded() const = 0;       // its server has sent it, and not an error
    virtual std::string Address() const = 0;  // of what it shows, not of what it loads
    virtual void SetShape(const Shape& shape) = 0;
    virtual void SetVisible(bool visible) = 0;  // a hidden page rests
    // Places are in pixels from the upper left corner, times as Clock::RealTime counts: the faster a finger,
    // the farther the page slides, and a page may ignore a touch that is older than its button.
    virtual void Touch(Finger finger, glm::ivec2 place, double time) = 0;
    virtual void Scroll(glm::ivec2 place, Vec2 way, double time) = 0;  // up and to the right
    virtual void Type(const std::string& text) = 0;
    virtual void Compose(const std::string& text) = 0;  // not yet decided on; "" ends it
    virtual void Press(Key key, double time) = 0;       // again and again while it is held
    virtual void LetGo(double time) = 0;                // of the key
    // What the script says, while the engine turns. Never, if it fails or the page goes before.
    virtual void RunScript(const std::string& script, std::function<void(const std::string&)> answer) = 0;
};

class WebEngine {
public:
    // Null where the library is missing.
    static WebEngine* Find();

    virtual ~WebEngine() = default;
    virtual bool IsSandboxed() const = 0;  // the programs that draw pages reach nothing else on this device
    // How much memory each page that opens from now on may fill. Then it ends, and says so.
    virtual void LimitPages(std::uint64_t bytes) = 0;
    virtual void ClearStoredData() = 0;  // cookies, and all else that pages keep
    // Null where nothing can be drawn.
    virtual std::unique_ptr<WebPage> Open(const WebPage::Shape& shape, WebPage::Events events) = 0;
    // Once per frame, while a page is open. It waits so long for more to do.
    virtual void ProcessEvents(std::chrono::milliseconds patience = {}) = 0;
};
