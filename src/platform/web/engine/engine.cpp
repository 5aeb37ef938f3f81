// The web engine. It draws pages into shared memory, so it needs no display.

#include <wayland-server.h>
#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>
#include <wpe/webkit.h>

#include <thread>

#include "platform/web/engine/context.h"
#include "platform/web/engine/messages.h"
#include "platform/web/engine/script_text.h"
#include "platform/web/engine/text_input.h"
#include "platform/web/engine/webkit_api.h"
#include "platform/web/web_page.h"

namespace {

constexpr auto kLongestTurn = std::chrono::milliseconds(15);  // limit for the engine's events per frame
// Pause between two looks for new events, so that waiting doesn't keep a processor core busy.
constexpr auto kGlance = std::chrono::microseconds(500);
constexpr guint kGood = 200, kRefused = 400;  // HTTP status codes; errors start with kRefused
// Tolerates small mistakes in an address, and leaves its percent signs encoded.
constexpr auto kAsItCan = static_cast<GUriFlags>(G_URI_FLAGS_PARSE_RELAXED | G_URI_FLAGS_ENCODED);
constexpr char kFont[] = "Noto Sans CJK JP";
// The beginning of a page for messages. The words are appended to it, and HTML doesn't require the
// closing tags.
constexpr char kNotice[] =
    "<!doctype html><meta charset=utf-8><meta name=viewport content='width=device-width'>"
    "<body style='margin:0;display:grid;place-content:center;height:100vh;text-align:center;line-height:1.8;"
    "color:#0e1438;background:#fff'>";
constexpr char kFailure[] = "ページを読み込めませんでした。<br>通信環境をご確認ください。";
constexpr char kEnd[] = "ページを表示できなくなりました。";

// Gives back one reference. The object itself lives on if others, such as the engine, still hold
// theirs.
template <class T>
struct Unref {
    void operator()(T* object) const { g_object_unref(object); }
};
template <class T>
using GRef = std::unique_ptr<T, Unref<T>>;

using Answer = std::function<void(const std::string&)>;

std::uint32_t Milliseconds(double seconds) { return static_cast<std::uint32_t>(seconds * 1000); }

// Back becomes Escape, since the engine gets keys as on a keyboard.
std::uint32_t CodeOf(Key key) {
    switch (key) {
        case Key::Enter:
            return WPE_KEY_Return;
        case Key::Tab:
            return WPE_KEY_Tab;
        case Key::Backspace:
            return WPE_KEY_BackSpace;
        case Key::Delete:
            return WPE_KEY_Delete;
        case Key::Left:
            return WPE_KEY_Left;
        case Key::Right:
            return WPE_KEY_Right;
        case Key::Up:
            return WPE_KEY_Up;
        case Key::Down:
            return WPE_KEY_Down;
        case Key::Home:
            return WPE_KEY_Home;
        case Key::End:
            return WPE_KEY_End;
        case Key::Back:
            return WPE_KEY_Escape;
    }
    return 0;
}

// Receives the pictures that the engine draws. It belongs to the view, which may exist longer than the Page
// while a script is running.
struct Output {
    // Copies the function instead of referring to the page's events, because the page may be gone
    // when a picture arrives.
    explicit Output(const WebPage::Events& events) : draw(events.draw) {
        static constexpr wpe_view_backend_exportable_fdo_client kClient{nullptr, nullptr, Take, nullptr,
                                                                        nullptr};
        // The size of 1 x 1 is only a start. The page's constructor sets the real one with
        // SetViewport.
        exportable = wpe_view_backend_exportable_fdo_create(&kClient, this, 1, 1);
    }
    ~Output() { wpe_view_backend_exportable_fdo_destroy(exportable); }
    Output(const Output&) = delete;

