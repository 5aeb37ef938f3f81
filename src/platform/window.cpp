#include "platform/window.h"

#include <SDL.h>

#include "platform/draw/display.h"
#include "platform/draw/font.h"
#include "platform/draw/picture.h"
#include "platform/log.h"
#include "platform/scene/clock.h"
#include "platform/scene/frames.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/shown_scene.h"

namespace {

constexpr PixelSize kFirstSize{480, 854};  // of a window, in the system's points
constexpr int kMouse = -1;                 // as a finger
constexpr int kFramesPerPicture = 30;
constexpr double kLongestTick = 0.25;  // seconds: after a longer pause the app goes on where it was

SDL_Window* window = nullptr;
bool isRunning = false;
bool isPaused = false;
std::filesystem::path pictureFile;  // none: isn't kept
bool isPictureOld = false;

void Draw() {
    Picture::BeginFrame();
    Font::Tidy();
    Frame frame;
    std::vector<Ref<Widget>> seen;
    {
        ShownScene scene;
        scene.Draw(frame);
        seen = std::move(scene.seen);
    }
    Display::Show(std::move(frame));
    isPictureOld = true;
    for (const Ref<Widget>& widget : seen) {
        if (widget) widget->seen.Fire();
    }
}

void TakeInput() {
    Touches::Dispatch();
    Keyboard::Dispatch();
}

void Connect() {
    Frames::SetTouchStep(TakeInput);
    Frames::SetDrawStep(Draw);
}

void UpdateSize() {
    PixelSize size;
    SDL_GetWindowSizeInPixels(window, &size.width, &size.height);
    Display::SetSize(size);
}

// Events count points from the upper left corner.
Vec2 ToScreen(float x, float y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    const PixelSize size = Display::Size();
    return {x * static_cast<float>(size.width) / static_cast<float>(width),
            static_cast<float>(size.height) * (1 - y / static_cast<float>(height))};
}

void Pause(bool pause) {
    if (pause == isPaused) return;
    isPaused = pause;
    if (pause) Touches::Cancel();
    Frames::Pause(pause);
}

std::optional<Key> FindKey(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_BACKSPACE:
            return Key::Erase;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        default:
            return std::nullopt;
    }
}

void TakeWindowEvent(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            return UpdateSize();
        case SDL_WINDOWEVENT_EXPOSED:
            return Frames::RequestDraw();
        case SDL_WINDOWEVENT_MINIMIZED:
            return Pause(true);
        case SDL_WINDOWEVENT_RESTORED:
            return Pause(false);
        default:
            return;
    }
}

void TakeMouse(const SDL_Event& event) {
    if (event.type == SDL_MOUSEMOTION) {
        if (event.motion.which == SDL_TOUCH_MOUSEID) return;
        const Vec2 place = ToScreen(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y));
        event.motion.state& SDL_BUTTON_LMASK ? Touches::Move(kMouse, place) : Touches::Hover(place);
        return;
    }
    if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) return;
    const Vec2 place = ToScreen(static_cast<float>(event.button.x), static_cast<float>(event.button.y));
    event.type == SDL_MOUSEBUTTONDOWN ? Touches::Press(kMouse, place) : Touches::Release(kMouse, place);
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

void Take(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return Window::Quit();
        case SDL_WINDOWEVENT:
            return TakeWindowEvent(event.window);
        case SDL_APP_WILLENTERBACKGROUND:
            return Pause(true);
        case SDL_APP_DIDENTERFOREGROUND:
            return Pause(false);
        case SDL_RENDER_TARGETS_RESET:
            return Frames::RequestDraw();
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return TakeMouse(event);
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return TakeFinger(event.tfinger);
        case SDL_TEXTINPUT:
            return Keyboard::Type(event.text.text);
        case SDL_TEXTEDITING:
            return Keyboard::Compose(event.edit.text);
        case SDL_KEYDOWN:
            if (const auto key = FindKey(event.key.keysym.sym)) Keyboard::Press(*key);
            return;
        default:
            return;
    }
}

void FollowKeyboard() {
    const std::optional<Rect>& field = Keyboard::Field();
    if (field.has_value() == (SDL_IsTextInputActive() == SDL_TRUE)) return;
    if (!field) return SDL_StopTextInput();
    const SDL_Rect place{static_cast<int>(field->x),
                         static_cast<int>(static_cast<float>(Display::Size().height) - field->Top()),
                         static_cast<int>(field->width), static_cast<int>(field->height)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void SavePicture() {
    if (pictureFile.empty() || !isPictureOld || Clock::Frame() % kFramesPerPicture != 0) return;
    const std::filesystem::path half = pictureFile.string() + ".new";  // nobody opens half a picture
    std::error_code error;
    if (Window::Picture().SavePng(half)) std::filesystem::rename(half, pictureFile, error);
    isPictureOld = false;
}

double Now() {
    return static_cast<double>(SDL_GetPerformanceCounter()) /
           static_cast<double>(SDL_GetPerformanceFrequency());
}

// Takes events until that time, or for as long as the app is paused.
void SleepUntil(double time) {
    SDL_Event event;
    while (isRunning) {
        const int left = static_cast<int>((time - Now()) * 1000);
        if (left <= 0 && !isPaused) return;
        if (isPaused ? SDL_WaitEvent(&event) : SDL_WaitEventTimeout(&event, left)) Take(event);
    }
}

}  // namespace

namespace Window {

void OpenInMemory(PixelSize size) {
    Connect();
    Display::SetSize(size);
}

bool Open(const std::string& title) {
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "dummy" || driver == "offscreen") return false;
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, kFirstSize.width,
                              kFirstSize.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) {
        Log::Warning("can't open a window: {}", SDL_GetError());
        return false;
    }
    Connect();
    UpdateSize();
    Display::ShowIn(window);
    return true;
}

void Close() {
    Display::ShowIn(nullptr);
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Shape GetShape() {
    const PixelSize size = Display::Size();
    return size.width > size.height ? Shape::Landscape : Shape::Portrait;
}

void SetShape(Shape shape) {
    if (shape == GetShape()) return;
    const PixelSize size = Display::Size();
    Display::SetSize({size.height, size.width});
    if (!window) return;
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    SDL_SetWindowSize(window, height, width);
}

void Run() {
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    isRunning = true;
    double last = Now(), next = last;
    while (isRunning) {
        const double now = Now();
        Frames::Tick(static_cast<float>(std::min(now - last, kLongestTick)));
        last = now;
        SavePicture();
        FollowKeyboard();
        next = std::max(next + Frames::kTickSeconds, now);
        SleepUntil(next);
    }
}

void Quit() { isRunning = false; }
void SaveChanges(std::filesystem::path file) { pictureFile = std::move(file); }

Image Picture() {
    do {
        Frames::Draw();
    } while (::Picture::FinishLoading() || Frames::IsDrawRequested());
    return Display::Picture();
}

}  // namespace Window
