// The result of the reader's purchases at the passport service, for the two popups that show it.
#pragma once

namespace PassportOutcome {

// Whether the purchased items were credited. None: there were no purchases.
enum class STATUS { None, Success, Partly, Failed };

struct Texts {
    const char *status, *message, *caution;  // `message` is what to do next, if anything
};
const Texts* Find(int status);  // null if there is nothing to show

void Report();  // reports each purchase once to the attribution service

}  // namespace PassportOutcome