    static void Take(void* output, wpe_fdo_shm_exported_buffer* exported) {
        // The names are bound in the order in which the fields are declared, so that order matters
        // here.
        const auto& [draw, exportable] = *static_cast<Output*>(output);
        wl_shm_buffer* buffer = wpe_fdo_shm_exported_buffer_get_shm_buffer(exported);
        // The picture lies in memory shared with another process. Reading it between these two
        // calls keeps the app alive if that process has shrunk the memory meanwhile.
        wl_shm_buffer_begin_access(buffer);
        // The stride comes in bytes, and the receiver gets it in pixels. It can be greater than
        // the width, so rows must not be taken as adjacent. The pixels are valid only during this
        // call, because the buffer is released right after it.
        draw({wl_shm_buffer_get_width(buffer), wl_shm_buffer_get_height(buffer)},
             static_cast<const Image::Pixel*>(wl_shm_buffer_get_data(buffer)),
             static_cast<std::size_t>(wl_shm_buffer_get_stride(buffer)) / sizeof(Image::Pixel));
        wl_shm_buffer_end_access(buffer);
        wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(exportable, exported);
        // Lets the engine go on to its next picture. Without this call, the page would stop after
        // the first one.
        wpe_view_backend_exportable_fdo_dispatch_frame_complete(exportable);
    }

    decltype(WebPage::Events::draw) draw;
    wpe_view_backend_exportable_fdo* exportable = nullptr;
};

// Joins a view of the engine, the output that takes its pictures and the input method that passes
// on text. Commands go to the view or its backend, and the engine's answers come back as callbacks
// while ProcessEvents runs the main loop. Since many callbacks hold a plain pointer to the page,
// the destructor has to disconnect them.
class Page final : public WebPage {
public:
    Page(const Viewport& shape, Events events)
        : events_(std::move(events)), output_(std::make_unique<Output>(events_).release()) {
        // The view calls this when it no longer needs its backend, and the output is deleted only
        // then. That is why the constructor releases it from its unique_ptr.
        const auto end = [](gpointer output) {
            const std::unique_ptr<Output> owner(static_cast<Output*>(output));
        };
        const GRef<WebKitSettings> settings(
            webkit_settings_new_with_settings("default-font-family", kFont, "sans-serif-font-family", kFont,
                                              "default-charset", "utf-8", nullptr));
        view_.reset(WebKitApi::CreateView(
            WebContext::Get(), webkit_web_view_backend_new(Backend(), end, output_), settings.get()));
        PageMessages::Connect(view_.get(), [this](const std::string& origin, const std::string& text) {
            // Ignores late messages of a previous page from another site.
            if (address_.starts_with(origin + '/')) events_.message(text);
        });
        input_.reset(TextInput::Create(
            {[this](bool wanted) { Focus(wanted); }, [this](const Rect& caret) { FollowCaret(caret); }}));
        webkit_web_view_set_input_method_context(view_.get(), input_.get());
        g_signal_connect(view_.get(), "load-changed", G_CALLBACK(NoteAddress), this);
        g_signal_connect(view_.get(), "load-failed", G_CALLBACK(ShowFailure), this);
        g_signal_connect(view_.get(), "web-process-terminated", G_CALLBACK(ShowEnd), this);
        // Decide needs no page and gets none, so the destructor, which disconnects by that
        // pointer, leaves this handler in place.
        g_signal_connect(view_.get(), "decide-policy", G_CALLBACK(Decide), nullptr);
        // All zeros, including alpha, so the page's background is transparent where the page
        // doesn't paint one.
        WebKitColor clear{};
        webkit_web_view_set_background_color(view_.get(), &clear);
        SetViewport(shape);
        SetVisible(true);
        open_.push_back(this);
    }
    // Cuts all ways back to this object before its members go. The view can outlive it and deliver
    // pictures, so the output gets a function that ignores them, whatever the number of arguments.
    ~Page() override {
        PrepareToClose();
        output_->draw = [](auto...) {};
        TextInput::Disconnect(input_.get());
        PageMessages::Disconnect(view_.get());
        g_signal_handlers_disconnect_by_data(view_.get(), this);
        // Otherwise a busy process would run for ten more seconds.
        webkit_web_view_terminate_web_process(view_.get());
    }

