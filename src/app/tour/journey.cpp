#include "app/tour/journey.h"

#include <charconv>
#include <mutex>
#include <regex>

#include "app/start.h"
#include "app/tour/finger.h"
#include "app/tour/story_reader.h"
#include "app/tour/view.h"
#include "app/tour/words.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "devtools/devtools.h"
#include "platform/draw/display.h"
#include "platform/log.h"
#include "platform/scene/layout_builder.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"

namespace {

struct Line {
    int number = 0;
    std::string verb, words;
    int which = 1;  // of several things that show the words: "#2"
};

constexpr std::chrono::seconds kPatience{60};  // of the real clock: the machine may be busy
constexpr std::chrono::seconds kChangeOfField{1};
constexpr float kGlance = 0.1f;     // seconds
constexpr float kLook = 0.5f;       // seconds before something is touched
constexpr int kLongestText = 2000;  // letters

// What the program complains about while somebody walks through it.
class Complaints {
public:
    Complaints()
        : listener_(Log::AddListener([this](Log::Level level, std::string_view text) {
              if (level == Log::Level::Info) return;
              std::lock_guard lock(mutex_);
              text_ += fmt::format("  {}\n", text);
          })) {}
    ~Complaints() { Log::RemoveListener(listener_); }
    Complaints(const Complaints&) = delete;

    std::string Take() {
        std::lock_guard lock(mutex_);
        return std::exchange(text_, {});
    }

private:
    std::mutex mutex_;  // any thread may log
    std::string text_;
    int listener_;
};

// Lets the app run until the condition holds. False if it never did.
bool WaitUntil(const std::function<bool()>& condition, std::chrono::seconds patience = kPatience) {
    const auto end = std::chrono::steady_clock::now() + patience;
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        Finger::Rest(kGlance);
    }
    return true;
}

// "to WORDS"
std::optional<std::string> Goal(std::string_view words) {
    constexpr std::string_view kTo = "to ";
    if (!words.starts_with(kTo)) return std::nullopt;
    return std::string(words.substr(kTo.size()));
}

bool Sees(const std::string& words) { return !Words::Find(words, Words::Need::Sight).empty(); }

std::vector<Line> ReadLines(std::istream& file) {
    static const std::regex form(R"(\s*(\S+)\s*(.*?)(?:\s+#(\d{1,3}))?\s*)");
    std::vector<Line> lines;
    std::string text;
    for (int number = 1; std::getline(file, text); ++number) {
        std::smatch parts;
        if (!std::regex_match(text, parts, form) || text[parts.position(1)] == '#') continue;
        lines.push_back({number, parts[1], parts[2], parts[3].matched ? std::stoi(parts[3]) : 1});
    }
    return lines;
}

class Traveller {
public:
    explicit Traveller(const Journey::World& world)
        : world_(world), notes_(world.pictures, Notes::Pictures::Named), story_(notes_, world.answers) {}

