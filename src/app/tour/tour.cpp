#include "app/tour/tour.h"

#include "account/tutorial/texts.h"
#include "app/start.h"
#include "app/tour/finger.h"
#include "app/tour/screen_text.h"
#include "app/tour/story_reader.h"
#include "app/tour/tour_output.h"
#include "home/screen/home_screen.h"
#include "home/screen/layout/i_home_banner.h"
#include "platform/scene/scenes.h"
#include "platform/ui/button.h"
#include "platform/ui/on_screen.h"
#include "shell/names/scene_name.h"
#include "shell/texts/message.h"

namespace {

constexpr float kLook = 0.7f;                  // seconds to look at a screen before touching it
constexpr float kRest = 1.5f;                  // seconds after a touch, until new objects accept touches
constexpr std::chrono::seconds kPatience{60};  // the tour fails if nothing new happens for this long
constexpr int kMostTaps = 60;                  // the tour fails after this many taps without a new text

// Buttons to tap if they are on the screen, by name or caption, in this order and each only once. They accept
// the terms, start the app, skip introductions, accept a suggested name and close popups.
constexpr const char* kWelcome[] = {"ButtonPolicyCheck", "ButtonPrivacyPolicyCheck",
                                    "同意する",          "タップしてはじめる",
                                    "LabelNext",         "ButtonTitle",
                                    "ButtonSample",      "ButtonOk",
                                    "OkButton",          "CenterButton",
                                    "LeftButton",        "ClosePageButton",
                                    "KeepButton"};

bool IsCalled(const Button& button, std::string_view name) {
    const auto* label = button.Host().First<Label>(SearchScope::Active);
    return button.Host().Name() == name || (label && label->Text() == name);
}

// Whether the text names a chapter that can be read, such as "第1話 (無料)".
bool IsChapterToRead(std::string_view text) {
    return std::ranges::any_of(
        std::array{Message::FreeChapter, Message::PurchaseChapter},
        [text](const char* note) { return text.ends_with(fmt::format("\n({})", note)); });
}

class Visitor {
public:
    explicit Visitor(const Tour::RunOptions& plan) : notes_(plan.folder), story_(notes_, plan.answers) {}

    std::optional<std::string> Go() {
        App::Start();
        auto last = std::chrono::steady_clock::now();
        while (!isHomeAgain_) {
            Finger::Wait(0.1f);
            const auto now = std::chrono::steady_clock::now();
            if (Act()) last = now;
            if (now - last > kPatience)
                return Stuck(fmt::format("nothing new has happened for {} seconds", kPatience.count()));
            if (taps_ > kMostTaps) return Stuck(fmt::format("there is no new text after {} taps", taps_));
        }
        return std::nullopt;
    }

private:
    static bool IsAt(SceneName scene) { return Scenes::Active() == EnumName(scene); }

    // True if the home has opened all its popups, or after a long wait.
    bool IsWelcomed() const {
        const auto* home = HomeScreen::Singleton();
        return home && (home->CanStartTutorials() ||
                        std::chrono::steady_clock::now() - *homeSince_ > kPatience * 2 / 3);
    }

    // Does one step. Returns false if the app is busy and there is nothing to do.
    bool Act() {
        if (ContinueTutorial() || Oblige()) return true;
        if (IsAt(SceneName::PlayScene)) {
            hasRead_ = true;
            const bool isNew = story_.DoStep();
            if (isNew) taps_ = 0;
            return isNew;
        }
        if (IsAt(SceneName::ClearPopupScene)) return Close();  // closes offers
        // A new reader's first story ends on this screen, the page of its title.
        if (IsAt(SceneName::TitleScene)) return Close() || TapCalled("HomeButton");
        if (!IsAt(SceneName::HomeScene) && !IsAt(SceneName::MainScene)) return false;
        if (!homeSince_) homeSince_ = std::chrono::steady_clock::now();
        if (hasRead_) return Arrive();
        // Opens a new reader's first story.
        if (TapCalled(Message::TutorialMessage13)) return hasOpenedStory_ = true;
        return OpenChapter() || (IsWelcomed() && OpenStory()) || (!hasOpenedStory_ && Close());
    }

    // Taps the next button of kWelcome that is on the screen. Returns false if there is none.
    bool Oblige() {
        return std::ranges::any_of(kWelcome, [this](const char* name) { return TapCalled(name); });
    }
    bool TapCalled(std::string_view name) {
        for (const Button* button : OnScreen::AllTappable<Button>()) {
            if (IsCalled(*button, name) && IsNew(button->Host())) return Tap(button->Host());
        }
        return false;
    }
    bool OpenStory() {
        for (const HomeLayoutBannerItem* item : OnScreen::AllTappable<HomeLayoutBannerItem>()) {
            const auto& entry = item->Record<MHomeLayoutBannerDto>();
            if (entry && entry->gstoryId > 0 && IsNew(item->Host()))
                return hasOpenedStory_ = Tap(item->Host());
        }
        return false;
    }
    bool OpenChapter() {
        for (const Label* label : OnScreen::AllTappable<Label>()) {
            if (IsChapterToRead(label->Text()) && IsNew(label->Host())) return Tap(label->Host());
        }
        return false;
    }
    // Closes a popup on the home, such as a greeting or the details of the story that was read.
    bool Close() {
        for (const Button* button : OnScreen::AllTappable<Button>()) {
            const std::string& name = button->Host().Name();
            if ((name == "CloseButton" || name == "CloseZone") && IsNew(button->Host()))
                return Tap(button->Host());
        }
        return false;
    }
    bool Arrive() {
        if (Close()) return true;
        if (OnScreen::AllTappable<HomeLayoutBannerItem>().empty()) return false;
        Finger::Wait(kLook);
        notes_.SavePicture();
        return isHomeAgain_ = true;
    }

    bool IsNew(const Object& object) const { return std::ranges::count(tapped_, Ref<Object>(&object)) == 0; }
    // Returns false if a popup has just covered the object, so that it can be tapped later. The tap may open
    // another screen.
    bool Tap(Object& object) {
        const Ref<Object> wanted(&object);
        Finger::Wait(kLook);
        notes_.SavePicture();
        if (!wanted || !Finger::Tap(*wanted)) return false;
        tapped_.push_back(wanted);
        ++taps_;
        Finger::Wait(kRest);
        return true;
    }
    std::string Stuck(const std::string& reason) {
        notes_.SavePicture();
        return fmt::format("{}\nTexts on {}:\n{}", reason, Scenes::Active(), ScreenText::DescribeScreen());
    }

    TourOutput notes_;
    StoryReader story_;
    std::vector<Ref<Object>> tapped_;
    std::optional<std::chrono::steady_clock::time_point> homeSince_;  // when the home first appeared
    int taps_ = 0;                                                    // taps since the last new text
    bool hasOpenedStory_ = false, hasRead_ = false, isHomeAgain_ = false;
};

}  // namespace

std::optional<std::string> Tour::Run(const RunOptions& plan) { return Visitor(plan).Go(); }
