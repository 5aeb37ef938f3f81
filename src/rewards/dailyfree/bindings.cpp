/*
 * Gives the home's offers their functions for the daily free story.
 */
#include "home/home.h"
#include "platform/at_start.h"
#include "rewards/dailyfree.h"

namespace {
const AtStart bindings([] {
    homeOffers->ShowDailyFreePopup = DailyFree::Show;
    homeOffers->BringNextCharacter = DailyFree::BringNext;
});
}