    std::optional<std::string> Follow(const std::vector<Line>& lines) {
        for (const Line& line : lines) {  // first, for a slip of the pen shouldn't cost a walk
            if (const std::string slip = Check(line); !slip.empty()) return Name(line) + slip;
        }
        for (const Line& line : lines) {
            std::string problem = Do(line);
            const std::string complaints = complaints_.Take();
            if (problem.empty() && !complaints.empty()) problem = "the log complains:\n" + complaints;
            if (problem.empty()) continue;
            notes_.Picture("failed");
            return fmt::format("{}{}\nIn {} there is to read:\n{}", Name(line), problem, Scenes::Active(),
                               Words::Screen());
        }
        return std::nullopt;
    }

private:
    enum class Takes { Nothing, Words, Perhaps };
    struct Verb {
        Takes takes;
        // Does what the line says, and returns what is wrong: "" if nothing is.
        std::string (Traveller::*act)(const Line&);
    };
    static const std::map<std::string_view, Verb>& Verbs() {
        static const std::map<std::string_view, Verb> verbs{
            {"tap", {Takes::Words, &Traveller::Tap}},
            {"drag", {Takes::Words, &Traveller::Drag}},
            {"type", {Takes::Words, &Traveller::Type}},
            {"erase", {Takes::Nothing, &Traveller::Erase}},
            {"back", {Takes::Nothing, &Traveller::Back}},
            {"wait", {Takes::Words, &Traveller::Wait}},
            {"see", {Takes::Words, &Traveller::See}},
            {"not", {Takes::Words, &Traveller::Miss}},
            {"read", {Takes::Perhaps, &Traveller::Read}},
            {"look", {Takes::Words, &Traveller::Look}},
            {"apart", {Takes::Words, &Traveller::CheckButtons}},
            {"restart", {Takes::Nothing, &Traveller::Start}},
            {"link", {Takes::Words, &Traveller::OpenLink}},
            {"lose", {Takes::Words, &Traveller::Lose}},
            {"server", {Takes::Words, &Traveller::SetServer}},
            {"greet", {Takes::Nothing, &Traveller::Greet}},
            {"devtools", {Takes::Nothing, &Traveller::TakeTools}},
        };
        return verbs;
    }
    static std::string Name(const Line& line) {
        return fmt::format("line {}: {} {}: ", line.number, line.verb, line.words);
    }
    static std::string Check(const Line& line) {
        const auto verb = Verbs().find(line.verb);
        if (verb == Verbs().end()) return "nobody knows how to do this";
        if (verb->second.takes == Takes::Nothing && !line.words.empty()) return "it stands alone";
        return verb->second.takes == Takes::Words && line.words.empty() ? "what?" : "";
    }
    std::string Do(const Line& line) {
        static const std::set<std::string_view> kBeforeStart{"server", "greet", "devtools"};
        if (!hasStarted_ && !kBeforeStart.contains(line.verb)) Start(line);
        return (this->*Verbs().at(line.verb).act)(line);
    }

    // Where to touch, once it stands still.
    static std::optional<Vec2> Reach(const std::string& words, int which) {
        constexpr int kGlances = 50;  // some things never rest
        std::optional<Vec2> place, before;
        const auto find = [&] {
            const auto all = Words::Find(words, Words::Need::Touch);
            place = std::ssize(all) < which ? std::nullopt : std::optional(all[which - 1]);
            return place.has_value();
        };
        if (!WaitUntil(find)) return std::nullopt;
        Finger::Rest(kLook);
        for (int i = 0; i < kGlances && find() && place != before; ++i) {
            before = place;
            Finger::Rest(kGlance);
        }
        return WaitUntil(find) ? place : std::nullopt;
    }
    std::string Tap(const Line& line) {
        const auto place = Reach(line.words, line.which);
        if (!place) return "there is nothing like this to touch";
        fieldBefore_ = Keyboard::Field();
        Finger::Tap(*place);
        Finger::Rest(kGlance);
        return {};
    }

    std::string Drag(const Line& line) {
        static const std::map<std::string, Vec2> ways{
            {"up", {0, 1}}, {"down", {0, -1}}, {"left", {-1, 0}}, {"right", {1, 0}}};
        const std::size_t space = line.words.find(' ');
        const auto way = ways.find(line.words.substr(0, space));
        if (way == ways.end()) return "up, down, left or right?";
        const std::string words = space == std::string::npos ? "" : line.words.substr(space + 1);
        const auto goal = Goal(words);
        if (!goal) return DragOn(words, line.which, way->second);
        constexpr int kMostDrags = 40;
        for (int i = 0; i < kMostDrags; ++i) {
            if (!Words::Find(*goal, Words::Need::Touch).empty()) return {};
            DragOn("", 1, way->second);
        }
        return "it doesn't come";
    }
    static std::string DragOn(const std::string& words, int which, Vec2 way) {
        const auto [width, height] = Display::Size();
        const Vec2 screen(width, height);
        constexpr float kShare = 0.4f;  // of the screen
        Vec2 from = screen / 2.0f - way * screen * kShare / 2.0f;
        if (!words.empty()) {
            const auto place = Reach(words, which);
            if (!place) return "there is nothing like this to touch";
            from = *place;
        }
        Finger::Drag(from, way * screen * kShare);
        Finger::Rest(kLook);
        return {};
    }

