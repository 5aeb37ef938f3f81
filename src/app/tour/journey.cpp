/*
 * Runs a journey, a list of commands that operate the app like a reader, and stops at the first
 * line that fails. Journey::Run reads the lines; Follow checks them all, then passes each to
 * RunLine, which logs it, carries it out through the table of commands and looks for new warnings
 * and, after "watch", for broken invariants. The first line that isn't a setting for the start
 * also starts the app. Problems travel back as texts, where an empty text means success. Many
 * commands wait for what they need, up to a TourTimeout, instead of failing at once.
 */
#include "app/tour/journey.h"

#include "app/devtools/devtools.h"
#include "app/start.h"
#include "app/tour/finger.h"
#include "app/tour/invariants.h"
#include "app/tour/journey_line.h"
#include "app/tour/page_texts.h"
#include "app/tour/screen_text.h"
#include "app/tour/story_reader.h"
#include "app/tour/tour_timeout.h"
#include "app/tour/visibility.h"
#include "app/tour/wanderer.h"
#include "app/tour/warning_collector.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "platform/draw/display.h"
#include "platform/parse_number.h"
#include "platform/scene/clock.h"
#include "platform/scene/frames.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/tap_delay.h"

namespace {

constexpr std::chrono::seconds kChangeOfField{1};
constexpr float kGlance = 0.1f;  // seconds to wait after a touch, and between two checks of the screen
constexpr float kLook = 0.6f;    // seconds before each touch, because new objects fade in or move
constexpr float kArrival = 1;    // seconds that the command "look" waits for animations to end
constexpr float kHaste = 0.7f;   // seconds between two quick taps
constexpr float kPayment = 2;    // seconds from a tap until the call that pays; a paid answer fades out first
constexpr int kLongestText = 2000;  // "erase" deletes at most this many letters on each side of the cursor

// Returns the text after "to ", as in the lines "read to TEXT" and "drag up to TEXT".
std::optional<std::string> Goal(std::string_view words) {
    // In "drag up to Shop", Drag removes "up " first, and "to Shop" gives "Shop" here. "drag up
    // Shop" gives nullopt, and the drag starts at that text instead.
    constexpr std::string_view kTo = "to ";
    if (!words.starts_with(kTo)) return std::nullopt;
    return std::string(words.substr(kTo.size()));
}

bool Sees(const std::string& words) {
    return !ScreenText::Find(words, ScreenText::PlaceFilter::Visible).empty();
}

class JourneyRunner {
public:
    // Keeps a reference to the environment, which must outlive the runner. `notes_` is passed to
    // `story_` and so must be declared before it.
    explicit JourneyRunner(const Journey::Environment& environment)
        : environment_(environment),
          notes_(environment.outputFolder, TourOutput::Pictures::Named),
          story_(notes_, environment.answers),
          way_(environment.outputFolder / "way.txt"),
          invariants_(environment.balances) {}

