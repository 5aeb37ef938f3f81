// A web page that is drawn into memory. The engine that draws it is a large library, loaded for the first
// page. The app and that library only share this header.
#pragma once

#include "platform/draw/image.h"
#include "platform/ui/keyboard.h"

class WebPage {
public:
    // Shown if the address leads to no page.
    static constexpr char kNoPageText[] = "このページは表示できません。";

    struct Viewport {
        PixelSize size;
        float scale = 1;  // screen pixels per pixel of the page
        bool operator==(const Viewport&) const = default;
    };
    enum class TouchPhase { Down, Moved, Up };

    // Callbacks of a page, which are only called during ProcessEvents.
    struct Events {
        // Called with each new picture of the page. `rowLength`: pixels from the start of a row to that of
        // the next.
        std::function<void(PixelSize size, const Image::Pixel* pixels, std::size_t rowLength)> draw;
        // Called for messages that the page sends with window.webkit.messageHandlers.app.postMessage("…").
        // Messages from frames in the page are ignored.
        std::function<void(const std::string& text)> message;
        // The caret of the text field that has the focus, in pixels from the upper left corner. Empty if none
        // has it.
        std::function<void(std::optional<Rect> caret)> caretMoved;
    };

    virtual ~WebPage() = default;
    virtual void Load(const std::string& address) = 0;
    // Says that this page will close soon. From then on, Load of another WebPage may cancel what this one is
    // still loading.
    virtual void PrepareToClose() = 0;
    virtual bool IsLoading() const = 0;
    virtual bool HasLoaded() const = 0;       // true if the server has sent the page and no error
    virtual std::string Address() const = 0;  // of the page that is shown, not of one that is loading
    virtual void SetViewport(const Viewport& viewport) = 0;
    virtual void SetVisible(bool visible) = 0;  // a hidden page is paused
    // Positions are in pixels from the upper left corner, times are those of Clock::RealTime. The time
    // matters: a fast swipe scrolls further, and a page may ignore touches that are older than its button.
    virtual void Touch(TouchPhase phase, glm::ivec2 place, double time) = 0;
    virtual void Scroll(glm::ivec2 place, Vec2 distance, double time) = 0;  // positive: up and to the right
    virtual void Type(const std::string& text) = 0;
    virtual void Compose(const std::string& text) = 0;  // unfinished text; "" ends it
    virtual void PressKey(Key key, double time) = 0;    // call it repeatedly while the key is held
    virtual void ReleaseKey(double time) = 0;
    // Runs a script in the page, and calls `answer` with its result during ProcessEvents. Never calls it if
    // the result isn't a string, if the script fails, or if the page is closed first.
    virtual void RunScript(const std::string& script, std::function<void(const std::string&)> answer) = 0;
};

class WebEngine {
public:
    // Returns the engine, and loads its library with the first call. Null if the library is missing.
    static WebEngine* Get();

    virtual ~WebEngine() = default;
    // True if the processes that draw pages can't access anything else on this device.
    virtual bool IsSandboxed() const = 0;
    // Limits the memory of each page that is opened from now on. A page that exceeds it is replaced by a
    // message.
    virtual void LimitPageMemory(std::uint64_t bytes) = 0;
    virtual void ClearStoredData() = 0;
    // Creates an empty page. Null if the engine can't draw.
    virtual std::unique_ptr<WebPage> Open(const WebPage::Viewport& viewport, WebPage::Events events) = 0;
    // Lets the engine load and draw the open pages. Call it once per frame while there is one. It waits up to
    // `patience` for further events.
    virtual void ProcessEvents(std::chrono::milliseconds patience = {}) = 0;
};
