// What became of the reader's purchases at the passport service, as both popups tell it.
#pragma once

namespace PassportOutcome {

enum class STATUS {
    None,
    Success,
    Partly,
    Failed
};  // what was credited: nothing to tell, all, a part, nothing

struct Texts {
    const char *status, *message, *caution;  // `message` is what to do next, if anything
};
const Texts* Find(int status);  // null where there is nothing to tell

void Report();  // to the attribution service: each purchase once

}  // namespace PassportOutcome