    std::optional<std::string> Follow(const std::vector<JourneyLine>& lines) {
        // Check all lines first, so that a typing error is found before the app starts.
        for (const JourneyLine& line : lines) {
            if (const std::string error = Check(line); !error.empty()) return Name(line) + error;
        }
        for (const JourneyLine& line : lines) {
            const std::string problem = RunLine(line);
            if (problem.empty()) continue;
            // Before the start there is no screen to save or describe.
            if (!hasStarted_) return Name(line) + problem;
            notes_.SavePicture("failed");
            return fmt::format("{}{}\nTexts on {}:\n{}", Name(line), problem, Scenes::Active(),
                               ScreenText::DescribeScreen());
        }
        return std::nullopt;
    }

private:
    enum class Takes { Nothing, Words, Perhaps };
    struct Command {
        Takes takes;
        // Runs the line. Returns what went wrong, or an empty text.
        std::string (JourneyRunner::*act)(const JourneyLine&);
    };
    static const std::map<std::string_view, Command>& Commands() {
        static const std::map<std::string_view, Command> commands{
            {"enter", {Takes::Nothing, &JourneyRunner::Enter}},
            {"tap", {Takes::Words, &JourneyRunner::Tap}},
            {"twice", {Takes::Words, &JourneyRunner::TapTwice}},
            {"again", {Takes::Words, &JourneyRunner::TapAgain}},
            {"drag", {Takes::Words, &JourneyRunner::Drag}},
            {"type", {Takes::Words, &JourneyRunner::Type}},
            {"erase", {Takes::Nothing, &JourneyRunner::Erase}},
            {"back", {Takes::Nothing, &JourneyRunner::Back}},
            {"wait", {Takes::Words, &JourneyRunner::Wait}},
            {"away", {Takes::Words, &JourneyRunner::StayAway}},
            {"see", {Takes::Words, &JourneyRunner::See}},
            {"not", {Takes::Words, &JourneyRunner::Miss}},
            {"read", {Takes::Perhaps, &JourneyRunner::Read}},
            {"glance", {Takes::Words, &JourneyRunner::Glance}},
            {"look", {Takes::Words, &JourneyRunner::Look}},
            {"apart", {Takes::Words, &JourneyRunner::CheckButtons}},
            {"open", {Takes::Words, &JourneyRunner::CheckFingers}},
            {"restart", {Takes::Nothing, &JourneyRunner::Start}},
            {"link", {Takes::Words, &JourneyRunner::OpenLink}},
            {"lose", {Takes::Words, &JourneyRunner::Lose}},
            {"server", {Takes::Words, &JourneyRunner::SetServer}},
            {"greet", {Takes::Nothing, &JourneyRunner::Greet}},
            {"devtools", {Takes::Nothing, &JourneyRunner::EnableDevtools}},
            {"watch", {Takes::Nothing, &JourneyRunner::Watch}},
            {"wander", {Takes::Words, &JourneyRunner::Wander}},
        };
        return commands;
    }
    static std::string Name(const JourneyLine& line) {
        return fmt::format("line {}: {} {}: ", line.number, line.command, line.words);
    }
    static std::string Check(const JourneyLine& line) {
        const auto command = Commands().find(line.command);
        if (command == Commands().end()) return "unknown command";
        if (command->second.takes == Takes::Nothing && !line.words.empty())
            return "this command takes no text";
        return command->second.takes == Takes::Words && line.words.empty() ? "this command needs a text" : "";
    }
    std::string RunLine(const JourneyLine& line) {
        if (line.command != "wander") {  // "wander" adds its own lines to way.txt
            // Written and flushed before the line is run, so that way.txt also has the line that
            // crashes the app.
            way_ << line.Text() << std::endl;
            // Wander names this number in its notes, so it must grow with each line in way.txt.
            ++lineCount_;
        }
        std::string problem = Do(line);
        const std::string warnings = warnings_.Take();
        if (problem.empty() && !warnings.empty()) problem = "new warnings in the log:\n" + warnings;
        // FindFault may run the app for eight more seconds, and is skipped if the line has failed
        // already.
        return problem.empty() && isWatching_ ? invariants_.FindFault() : problem;
    }
    std::string Do(const JourneyLine& line) {
        static const std::set<std::string_view> kBeforeStart{"server", "greet", "devtools"};
        // These three commands prepare the first start; any other one starts the app before it
        // runs.
        if (!hasStarted_ && !kBeforeStart.contains(line.command)) Start(line);
        // The steps of Wanderer don't pass through Check, so their commands must be in the table
        // too, or `at` throws.
        return (this->*Commands().at(line.command).act)(line);
    }

    std::string TapEach(std::initializer_list<const char*> buttons) {
        for (const char* words : buttons)
            if (const std::string problem = Tap({.words = words}); !problem.empty()) return problem;
        return {};
    }
    std::string Enter(const JourneyLine&) {
        return TapEach({"ButtonPolicyCheck", "ButtonPrivacyPolicyCheck", "同意する", "タップしてはじめる"});
    }

