#include <SDL.h>

#include "platform/scene/clock.h"
#include "platform/scene/main_thread.h"
#include "platform/ui/keyboard.h"
#include "platform/window_front.h"
#include "platform/window_input.h"
#include "platform/window_size.h"
#include "tests/support/screen.h"

namespace {

SDL_Rect candidates{};          // where an input method would show its suggestions
SDL_Window* focused = nullptr;  // null: the app's own window, in memory

}  // namespace

// Replace SDL's functions, which do nothing without a window.
extern "C" void SDL_SetTextInputRect(const SDL_Rect* place) { candidates = *place; }
extern "C" SDL_Window* SDL_GetKeyboardFocus() { return focused; }

namespace {

class WindowTest : public Screen {
protected:
    WindowTest() {
        SDL_InitSubSystem(SDL_INIT_EVENTS);  // otherwise events are lost before the window runs
        SDL_FlushEvent(SDL_QUIT);            // may be left from the last test
    }

    static void Take(SDL_Event event) { WindowInput::HandleEvent(event, nullptr); }

    // Each frame takes too long. The reader closes the window during the first one.
    static Task<> RunSlowFrames(int* frames) {
        constexpr int kMost = 20;
        co_await NextFrame{};
        SDL_Event close{.type = SDL_QUIT};
        SDL_PushEvent(&close);
        for (; *frames < kMost; ++*frames) {
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            co_await NextFrame{};
        }
        Window::Quit();
    }
};

TEST_F(WindowTest, TurnsSystemEventsIntoTouches) {
    SDL_Event event{.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 3, .x = 0.25f, .y = 0.1f}};
    Take(event);
    Tick();
    ASSERT_EQ(Touches::All().size(), 1u);
    EXPECT_EQ(Touches::All().front().position, Vec2(120, 768.6f));  // y is measured from below
    event.tfinger.type = SDL_FINGERUP;
    Take(event);
    Tick();
    EXPECT_EQ(Touches::All().front().phase, Touch::Phase::Ended);
}

TEST_F(WindowTest, HandlesInputBetweenSlowFrames) {
    int frames = 0;
    Caller().Start(RunSlowFrames(&frames));
    Window::Run();
    EXPECT_LT(frames, 3);
}

TEST_F(WindowTest, ComesToTheFrontOnRequestWhenMinimised) {
    SDL_Event minimise{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}};
    SDL_PushEvent(&minimise);
    bool isThere = false;
    std::thread other([&isThere] {
        std::this_thread::sleep_for(std::chrono::milliseconds(700));
        Window::BringToFront();
        MainThread::Post([&isThere] {
            isThere = true;
            Window::Quit();
        });
        std::this_thread::sleep_for(std::chrono::seconds(1));
        SDL_Event close{.type = SDL_QUIT};
        SDL_PushEvent(&close);
    });
    Window::Run();
    other.join();
    EXPECT_TRUE(isThere);
    EXPECT_GT(Clock::RealTime(), 0.6) << "the real time continues";
    EXPECT_LT(Clock::Now(), 0.6) << "animations are paused";
}

// The title bar must be visible, too, because the reader moves and closes the window with it.
TEST_F(WindowTest, IsPlacedCompletelyOnTheDisplay) {
    const Rect room{0, 30, 1366, 738};
    EXPECT_EQ(WindowSize::PositionWithin({500, -60, 392, 715}, room), Vec2(500, 30));
    EXPECT_EQ(WindowSize::PositionWithin({1200, 300, 392, 715}, room), Vec2(974, 53));
    EXPECT_EQ(WindowSize::PositionWithin({400, 40, 392, 715}, room), Vec2(400, 40));
    EXPECT_EQ(WindowSize::PositionWithin({400, 40, 2000, 900}, room), Vec2(0, 30));
}

