#include "platform/window.h"

#include <SDL_image.h>

#include "platform/draw/display.h"
#include "platform/draw/font.h"
#include "platform/draw/picture.h"
#include "platform/files/assets.h"
#include "platform/log.h"
#include "platform/scene/clock.h"
#include "platform/scene/frames.h"
#include "platform/scene/main_thread.h"
#include "platform/scene/tasks.h"
#include "platform/sound/sound_output.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/scene_snapshot.h"
#include "platform/window_front.h"
#include "platform/window_input.h"
#include "platform/window_orientation.h"
#include "platform/window_size.h"
#include "platform/window_x11.h"

namespace {

constexpr PixelSize kFirstSize{480, 854};  // initial size of the window, in points
constexpr double kLongestTick = 0.25;      // seconds: after a longer pause, animations advance only by this
constexpr double kAwake = 0.5;  // seconds of full frame rate after a touch, reply or change on the screen
constexpr double kRestingTick = 0.2;  // seconds between two frames while the app is idle
constexpr Sint32 kBringToFront = 1;   // code of the event that BringToFront sends, from any thread

SDL_Window* window = nullptr;
bool isRunning = false;
double awakeUntil = 0;
bool isPaused = false;

// Seconds since the device started, including those that it slept.
double Now() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void StayAwake() { awakeUntil = Now() + kAwake; }

void Draw() {
    StayAwake();
    Picture::BeginFrame();
    Font::ClearCacheIfFull();
    Frame frame;
    std::vector<Ref<Widget>> seen;
    {
        SceneSnapshot scene;
        scene.Draw(frame);
        seen = std::move(scene.widgetsToNotify);
    }
    Display::Show(std::move(frame));
    for (const Ref<Widget>& widget : seen) {
        if (widget) Log::Guard("drawing", [&] { widget->seen.Fire(); });
    }
}

void TakeInput() {
    Touches::Dispatch();
    Keyboard::Dispatch();
}

void ShowIcon() {
    const auto file = Assets::Find("pictures/app-icon.svg");
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> icon(
        file ? IMG_Load(file->c_str()) : nullptr, SDL_FreeSurface);
    if (icon) SDL_SetWindowIcon(window, icon.get());
}

void Connect() {
    Frames::SetTouchStep(TakeInput);
    Frames::SetDrawStep(Draw);
}

void Pause(bool pause) {
    if (pause == isPaused) return;
    isPaused = pause;
    if (pause) Touches::Cancel();
    Frames::Pause(pause);
}

void TakeWindowEvent(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            return WindowOrientation::UpdateDisplaySize();
        case SDL_WINDOWEVENT_EXPOSED:
            return Frames::RequestDraw();
        case SDL_WINDOWEVENT_FOCUS_LOST:  // the input method would discard the unfinished text
            Log::Guard("key", Keyboard::CommitComposition);
            return WindowInput::UpdateTextInput(window);
        case SDL_WINDOWEVENT_MINIMIZED:
            return Pause(true);
        case SDL_WINDOWEVENT_RESTORED:
            return Pause(false);
        default:
            return;
    }
}

void Raise() {
    if (!window) return Pause(false);  // without a window, nothing else ends the pause
    if ((SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED) != 0) SDL_RestoreWindow(window);
    SDL_RaiseWindow(window);
    WindowX11::BringToFront(window);
}

void Take(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return Window::Quit();
        case SDL_USEREVENT:
            return event.user.code == kBringToFront ? Raise() : void();
        case SDL_WINDOWEVENT:
            return TakeWindowEvent(event.window);
        case SDL_APP_WILLENTERBACKGROUND:
            return Pause(true);
        case SDL_APP_DIDENTERFOREGROUND:
            return Pause(false);
        case SDL_RENDER_TARGETS_RESET:
            return Frames::RequestDraw();
        case SDL_RENDER_DEVICE_RESET:
            return Display::SetWindow(window);
        case SDL_AUDIODEVICEREMOVED:
            return SoundOutput::ReplaceLostDevice();
        default:
            return WindowInput::HandleEvent(event, window);
    }
}

// Returns for how many seconds the app may skip frames: until a task is due, but at most kRestingTick. 0
// while something changes.
double Rest(double now) {
    if (now < awakeUntil) return 0;
    return std::clamp(Tasks::NextDueTime() - Clock::Now(), 0.0, kRestingTick);
}

// Handles events until `time` and, if none arrives, for `rest` seconds longer. While the app is paused, it
// returns only when the app quits. Handles queued events even if the time is over, because otherwise slow
// frames would block all touches.
void SleepUntil(double time, double rest) {
    SDL_Event event;
    while (isRunning) {
        const int left = std::max(0, static_cast<int>((time + rest - Now()) * 1000));
        if (isPaused ? SDL_WaitEvent(&event) : SDL_WaitEventTimeout(&event, left)) {
            Take(event);
            StayAwake();
            rest = 0;
        } else if (left == 0 && !isPaused) {
            return;
        }
    }
}

}  // namespace

namespace Window {

void OpenInMemory(PixelSize size) {
    Connect();
    isRunning = true;
    WindowOrientation::Initialize(nullptr);
    Display::SetSize(size);
}

bool Open(const std::string& title) {
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_PREFER_LIBDECOR, "1");  // otherwise tiling crops a wide window
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that raises the window is also a tap
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // otherwise KDE stops compositing
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // otherwise long compositions arrive in pieces
    if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "dummy" || driver == "offscreen") return false;
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, kFirstSize.width,
                              kFirstSize.height,
                              SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN);
    if (!window) {
        Log::Warning("can't open a window: {}", SDL_GetError());
        return false;
    }
    ShowIcon();
    WindowSize::Set(window, kFirstSize);
    // This may create the window again for the graphics processor, in another position.
    Display::SetWindow(window);
    SDL_ShowWindow(window);
    WindowSize::Center(window);
    Connect();
    isRunning = true;
    WindowOrientation::Initialize(window);
    WindowOrientation::UpdateDisplaySize();
    return true;
}

void Close() {
    Display::SetWindow(nullptr);
    WindowOrientation::Initialize(nullptr);
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// Sends an event, because that wakes a minimised app. Work posted to the main thread would wait for the next
// frame.
void BringToFront() {
    SDL_Event wish{.user = {.type = SDL_USEREVENT, .code = kBringToFront}};
    SDL_PushEvent(&wish);
}

void Run() {
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    MainThread::SetWake([] {
        SDL_Event posted{.type = SDL_USEREVENT};
        SDL_PushEvent(&posted);
    });
    double last = Now(), next = last;
    while (isRunning) {
        const double now = Now(), tick = std::min(now - last, kLongestTick);
        Clock::Skip(now - last - tick);
        Frames::Tick(static_cast<float>(tick));
        last = now;
        WindowInput::UpdateTextInput(window);
        WindowOrientation::Update();
        next = std::max(next + Frames::kTickSeconds, now);
        SleepUntil(next, Rest(now));
    }
    MainThread::SetWake(nullptr);
}

void Quit() { isRunning = false; }
bool HasQuit() { return !isRunning; }

Image TakeScreenshot() {
    do {
        Frames::Draw();
    } while (::Picture::FinishLoading() || Frames::IsDrawRequested());
    return Display::Screenshot();
}

}  // namespace Window