    // Returns where to touch, once the object has stopped moving. If a text that is equal to the words
    // doesn't accept touches yet, waits for it instead of touching a longer text that contains the words.
    static std::optional<Vec2> Reach(const std::string& words, int which) {
        constexpr int kGlances = 50;  // number of checks; some objects never stop moving
        std::optional<Vec2> place, before;
        // Looks for the words again and updates `place`. `which` counts from 1: with two matches,
        // 2 gives all[1], and 3 gives nullopt.
        const auto find = [&] {
            const auto all = ScreenText::Find(words, ScreenText::PlaceFilter::Touchable);
            place = std::ssize(all) < which ? std::nullopt : std::optional(all[which - 1]);
            return place.has_value();
        };
        // Needs a `place`, so find() must have succeeded just before. It holds if the search among
        // visible texts gives the same place.
        const auto isMeant = [&] {
            return std::ranges::count(ScreenText::Find(words, ScreenText::PlaceFilter::Visible), *place) > 0;
        };
        if (!TourTimeout().WaitUntil(find)) return std::nullopt;
        Finger::Wait(kLook);
        // Ends once two checks in a row give the same place and isMeant() holds. `before` is empty
        // at first, so a place that is found is followed by at least one pause. After 50 checks
        // with 0.1 seconds each, about five seconds, the object is touched even if it still moves.
        for (int i = 0; i < kGlances && find() && (place != before || !isMeant()); ++i) {
            before = place;
            Finger::Wait(kGlance);
        }
        // The object may have vanished during the loop, so it is looked for once more, with the
        // full patience.
        return TourTimeout().WaitUntil(find) ? place : std::nullopt;
    }
    std::string Tap(const JourneyLine& line) {
        // The lambda chooses between the two overloads of Finger::Tap, which the bare name can't
        // do.
        return Touch(line, [](Vec2 place) { Finger::Tap(place); });
    }
    std::string TapTwice(const JourneyLine& line) { return Touch(line, Finger::TapTwice); }
    std::string TapAgain(const JourneyLine& line) {
        if (!environment_.countPayments) return "this needs the sample server";
        // Three counts tell whose payment it was. With 3 before the first tap, 4 between the taps
        // and 4 at the end, only the first tap has paid; 5 at the end means that the second has
        // paid too. With 3, 3 and 4 on a button with a TapDelay, the payment may be a late one of
        // the first tap, so it isn't reported.
        const std::size_t before = environment_.countPayments();
        std::size_t between = 0;
        bool mayPay = false;
        const std::string problem = Touch(line, [&](Vec2 place) {
            // Looked up before the tap, because the tap may change what is at this place.
            const TouchArea* area = Touches::FindArea(place);
            mayPay = area && area->Get<TapDelay>();
            Finger::Tap(place);
            Finger::Wait(kHaste);
            between = environment_.countPayments();
            Finger::Tap(place);
            Finger::Wait(kPayment);
        });
        const bool isFirstPending = mayPay && between == before;  // the payment may be the first tap's
        if (!problem.empty() || isFirstPending) return problem;
        return environment_.countPayments() > between ? "the second tap has paid for something" : "";
    }
    std::string Touch(const JourneyLine& line, const std::function<void(Vec2 place)>& touch) {
        const auto place = Reach(line.words, line.matchNumber);
        if (!place) return "nothing that can be touched matches this";
        // Type compares the active field with this one to notice that the keyboard has moved, so
        // it must be read before the touch.
        fieldBefore_ = Keyboard::FieldArea();
        touch(*place);
        Finger::Wait(kGlance);
        return {};
    }

