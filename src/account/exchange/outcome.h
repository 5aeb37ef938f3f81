// The result of the reader's purchases outside the app with their passport account. Two popups show it.
#pragma once

namespace PassportOutcome {

// Whether the purchased items were credited. None: there were no purchases.
enum class STATUS { None, Success, Partly, Failed };

struct Texts {
    // `status`: the result. `message`: what to do next, or empty. `caution`: a note below.
    const char *status, *message, *caution;
};
const Texts* FindTexts(int status);  // texts for this STATUS; null if there is nothing to show

void ReportPurchases();  // reports each purchase once to the attribution service, except subscriptions

}  // namespace PassportOutcome