    // Old connections are closed only while no open page is loading, because closing them would
    // interrupt that page.
    void Load(const std::string& address) override {
        // After a change of network, old connections are dead, and this page would wait for them.
        if (std::ranges::none_of(open_, &Page::IsLoading)) WebKitApi::CloseConnections(WebContext::Get());
        if (g_uri_is_valid(address.c_str(), kAsItCan, nullptr))
            webkit_web_view_load_uri(view_.get(), address.c_str());
        else
            Show(view_.get(), kNoPageText, address.c_str());  // the engine ignores an invalid address
    }
    // Takes the page off the list, so that Load no longer considers whether it is loading. The
    // destructor calls this too; a second call finds nothing to erase.
    void PrepareToClose() override { std::erase(open_, this); }
    bool IsLoading() const override { return webkit_web_view_is_loading(view_.get()) != FALSE; }
    // True only for the status 200. Before there is a response, the result is false.
    bool HasLoaded() const override {
        WebKitURIResponse* response = ResponseOf(view_.get());
        return response && webkit_uri_response_get_status_code(response) == kGood;
    }
    std::string Address() const override { return address_; }

    // Enlarges the page. If the engine were told about a denser screen instead, it would lose thin lines.
    void SetViewport(const Viewport& viewport) override {
        // The engine gets unsigned sizes, in which a negative number would become huge, so each
        // side is at least 1.
        const auto side = [](int pixels) { return static_cast<std::uint32_t>(std::max(1, pixels)); };
        webkit_web_view_set_zoom_level(view_.get(), viewport.scale);
        wpe_view_backend_dispatch_set_size(Backend(), side(viewport.size.width), side(viewport.size.height));
    }

    void SetVisible(bool visible) override {
        constexpr std::uint32_t kStates = wpe_view_activity_state_visible | wpe_view_activity_state_focused |
                                          wpe_view_activity_state_in_window;
        visible ? wpe_view_backend_add_activity_state(Backend(), kStates)
                : wpe_view_backend_remove_activity_state(Backend(), kStates);
    }

    // Every phase other than Down and Moved lifts the finger. The engine sees a single finger,
    // with the number 0.
    void Touch(TouchPhase phase, glm::ivec2 place, double time) override {
        const auto type = phase == TouchPhase::Down    ? wpe_input_touch_event_type_down
                          : phase == TouchPhase::Moved ? wpe_input_touch_event_type_motion
                                                       : wpe_input_touch_event_type_up;
        const wpe_input_touch_event_raw point{type, Milliseconds(time), 0, place.x, place.y};
        wpe_input_touch_event event{&point, 1, type, 0, point.time, 0};
        wpe_view_backend_dispatch_touch_event(Backend(), &event);
    }

    void Scroll(glm::ivec2 place, Vec2 distance, double time) override {
        constexpr auto kType = static_cast<wpe_input_axis_event_type>(
            wpe_input_axis_event_type_motion_smooth | wpe_input_axis_event_type_mask_2d);
        // Only the horizontal distance changes its sign. The event is passed on by its base, and
        // the 2D bit in the type tells the engine that the two distances follow it.
        wpe_input_axis_2d_event event{
            {kType, Milliseconds(time), place.x, place.y, 0, 0, 0}, -distance.x, distance.y};
        wpe_view_backend_dispatch_axis_event(Backend(), &event.base);
    }

    void Type(const std::string& text) override { TextInput::Type(input_.get(), text); }
    void Compose(const std::string& text) override { TextInput::Compose(input_.get(), text); }

    // At most one key is held: pressing another releases the first. The same key again is sent as
    // a second press without a release, as when a key repeats.
    void PressKey(Key key, double time) override {
        if (held_ != key) ReleaseKey(time);
        held_ = key;
        Send(key, true, time);
    }
    void ReleaseKey(double time) override {
        // Empties `held_` while reading it, so a second release sends nothing.
        if (held_) Send(*std::exchange(held_, {}), false, time);
    }