    // The app's size in pixels, without the margins of a wide window.
    static Vec2 AppOnScreen() {
        const auto [width, height] = Display::Size();
        const auto* root = Object::FindFirst<UIRoot>();
        const Vec2 screen(width, height);
        // A window of 1000x900 pixels with a root that covers 500x900 gives 500x900. Without a
        // root, the whole window counts.
        return root ? glm::min(screen, root->DesignSize() * root->PixelsPerUnit()) : screen;
    }
    std::string Drag(const JourneyLine& line) {
        static const std::map<std::string, Vec2> ways{
            {"up", {0, 1}}, {"down", {0, -1}}, {"left", {-1, 0}}, {"right", {1, 0}}};
        const std::size_t space = line.words.find(' ');
        const auto way = ways.find(line.words.substr(0, space));
        if (way == ways.end()) return "the direction must be up, down, left or right";
        const std::string words = space == std::string::npos ? "" : line.words.substr(space + 1);
        const auto goal = Goal(words);
        if (!goal) return DragOn(words, line.matchNumber, way->second);
        constexpr int kMostDrags = 40;
        Finger::Wait(kLook);
        // Looks before each drag, so nothing moves if the goal can be touched already.
        for (int i = 0; i < kMostDrags; ++i) {
            AwaitWebPages();
            if (!ScreenText::Find(*goal, ScreenText::PlaceFilter::Touchable).empty()) return {};
            DragOn("", 1, way->second);
        }
        return "it didn't appear";
    }
    static std::string DragOn(const std::string& words, int which, Vec2 way) {
        const auto [width, height] = Display::Size();
        const Vec2 screen(width, height), app = AppOnScreen();
        constexpr float kShare = 0.4f;  // length of the drag, as a share of the app's size
        // How far from the middle the drag starts, as a share of the app's size. It starts near the middle,
        // because bars above and below a list don't move.
        constexpr float kBefore = 0.08f;
        // Dragging up, with app and screen both 1000 pixels high, starts at 500 - 80 = 420 and
        // ends 400 pixels higher, at 820.
        Vec2 from = screen / 2.0f - way * app * kBefore;
        if (!words.empty()) {
            const auto place = Reach(words, which);
            if (!place) return "nothing that can be touched matches this";
            from = *place;
        }
        Finger::Drag(from, way * app * kShare);
        Finger::Wait(kLook);
        return {};
    }

    std::string Type(const JourneyLine& line) {
        // A field in a web page gets the keyboard a moment after the tap. Until then another field may have
        // it.
        TourTimeout(kChangeOfField).WaitUntil([this] { return Keyboard::FieldArea() != fieldBefore_; });
        // The first wait may run out, because touching the field that is active already doesn't
        // change it. Only a missing field is a problem.
        if (!TourTimeout().WaitUntil([] { return Keyboard::FieldArea().has_value(); }))
            return "no text field is active";
        Keyboard::Type(line.words);
        Finger::Wait(kGlance);
        return {};
    }
    std::string Erase(const JourneyLine&) {
        if (!Keyboard::FieldArea()) return "no text field is active";
        // The cursor may be in the middle of the text, so one key clears what follows it and the
        // other what precedes it.
        for (const Key key : {Key::Delete, Key::Backspace}) {
            for (int i = 0; i < kLongestText; ++i) Keyboard::Press(key);
        }
        Finger::Wait(kGlance);
        return {};
    }
    std::string Back(const JourneyLine&) {
        Finger::Wait(kLook);
        Keyboard::Press(Key::Back);
        Finger::Wait(kGlance);
        return {};
    }
    std::string Wait(const JourneyLine& line) {
        const auto seconds = ParseNumber<float>(line.words);
        if (!seconds) return "the number of seconds is missing";
        Finger::Wait(*seconds);
        return {};
    }

