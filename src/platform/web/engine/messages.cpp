#include "platform/web/engine/messages.h"

#include "platform/web/engine/script_text.h"
#include "platform/web/engine/webkit_api.h"

namespace {

// All frames of a page could use the engine's message handler. So the handler is in a script world of its
// own, which no page's scripts can access. The page gets a function that passes texts to that world.
constexpr char kWorld[] = "pirou";
constexpr char kOfThePage[] =
    "window.webkit = {messageHandlers: {app: {postMessage: text =>"
    " dispatchEvent(new CustomEvent('pirou', {detail: String(text)}))}}}";
// This script, in kWorld, passes the page's texts on to the app. Unread messages fill the app's memory, so it
// ignores texts that are longer than any that the app uses, and texts that arrive while many are unread.
constexpr char kOfTheWorld[] = R"(
    waiting = 0;
    addEventListener('pirou', event => {
        const text = String(event.detail), longest = 10000, most = 50;
        if (text.length > longest || waiting >= most) return;
        ++waiting;
        webkit.messageHandlers.app.postMessage(location.origin + '\n' + text);
    }))";
// Counts one message as read. The count never falls below 0, because the message may be from the previous
// page.
constexpr char kHasRead[] = "waiting = Math.max(0, waiting - 1)";

using Take = std::function<void(const std::string& origin, const std::string& text)>;

struct Listener {
    WebKitWebView* view;
    Take take;
};

void Receive(WebKitUserContentManager*, gpointer message, gpointer listener) {
    const auto& [view, take] = *static_cast<Listener*>(listener);
    WebKitApi::RunScript(view, kHasRead, kWorld, nullptr, nullptr);
    const std::optional<std::string> text = TextOf(WebKitApi::GetMessageValue(message));
    const std::size_t line = text ? text->find('\n') : std::string::npos;
    if (line != std::string::npos) take(text->substr(0, line), text->substr(line + 1));
}

void End(gpointer listener, GClosure*) {
    const std::unique_ptr<Listener> owner(static_cast<Listener*>(listener));
}

void Add(WebKitUserContentManager* content, WebKitUserScript* script) {
    webkit_user_content_manager_add_script(content, script);
    webkit_user_script_unref(script);
}

}  // namespace

void PageMessages::Disconnect(WebKitWebView* view) {
    g_signal_handlers_disconnect_matched(webkit_web_view_get_user_content_manager(view), G_SIGNAL_MATCH_FUNC,
                                         0, 0, nullptr, reinterpret_cast<gpointer>(Receive), nullptr);
}

void PageMessages::Connect(WebKitWebView* view, Take take) {
    constexpr auto kFrames = WEBKIT_USER_CONTENT_INJECT_TOP_FRAME;
    constexpr auto kTime = WEBKIT_USER_SCRIPT_INJECT_AT_DOCUMENT_START;
    WebKitUserContentManager* content = webkit_web_view_get_user_content_manager(view);
    g_signal_connect_data(content, "script-message-received::app", G_CALLBACK(Receive),
                          std::make_unique<Listener>(Listener{view, std::move(take)}).release(), End, {});
    WebKitApi::AddMessageHandler(content, "app", kWorld);
    Add(content, webkit_user_script_new(kOfThePage, kFrames, kTime, nullptr, nullptr));
    Add(content, webkit_user_script_new_for_world(kOfTheWorld, kFrames, kTime, kWorld, nullptr, nullptr));
}