    // The answer comes later, from the main loop. Until then the function lies on the heap, and
    // `take` becomes its owner and deletes it in each case. It isn't called if the script fails or
    // its result gives no text, so callers can't count on an answer.
    void RunScript(const std::string& script, Answer answer) override {
        const auto take = [](GObject* view, GAsyncResult* result, gpointer asked) {
            const std::unique_ptr<Answer> owner(static_cast<Answer*>(asked));
            const GRef<JSCValue> given(WebKitApi::TakeResult(WEBKIT_WEB_VIEW(view), result));
            if (const auto text = given ? TextOf(given.get()) : std::nullopt) (*owner)(*text);
        };
        WebKitApi::RunScript(view_.get(), script.c_str(), nullptr, take,
                             std::make_unique<Answer>(std::move(answer)).release());
    }

private:
    wpe_view_backend* Backend() const {
        return wpe_view_backend_exportable_fdo_get_view_backend(output_->exportable);
    }

    // Changes the address only when the new page begins to show. Otherwise the current page could pretend to
    // have the address that it is leaving for.
    static void NoteAddress(WebKitWebView* view, WebKitLoadEvent event, gpointer page) {
        const char* address = event == WEBKIT_LOAD_COMMITTED ? webkit_web_view_get_uri(view) : nullptr;
        if (address) static_cast<Page*>(page)->address_ = address;
        if (event == WEBKIT_LOAD_FINISHED) static_cast<Page*>(page)->FillRefusal();
    }

    // Shows a message if the server has refused the page without sending any text.
    void FillRefusal() {
        WebKitURIResponse* response = ResponseOf(view_.get());
        // Goes on only for a status of 400 or more, so a page without a response is left alone.
        if (!response || webkit_uri_response_get_status_code(response) < kRefused) return;
        // Adding the value to an empty string turns it into the text "true" or "false", which is
        // compared below.
        RunScript("'' + document.body.hasChildNodes()", [this](const std::string& hasWords) {
            if (hasWords == "false") Show(view_.get(), kNoPageText, address_.c_str());
        });
    }

    // Returns null as long as the view has no main resource or the resource has no response, so
    // callers must check.
    static WebKitURIResponse* ResponseOf(WebKitWebView* view) {
        WebKitWebResource* page = webkit_web_view_get_main_resource(view);
        return page ? webkit_web_resource_get_response(page) : nullptr;
    }

    static gboolean ShowFailure(WebKitWebView* view, WebKitLoadEvent, const char* address,
                                const GError* error, gpointer page) {
        const auto is = [error](GQuark domain, int code) { return g_error_matches(error, domain, code); };
        // The address leads to no page, but for example to a download. A page that is already shown stays.
        const bool isNone =
            is(WEBKIT_POLICY_ERROR, WEBKIT_POLICY_ERROR_FRAME_LOAD_INTERRUPTED_BY_POLICY_CHANGE);
        // A cancelled load shows nothing, and neither does a download that starts from a shown
        // page. If no page has been shown yet, the download gives the text for a missing page, so
        // the view doesn't stay empty.
        const bool isOver = is(WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED) ||
                            (isNone && !static_cast<Page*>(page)->address_.empty());
        const bool isMissing = isNone || is(WEBKIT_POLICY_ERROR, WEBKIT_POLICY_ERROR_CANNOT_SHOW_URI);
        if (!isOver) Show(view, isMissing ? kNoPageText : kFailure, address);
        // Tells the engine that the failure has been handled, so it doesn't show its own error
        // page.
        return TRUE;
    }

    // Called when the process that draws the page has ended. A new process then shows a message.
    static void ShowEnd(WebKitWebView* view, WebKitWebProcessTerminationReason, gpointer page) {
        Show(view, kEnd, static_cast<Page*>(page)->address_.c_str());
    }
    // The message takes the place of the page but is loaded under the given address, so the view
    // still reports that address and not one of the message.
    static void Show(WebKitWebView* view, const char* words, const char* address) {
        webkit_web_view_load_alternate_html(view, (std::string(kNotice) + words).c_str(), address, nullptr);
    }

    // Links that ask for a new window open in this one.
    static gboolean Decide(WebKitWebView* view, WebKitPolicyDecision* decision, WebKitPolicyDecisionType type,
                           gpointer) {
        // FALSE leaves all other decisions to the engine's default.
        if (type != WEBKIT_POLICY_DECISION_TYPE_NEW_WINDOW_ACTION) return FALSE;
        auto* action = webkit_navigation_policy_decision_get_navigation_action(
            WEBKIT_NAVIGATION_POLICY_DECISION(decision));
        // Loads the whole request, not just its address, so that a form sent to a new window keeps
        // its data. The decision is then ignored, and no window opens.
        webkit_web_view_load_request(view, webkit_navigation_action_get_request(action));
        webkit_policy_decision_ignore(decision);
        return TRUE;
    }

