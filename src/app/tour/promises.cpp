/*
 * Looks for the first broken promise on the screen, and reports one only if something is still
 * broken after several seconds of rest.
 */
#include "app/tour/promises.h"

#include "app/tour/finger.h"
#include "app/tour/view.h"
#include "app/tour/words.h"
#include "platform/scene/scenes.h"
#include "platform/ui/sight.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

bool IsAtTitle() { return Scenes::Active() == "TopScene"; }

}  // namespace

std::string Promises::Balances(int points, int hearts) {
    return fmt::format("{} points, {} hearts", points, hearts);
}

std::string Promises::Look() const {
    if (hasBegun_ && IsAtTitle()) return "it leads back to the title";
    if (Sight::FindText([](std::string_view text) { return text == Message::ApiErrorButtonGiveup; }))
        return "a call fails";
    if (!Words::HasTargets()) return "there is nothing to touch";
    if (const auto spoilt = View::SpoiltPictures(); !spoilt.empty())
        return fmt::format("pictures are empty or distorted: {}", fmt::join(spoilt, ", "));
    // Balances are compared only once the title was left behind by the end of the previous call.
    if (!hasBegun_ || !balances_) return {};
    const std::string shown = Balances(User().TotalPoint(), User().Heart()), own = balances_();
    return shown == own ? "" : fmt::format("the app says {}, the server {}", shown, own);
}

std::string Promises::FindBroken() {
    constexpr float kPatience = 8, kGlance = 0.2f;  // seconds
    std::string broken = Look();
    // Ends at the first look that finds nothing, or after about 40 more looks.
    for (float waited = 0; !broken.empty() && waited < kPatience; waited += kGlance) {
        Finger::Rest(kGlance);
        broken = Look();
    }
    // Set after the looks, so a return to the title is reported once; the next call accepts the
    // title as a start.
    hasBegun_ = !IsAtTitle();
    return broken;
}
