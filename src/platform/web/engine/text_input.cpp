/*
 * Gives the engine an input method that the app drives: the app pushes text in, and the engine
 * reports focus and caret through the two callbacks. Compose stores the text and emits signals,
 * and the engine fetches it through GetComposition. Type ends an unfinished composition before it
 * commits text. GLib creates and frees the object, so its C++ members are heap objects that
 * input_init creates and Finish deletes.
 */
#include "platform/web/engine/text_input.h"

namespace {

struct Input {
    // Must stay first: GLib and Of treat a pointer to the parent as a pointer to the whole Input.
    WebKitInputMethodContext parent;
    TextInput::Events* events;
    std::string* composition;
};
struct InputClass {
    WebKitInputMethodContextClass parent;
};

G_DEFINE_TYPE(Input, input, WEBKIT_TYPE_INPUT_METHOD_CONTEXT)

Input& Of(gpointer context) { return *static_cast<Input*>(context); }

void Finish(GObject* object) {
    delete std::exchange(Of(object).events, nullptr);       // NOLINT: GLib calls no destructors
    delete std::exchange(Of(object).composition, nullptr);  // NOLINT
    G_OBJECT_CLASS(input_parent_class)->finalize(object);
}

void GetComposition(WebKitInputMethodContext* context, char** text, GList** underlines, guint* caret) {
    const std::string& composition = *Of(context).composition;
    // Counts characters, not bytes: "かな" has 6 bytes in UTF-8, but gives an underline from 0 to 2
    // and a caret at 2.
    const auto length = static_cast<guint>(g_utf8_strlen(composition.c_str(), -1));
    if (text) *text = g_strdup(composition.c_str());
    if (underlines) *underlines = g_list_append(nullptr, webkit_input_method_underline_new(0, length));
    if (caret) *caret = length;
}

void input_class_init(InputClass* type) {
    G_OBJECT_CLASS(type)->finalize = Finish;
    type->parent.get_preedit = GetComposition;
    type->parent.notify_focus_in = [](WebKitInputMethodContext* context) { Of(context).events->focus(true); };
    type->parent.notify_focus_out = [](WebKitInputMethodContext* context) {
        Of(context).events->focus(false);
    };
    type->parent.notify_cursor_area = [](WebKitInputMethodContext* context, int x, int y, int width,
                                         int height) {
        Of(context).events->caret({static_cast<float>(x), static_cast<float>(y), static_cast<float>(width),
                                   static_cast<float>(height)});
    };
}

void input_init(Input* input) {
    input->events = new TextInput::Events;  // NOLINT: GLib calls no constructors
    input->composition = new std::string;   // NOLINT
}

}  // namespace

WebKitInputMethodContext* TextInput::Create(Events events) {
    auto* input = static_cast<Input*>(g_object_new(input_get_type(), nullptr));
    *input->events = std::move(events);
    return &input->parent;
}

// Puts in functions that do nothing, because the engine may still hold the object, and calling an
// empty std::function would throw.
void TextInput::Disconnect(WebKitInputMethodContext* input) {
    *Of(input).events = {[](bool) {}, [](const Rect&) {}};
}

void TextInput::Type(WebKitInputMethodContext* input, const std::string& text) {
    Compose(input, "");
    g_signal_emit_by_name(input, "committed", text.c_str());
}

void TextInput::Compose(WebKitInputMethodContext* input, const std::string& text) {
    // Stored before the signals, whose handlers may ask for it. Going from "" to "か" emits started
    // and changed, then to "かな" only changed, and back to "" changed and finished.
    const std::string before = std::exchange(*Of(input).composition, text);
    if (before == text) return;
    if (before.empty()) g_signal_emit_by_name(input, "preedit-started");
    g_signal_emit_by_name(input, "preedit-changed");
    if (text.empty()) g_signal_emit_by_name(input, "preedit-finished");
}