    void Send(Key key, bool isDown, double time) {
        wpe_input_keyboard_event event{Milliseconds(time), CodeOf(key), 0, isDown, 0};
        wpe_view_backend_dispatch_keyboard_event(Backend(), &event);
    }

    void Focus(bool wanted) {
        isTyping_ = wanted;
        // An empty rectangle says that typing has begun but the caret's place isn't known yet;
        // FollowCaret delivers it. No value means that typing has ended.
        events_.caretMoved(wanted ? std::optional(Rect{}) : std::nullopt);
    }

    // The engine gives the position from the top of the page, even if the page is scrolled.
    void FollowCaret(Rect caret) {
        // Scrolling is counted in the page's units and the caret in enlarged ones, hence the zoom.
        // A caret at 700, scrolled by 300 with a zoom of 2, is at 100 on the screen. The answer
        // comes later, so it is dropped if the field has lost the focus by then.
        RunScript("'' + scrollY", [this, caret](const std::string& scrolled) mutable {
            caret.y -= std::strtof(scrolled.c_str(), nullptr) *
                       static_cast<float>(webkit_web_view_get_zoom_level(view_.get()));
            if (isTyping_) events_.caretMoved(caret);
        });
    }

    // Shared by all pages. Each is listed from the end of its constructor until PrepareToClose.
    static inline std::vector<const Page*> open_;

    // Must stay before `output_`, because members are initialized in this order and the output
    // copies a function from here.
    Events events_;
    Output* output_;  // owned by the view
    GRef<WebKitInputMethodContext> input_;
    GRef<WebKitWebView> view_;
    std::string address_;
    bool isTyping_ = false;
    std::optional<Key> held_;
};

class Engine final : public WebEngine {
public:
    std::unique_ptr<WebPage> Open(const WebPage::Viewport& viewport, WebPage::Events events) override {
        // Runs once, at the first page, and the result is kept: after a failure, each later call
        // returns null as well. The backend has to be loaded before shared memory is set up for
        // it.
        static const bool isReady = wpe_loader_init("libWPEBackend-fdo-1.0.so.1") && wpe_fdo_initialize_shm();
        return isReady ? std::make_unique<Page>(viewport, std::move(events)) : nullptr;
    }

    bool IsSandboxed() const override { return WebContext::IsSandboxed(); }
    void LimitPageMemory(std::uint64_t bytes) override { WebContext::LimitPageMemory(bytes); }
    void ClearStoredData() override {
        // A time span of 0 covers data of any age. The call returns at once, and nobody is told
        // when the data is gone.
        webkit_website_data_manager_clear(WebKitApi::GetDataManager(WebContext::Get()),
                                          WEBKIT_WEBSITE_DATA_ALL, 0, nullptr, nullptr, nullptr);
    }

    // Handles events until none is waiting and the patience is over, but starts none after 15 ms.
    // With a patience of 0 it returns at the first idle moment; with 5 ms it keeps looking for new
    // events until then. A patience above 15 ms has no further effect.
    void ProcessEvents(std::chrono::milliseconds patience) override {
        const auto start = std::chrono::steady_clock::now();
        const auto isWithin = [start](auto time) { return std::chrono::steady_clock::now() < start + time; };
        while (isWithin(kLongestTurn)) {
            if (g_main_context_iteration(nullptr, FALSE)) continue;
            if (!isWithin(patience)) return;
            std::this_thread::sleep_for(kGlance);
        }
    }
};

}  // namespace

// The C name and the visibility allow the function to be looked up by name in a shared library.
// The engine is created at the first call and belongs to this function, so the caller must not
// delete it.
extern "C" __attribute__((visibility("default"))) WebEngine* FindWebEngine() {
    static Engine engine;
    return &engine;
}