TEST_F(WindowTest, ForwardsTypedTextAndKeys) {
    std::string typed;
    std::vector<Key> keys;
    Keyboard::TextEntered().Add([&](const std::string& text) { typed += text; });
    Keyboard::KeyPressed().Add([&](Key key) { keys.push_back(key); });
    Take({.text = {.type = SDL_TEXTINPUT, .text = "恋"}});
    Take({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_ESCAPE}}});
    Take({.key = {.type = SDL_KEYDOWN, .repeat = 1, .keysym = {.sym = SDLK_ESCAPE}}});  // the key repeats
    EXPECT_EQ(typed, "");  // typed text arrives in the next frame
    Tick();
    EXPECT_EQ(typed, "恋");
    EXPECT_EQ(keys, std::vector({Key::Back}));
}

// The app enters the composed text itself, and then makes the input method discard it.
TEST_F(WindowTest, ATapCommitsTheComposedText) {
    const std::string line = "雨の夜のポストカードを書いてください";
    std::string composed, typed;
    Keyboard::CompositionChanged().Add([&](const std::string& text) { composed = text; });
    Keyboard::TextEntered().Add([&](const std::string& text) { typed += text; });
    Keyboard::Open({});
    WindowInput::UpdateTextInput(nullptr);
    Take({.editExt = {.type = SDL_TEXTEDITING_EXT, .text = SDL_strdup(line.c_str())}});
    Tick();
    EXPECT_EQ(composed, line);
    Tap({5, 5});
    EXPECT_EQ(typed, line);
    EXPECT_EQ(composed, "");
    SDL_Event again{.edit = {.type = SDL_TEXTEDITING, .text = "ださい"}};
    SDL_PushEvent(&again);
    WindowInput::UpdateTextInput(nullptr);
    EXPECT_FALSE(SDL_HasEvent(SDL_TEXTEDITING));
    EXPECT_TRUE(SDL_IsTextInputActive());
    // Some input methods still send the discarded text.
    Take({.text = {.type = SDL_TEXTINPUT, .text = "ださい"}});
    Take({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_a}}});
    Take({.text = {.type = SDL_TEXTINPUT, .text = "a"}});
    Tick();
    EXPECT_EQ(typed, line + "a");
}

TEST_F(WindowTest, LosingTheFocusKeepsTheComposedText) {
    std::string typed;
    Keyboard::TextEntered().Add([&](const std::string& text) { typed += text; });
    Keyboard::Open({});
    WindowInput::UpdateTextInput(nullptr);
    Take({.edit = {.type = SDL_TEXTEDITING, .text = "あめ"}});
    Tick();
    SDL_Event leave{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}};
    SDL_Event close{.type = SDL_QUIT};
    for (SDL_Event* event : {&leave, &close}) SDL_PushEvent(event);
    Window::Run();
    // Some input methods then send the composed text themselves.
    Take({.text = {.type = SDL_TEXTINPUT, .text = "あめ"}});
    Tick();
    EXPECT_EQ(typed, "あめ");
}

TEST_F(WindowTest, TextInputBeginsWhenTheWindowHasTheFocus) {
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_StopTextInput();
    focused = SDL_CreateWindow("", 0, 0, 240, 427, 0);
    Keyboard::Open({});
    WindowInput::UpdateTextInput(nullptr);
    EXPECT_FALSE(SDL_IsTextInputActive());
    SDL_DestroyWindow(std::exchange(focused, nullptr));
    WindowInput::UpdateTextInput(nullptr);
    EXPECT_TRUE(SDL_IsTextInputActive());
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// A web page reports the position of its field only after the field has the focus.
TEST_F(WindowTest, TheInputMethodsCandidateListFollowsTheTextField) {
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 240, 427, 0);  // two pixels for each point
    Keyboard::Open({});
    WindowInput::UpdateTextInput(window);
    Keyboard::Open({40, 600, 2, 30});
    WindowInput::UpdateTextInput(window);
    EXPECT_EQ(candidates.x, 20);
    EXPECT_EQ(candidates.y, (854 - 630) / 2);  // y is measured from above
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_F(WindowTest, PastesFromTheClipboard) {
    std::string typed;
    Keyboard::TextEntered().Add([&](const std::string& text) { typed += text; });
    SDL_Init(SDL_INIT_VIDEO);
    SDL_SetClipboardText("Ab3恋");
    Take({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_v, .mod = KMOD_LCTRL}}});
    Take({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_v}}});
    Tick();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    EXPECT_EQ(typed, "Ab3恋");
}

}  // namespace
