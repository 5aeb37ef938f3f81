#include "platform/web/engine/messages.h"

#include "platform/web/engine/script_text.h"

namespace {

// The engine would give its handler to every frame. So it is in a world of its own, where no page's scripts
// run, and the page itself gets one that passes texts on to there.
constexpr char kWorld[] = "pirou";
constexpr char kOfThePage[] =
    "window.webkit = {messageHandlers: {app: {postMessage: text =>"
    " dispatchEvent(new CustomEvent('pirou', {detail: String(text)}))}}}";
constexpr char kOfTheWorld[] =
    "addEventListener('pirou', event =>"
    " webkit.messageHandlers.app.postMessage(location.origin + '\\n' + event.detail))";

using Take = std::function<void(const std::string& origin, const std::string& text)>;

void Receive(WebKitUserContentManager*, WebKitJavascriptResult* result, gpointer take) {
    const std::optional<std::string> message = TextOf(result);
    const std::size_t line = message ? message->find('\n') : std::string::npos;
    if (line != std::string::npos)
        (*static_cast<Take*>(take))(message->substr(0, line), message->substr(line + 1));
}

void End(gpointer take, GClosure*) { const std::unique_ptr<Take> owner(static_cast<Take*>(take)); }

void Add(WebKitUserContentManager* content, WebKitUserScript* script) {
    webkit_user_content_manager_add_script(content, script);
    webkit_user_script_unref(script);
}

}  // namespace

void PageMessages::Forget(WebKitUserContentManager* content) {
    g_signal_handlers_disconnect_matched(content, G_SIGNAL_MATCH_FUNC, 0, 0, nullptr,
                                         reinterpret_cast<gpointer>(Receive), nullptr);
}

void PageMessages::Hear(WebKitUserContentManager* content, Take take) {
    constexpr auto kFrames = WEBKIT_USER_CONTENT_INJECT_TOP_FRAME;
    constexpr auto kTime = WEBKIT_USER_SCRIPT_INJECT_AT_DOCUMENT_START;
    g_signal_connect_data(content, "script-message-received::app", G_CALLBACK(Receive),
                          std::make_unique<Take>(std::move(take)).release(), End, {});
    webkit_user_content_manager_register_script_message_handler_in_world(content, "app", kWorld);
    Add(content, webkit_user_script_new(kOfThePage, kFrames, kTime, nullptr, nullptr));
    Add(content, webkit_user_script_new_for_world(kOfTheWorld, kFrames, kTime, kWorld, nullptr, nullptr));
}
