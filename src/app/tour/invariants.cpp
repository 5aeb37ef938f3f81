/*
 * Compares the screen with a few rules and returns the first broken one as a text. FindFault
 * repeats CurrentFault while a fault lasts, so that passing states don't count.
 */
#include "app/tour/invariants.h"

#include "app/devtools/devtools.h"
#include "app/tour/finger.h"
#include "app/tour/screen_text.h"
#include "app/tour/visibility.h"
#include "platform/scene/scenes.h"
#include "platform/ui/on_screen.h"
#include "shell/header/header_footer_panel.h"
#include "shell/texts/message.h"

namespace {

bool IsAtTitle() { return Scenes::Active() == "TopScene"; }

// Both sides go through this one format, so that the label texts and the server's numbers can be
// compared as text.
template <class T>
std::string Balances(const T& points, const T& hearts) {
    return fmt::format("{} points, {} hearts", points, hearts);
}

// Returns the balances in the header. Returns nullopt while a popup covers the header, because the numbers
// may be old: the roulette's prize is added only when the wheel has stopped.
std::optional<std::string> ReadHeader() {
    const auto* bars = Object::FindFirst<HeaderFooterPanel>();
    if (!bars) return std::nullopt;
    const auto &points = *bars->GetHeader()->Child("PointLabel")->Get<Label>(),
               &hearts = *bars->GetHeader()->Child("HeartLabel")->Get<Label>();
    if (points.ShownAlpha() < 1 || !Visibility::FindVisiblePart(points.Host(), points.Bounds()))
        return std::nullopt;
    return Balances(points.Text(), hearts.Text());
}

}  // namespace

std::string Invariants::CurrentFault() const {
    if (hasLeftTitleScreen_ && IsAtTitle() && !Devtools::isEnabled)
        return "the app has returned to the title screen";
    if (OnScreen::FindLabel([](std::string_view text) { return text == Message::ApiErrorButtonGiveup; }))
        return "a call to the server has failed";
    if (!ScreenText::HasTargets()) return "nothing can be touched";
    if (const auto broken = Visibility::BrokenPictures(); !broken.empty())
        return fmt::format("pictures are empty or distorted: {}", fmt::join(broken, ", "));
    // Without a function for the balances, or while the header can't be read, the comparison is
    // left out.
    const auto header = balances_ ? ReadHeader() : std::nullopt;
    if (!header) return {};
    const auto [points, hearts] = balances_();
    const std::string books = Balances(points, hearts);
    return header == books ? "" : fmt::format("the header shows {}, but the server has {}", *header, books);
}

std::string Invariants::FindFault() {
    constexpr float kPatience = 8, kGlance = 0.2f;  // seconds until a fault counts, and between two checks
    std::string broken = CurrentFault();
    // The time isn't reset when another fault takes the first one's place: five seconds of one and
    // three of the next count as eight.
    for (float waited = 0; !broken.empty() && waited < kPatience; waited += kGlance) {
        Finger::Wait(kGlance);
        broken = CurrentFault();
    }
    // Updated last, so that the checks above see the state from the call before. Once a return to
    // the title has been reported, this is false again, and the same return isn't reported twice.
    hasLeftTitleScreen_ = !IsAtTitle();
    return broken;
}
