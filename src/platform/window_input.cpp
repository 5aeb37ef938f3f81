#include "platform/window_input.h"

#include <SDL.h>

#include "platform/draw/display.h"
#include "platform/run_state.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/touches.h"
#include "platform/web/web_view.h"

namespace {

constexpr int kMouse = -1;  // the mouse's number among the fingers
// For how many milliseconds a text field ignores text that was meant for the previous field, see IsEcho.
constexpr Uint32 kEcho = 500;

RunState<SDL_Rect> fieldPlace;  // the text field's position that the input method was last told
RunState<Uint32> echoesUntil;   // IsEcho ignores text until this time, in milliseconds of SDL_GetTicks

// SDL's events and input methods use points, counted from the upper left corner.
Vec2 PixelsPerPoint(SDL_Window* window) {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return Vec2(Display::Size().width, Display::Size().height) / Vec2(width, height);
}

Vec2 ToScreen(SDL_Window* window, int x, int y) {
    const Vec2 place = Vec2(x, y) * PixelsPerPoint(window);
    return {place.x, static_cast<float>(Display::Size().height) - place.y};
}

std::optional<Key> FindKey(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_TAB:
            return Key::Tab;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_UP:
            return Key::Up;
        case SDLK_DOWN:
            return Key::Down;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        default:
            return std::nullopt;
    }
}

bool IsPaste(const SDL_Keysym& key) {
    const bool isCommand = (key.mod & (KMOD_CTRL | KMOD_GUI)) != 0;
    return (isCommand && key.sym == SDLK_v) || ((key.mod & KMOD_SHIFT) != 0 && key.sym == SDLK_INSERT);
}

void Paste() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    if (text) Keyboard::Type(text.get());
}

void TakeKey(const SDL_KeyboardEvent& event) {
    if (IsPaste(event.keysym)) return Paste();
    // A held key repeats itself, but the back key must go back only once.
    if (const auto key = FindKey(event.keysym.sym); key && !(event.repeat && key == Key::Back))
        Keyboard::Press(*key);
}

void TakeMouse(const SDL_MouseMotionEvent& event, SDL_Window* window) {
    if (event.which == SDL_TOUCH_MOUSEID) return;
    const Vec2 place = ToScreen(window, event.x, event.y);
    const bool isDown = (event.state & SDL_BUTTON_LMASK) != 0;
    isDown ? Touches::Move(kMouse, place) : Touches::Hover(place);
}

void TakeMouse(const SDL_MouseButtonEvent& event, SDL_Window* window) {
    if (event.which == SDL_TOUCH_MOUSEID || event.button != SDL_BUTTON_LEFT) return;
    const Vec2 place = ToScreen(window, event.x, event.y);
    event.type == SDL_MOUSEBUTTONDOWN ? Touches::Press(kMouse, place) : Touches::Release(kMouse, place);
}

void TakeWheel(Vec2 notches) {
    const TouchArea* area = Touches::FindArea(Touches::PointerPosition());
    auto* page = area ? area->Get<WebView>() : nullptr;
    page ? page->TurnWheel(notches) : ScrollView::TurnWheel(notches);
}

void TakeFinger(const SDL_TouchFingerEvent& event) {
    const PixelSize size = Display::Size();
    const Vec2 place(event.x * static_cast<float>(size.width),
                     (1 - event.y) * static_cast<float>(size.height));
    const int finger = static_cast<int>(event.fingerId & 0xffff);
    if (event.type == SDL_FINGERDOWN) Touches::Press(finger, place);
    if (event.type == SDL_FINGERMOTION) Touches::Move(finger, place);
    if (event.type == SDL_FINGERUP) Touches::Release(finger, place);
}

// Some input methods type discarded text into the next field. It is then the first event there, without a
// composition or a key press before it.
bool IsEcho(const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) return event.text.timestamp < *echoesUntil;
    if (event.type == SDL_KEYDOWN || event.type == SDL_TEXTEDITING_EXT ||
        (event.type == SDL_TEXTEDITING && event.edit.text[0] != 0))
        echoesUntil = 0;
    return false;
}

}  // namespace

namespace WindowInput {

void HandleEvent(const SDL_Event& event, SDL_Window* window) {
    if (IsEcho(event)) return;
    switch (event.type) {
        case SDL_MOUSEMOTION:
            return TakeMouse(event.motion, window);
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return TakeMouse(event.button, window);
        case SDL_MOUSEWHEEL:
            return TakeWheel({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return TakeFinger(event.tfinger);
        case SDL_TEXTINPUT:
            return Keyboard::Type(event.text.text);
        case SDL_TEXTEDITING:
            return Keyboard::Compose(event.edit.text);
        case SDL_TEXTEDITING_EXT:  // a long composition
            Keyboard::Compose(event.editExt.text);
            return SDL_free(event.editExt.text);
        case SDL_KEYDOWN:
            return TakeKey(event.key);
        default:
            return;
    }
}

void UpdateTextInput(SDL_Window* window) {
    const std::optional<Rect>& field = Keyboard::FieldArea();
    // The input method only discards its composition when text input stops.
    if ((Keyboard::WasCompositionCommitted() || !field) && SDL_IsTextInputActive()) SDL_StopTextInput();
    if (!field) return;
    const Vec2 scale = PixelsPerPoint(window);
    const glm::ivec2 corner(Vec2(field->x, static_cast<float>(Display::Size().height) - field->Top()) /
                            scale);
    const glm::ivec2 size(Vec2(field->width, field->height) / scale);
    const SDL_Rect place{corner.x, corner.y, size.x, size.y};
    if (!SDL_RectEquals(&place, &*fieldPlace)) SDL_SetTextInputRect(&place);
    fieldPlace = place;
    // If text input started while another window has the focus, the input method would stay off.
    if (SDL_IsTextInputActive() || SDL_GetKeyboardFocus() != window) return;
    SDL_StartTextInput();
    echoesUntil = SDL_GetTicks() + kEcho;
}

}  // namespace WindowInput