    static void Pause(bool paused) {
        Frames::Pause(paused);
        // Lets the app run for a moment, so that it can react to the change before the next step.
        Finger::Wait(kGlance);
    }
    std::string StayAway(const JourneyLine& line) {
        const auto seconds = ParseNumber<float>(line.words);
        if (!seconds) return "the number of seconds is missing";
        // The number of the match serves as the number of absences here.
        for (int i = 0; i < line.matchNumber; ++i) {
            Pause(true);
            // Both clocks jump while the app is paused, so it finds the time changed when it
            // returns. The date moves by whole seconds only: 1.5 skips 1.5 seconds on the clock,
            // but 1 in the date.
            Clock::Skip(*seconds);
            Dates::SetNow(Dates::Now() + std::chrono::seconds(static_cast<int>(*seconds)));
            Pause(false);
        }
        return {};
    }

    std::string See(const JourneyLine& line) {
        const auto isThere = [&line] {
            return std::ssize(ScreenText::Find(line.words, ScreenText::PlaceFilter::Visible)) >=
                   line.matchNumber;
        };
        return TourTimeout().WaitUntil(isThere) ? "" : "it isn't visible";
    }
    std::string Miss(const JourneyLine& line) {
        // Succeeds at once if the text hasn't appeared yet, so a line before this one must make
        // sure that the screen is ready.
        return TourTimeout().WaitUntil([&line] { return !Sees(line.words); }) ? "" : "it is still visible";
    }
    std::string Glance(const JourneyLine& line) {
        Finger::Wait(kLook);
        notes_.SavePicture(line.words);
        return {};
    }
    std::string Look(const JourneyLine& line) {
        Finger::Wait(kArrival);
        return Glance(line);
    }

    std::string CheckButtons(const JourneyLine& line) {
        // The picture comes first, so that it exists even if a check then fails.
        Look(line);
        if (const auto covered = Visibility::CoveredButtons(); !covered.empty())
            return fmt::format("something covers {}", fmt::join(covered, ", "));
        const auto cut = Visibility::CutOffButtons();
        return cut.empty() ? "" : fmt::format("the screen's edge cuts off {}", fmt::join(cut, ", "));
    }
    std::string CheckFingers(const JourneyLine& line) {
        Look(line);
        const auto small = Visibility::SmallButtons();
        return small.empty() ? "" : fmt::format("too small for a finger: {}", fmt::join(small, ", "));
    }

    static bool IsReading() { return Scenes::Active().starts_with("PlayScene"); }
    static bool IsAskedForName() {
        return !ScreenText::Find("ButtonSample", ScreenText::PlaceFilter::Touchable).empty();
    }
    std::string Read(const JourneyLine& line) {
        if (!TourTimeout().WaitUntil([] { return IsReading() || IsAskedForName(); }))
            return "no story is open";
        // If a tap fails here, the story doesn't start, and the wait below reports it.
        if (!IsReading()) TapEach({"ButtonSample", "ButtonOk"});
        if (!TourTimeout().WaitUntil(IsReading)) return "the story doesn't start";
        const auto goal = Goal(line.words);
        const auto isThere = [&goal] { return goal && Sees(*goal); };
        story_.SetGoal(isThere);
        TourTimeout patience;
        while (IsReading() && !IsInGame() && !isThere()) {
            // Each step that gets on renews the patience, so the limit applies to a standstill and
            // not to the whole story.
            if (story_.DoStep()) patience = TourTimeout();
            if (!patience.Wait()) return "the story doesn't continue";
        }
        // Without a goal, the end of the story is a success; with one, it means that the text
        // wasn't seen in time.
        return goal && !IsReading() ? "the story has ended before it appeared" : "";
    }