    std::string Type(const Line& line) {
        // A page's field takes the keyboard a moment after it was tapped; until then another one may have it.
        WaitUntil([this] { return Keyboard::Field() != fieldBefore_; }, kChangeOfField);
        if (!WaitUntil([] { return Keyboard::Field().has_value(); })) return "nothing takes a text";
        Keyboard::Type(line.words);
        Finger::Rest(kGlance);
        return {};
    }
    std::string Erase(const Line&) {
        if (!Keyboard::Field()) return "nothing takes a text";
        for (const Key key : {Key::Delete, Key::Erase}) {
            for (int i = 0; i < kLongestText; ++i) Keyboard::Press(key);
        }
        Finger::Rest(kGlance);
        return {};
    }
    std::string Back(const Line&) {
        Finger::Rest(kLook);
        Keyboard::Press(Key::Back);
        Finger::Rest(kGlance);
        return {};
    }
    std::string Wait(const Line& line) {
        float seconds = 0;
        const char* end = line.words.data() + line.words.size();
        if (std::from_chars(line.words.data(), end, seconds).ptr != end) return "how many seconds?";
        Finger::Rest(seconds);
        return {};
    }

    std::string See(const Line& line) {
        const auto isThere = [&line] {
            return std::ssize(Words::Find(line.words, Words::Need::Sight)) >= line.which;
        };
        return WaitUntil(isThere) ? "" : "it isn't there";
    }
    std::string Miss(const Line& line) {
        return WaitUntil([&line] { return !Sees(line.words); }) ? "" : "it is still there";
    }
    std::string Look(const Line& line) {
        Finger::Rest(kLook);
        notes_.Picture(line.words);
        return {};
    }

    std::string CheckButtons(const Line& line) {
        Look(line);
        const auto covered = View::CoveredButtons();
        return covered.empty() ? "" : fmt::format("something lies on {}", fmt::join(covered, ", "));
    }

    static bool IsReading() { return Scenes::Active().starts_with("PlayScene"); }
    std::string Read(const Line& line) {
        if (!WaitUntil(IsReading)) return "no story is open";
        const auto goal = Goal(line.words);
        const auto isThere = [&goal] { return goal && Sees(*goal); };
        story_.SetGoal(isThere);
        auto last = std::chrono::steady_clock::now();
        while (IsReading() && !isThere()) {
            const auto now = std::chrono::steady_clock::now();
            if (story_.Act()) last = now;
            if (now - last > kPatience) return "the story doesn't go on";
            Finger::Rest(kGlance);
        }
        return goal && !IsReading() ? "the story has ended without it" : "";
    }

    std::string Start(const Line&) {
        if (!hasStarted_ && !isGreeted_ && world_.setServer) {
            world_.setServer("presents", "0");
            world_.setServer("newcomers", "0");
        }
        hasStarted_ = true;
        world_.startApp();
        Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, isGreeted_ ? "" : "1");
        return {};
    }
    std::string Greet(const Line&) {
        if (hasStarted_) return "that is for the first line";
        isGreeted_ = true;
        return {};
    }
    std::string TakeTools(const Line&) {
        if (hasStarted_) return "that is for the first line";
        Devtools::isWanted = true;
        return {};
    }
    std::string OpenLink(const Line& line) {
        if (!WaitUntil([] { return Object::Find("DeepLink") != nullptr; })) return "the app isn't there";
        App::Open(line.words);
        return {};
    }
    std::string Lose(const Line& line) {
        if (!world_.loseReply) return "this needs the sample server";
        world_.loseReply(line.words);
        return {};
    }
    std::string SetServer(const Line& line) {
        if (!world_.setServer) return "this needs the sample server";
        const std::size_t space = line.words.find(' ');
        if (space == std::string::npos) return "a name and a value are needed";
        world_.setServer(line.words.substr(0, space), line.words.substr(space + 1));
        return {};
    }

    const Journey::World& world_;
    Complaints complaints_;
    Notes notes_;
    StoryReader story_;
    std::optional<Rect> fieldBefore_;  // that took texts before the last tap
    bool hasStarted_ = false;
    bool isGreeted_ = false;  // as new, with presents and explanations, at each start
};

}  // namespace

std::optional<std::string> Journey::Follow(const std::filesystem::path& file, const World& world) {
    std::ifstream stream(file);
    const std::vector<Line> lines = ReadLines(stream);
    if (lines.empty()) return file.string() + " tells nothing";
    const auto problem = Traveller(world).Follow(lines);
    std::ofstream(world.pictures / "layouts.txt") << fmt::format("{}\n", fmt::join(builtLayouts, "\n"));
    return problem ? std::optional(fmt::format("{}, {}", file.string(), *problem)) : std::nullopt;
}