    std::string Start(const JourneyLine&) {
        // Only before the first start, so that "restart" keeps what "server" has set in the
        // meantime.
        if (!hasStarted_ && !isGreeted_ && environment_.setServerSetting) {
            environment_.setServerSetting("presents", "0");
            environment_.setServerSetting("newcomers", "0");
        }
        hasStarted_ = true;
        // A restart leads back to the title screen, so Invariants must forget that the reader has
        // left it. Otherwise this would count as a fault.
        invariants_ = Invariants(environment_.balances);
        environment_.startApp();
        Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, isGreeted_ ? "" : "1");
        return {};
    }
    std::string Greet(const JourneyLine&) {
        if (hasStarted_) return "the app has started already; put this command at the beginning";
        isGreeted_ = true;
        return {};
    }
    std::string EnableDevtools(const JourneyLine&) {
        if (hasStarted_) return "the app has started already; put this command at the beginning";
        Devtools::isEnabled = true;
        return {};
    }
    std::string OpenLink(const JourneyLine& line) {
        // App::OpenLink drops the link if nothing can receive it, so this waits for the object
        // first.
        if (!TourTimeout().WaitUntil([] { return Object::Find("DeepLink") != nullptr; }))
            return "the app hasn't started";
        App::OpenLink(line.words);
        return {};
    }
    std::string Lose(const JourneyLine& line) {
        if (!environment_.loseReply) return "this needs the sample server";
        environment_.loseReply(line.words);
        return {};
    }
    std::string SetServer(const JourneyLine& line) {
        if (!environment_.setServerSetting) return "this needs the sample server";
        // The value is everything after the first space, so it may contain spaces itself.
        const std::size_t space = line.words.find(' ');
        if (space == std::string::npos) return "a name and a value are needed";
        environment_.setServerSetting(line.words.substr(0, space), line.words.substr(space + 1));
        return {};
    }

    std::string Watch(const JourneyLine&) {
        // RunLine checks the invariants from this line on, for the rest of the run.
        isWatching_ = true;
        return {};
    }
    // Touches at random, and continues after a fault to find more.
    std::string Wander(const JourneyLine& line) {
        int steps = 0;
        unsigned seed = 0;
        std::istringstream words(line.words);
        if (!(words >> steps >> seed)) return "the number of steps or the seed is missing";
        std::string hastily;
        // A third word is optional: "100 7 hastily" makes 100 steps with the seed 7, and turns
        // each tap into "again".
        words >> hastily;
        Wanderer wanderer(seed);
        std::set<std::string> known;
        std::string faults;
        const auto run = [&](const JourneyLine& next) {
            const std::string fault = RunLine(next);
            // A fault with the same text is noted once, though it may last for many steps.
            if (fault.empty() || !known.insert(fault).second) return;
            notes_.SavePicture(fmt::format("fault-{}", lineCount_));
            const std::string note = fmt::format("way.txt, line {}: {}: {}", lineCount_, next.Text(), fault);
            notes_.AddLine(note);  // write it immediately, because the run may take long
            faults += "\n  " + note;
        };
        // Run as a line of its own, so that way.txt has it too and a repeated run checks the same.
        run({.command = "watch"});
        for (int step = 1; step <= steps; ++step) {
            JourneyLine next = wanderer.NextStep();
            if (hastily == "hastily" && next.command == "tap") next.command = "again";
            run(next);
        }
        // The wandering goes through all its steps before the collected faults make the line fail.
        return faults;
    }

    const Journey::Environment& environment_;
    WarningCollector warnings_;
    TourOutput notes_;
    StoryReader story_;
    std::ofstream way_;  // way.txt: the lines that were run, as a new journey that can be run again
    int lineCount_ = 0;
    Invariants invariants_;
    bool isWatching_ = false;
    std::optional<Rect> fieldBefore_;  // the text field that was active before the last tap
    bool hasStarted_ = false;
    bool isGreeted_ = false;  // the command "greet" was used: the app treats the reader as a new one
};

}  // namespace

std::optional<std::string> Journey::Run(const std::filesystem::path& file, const Environment& environment) {
    std::ifstream stream(file);
    if (!stream) return file.string() + " can't be read";
    const std::vector<JourneyLine> lines = ReadLines(std::move(stream));
    // An empty journey is a problem, so that it can't pass as a success.
    if (lines.empty()) return file.string() + " has no steps";
    const auto problem = JourneyRunner(environment).Follow(lines);
    return problem ? std::optional(fmt::format("{}, {}", file.string(), *problem)) : std::nullopt;
}
