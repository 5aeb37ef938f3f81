/*
 * Connects the home screen's offers to the daily character's functions at start.
 */
#include "dailyfree/dailyfree.h"
#include "home/home.h"
#include "platform/at_start.h"

namespace {
const AtStart bindings([] {
    homeOffers->ShowDailyFreePopup = DailyFree::Show;
    homeOffers->BringNextCharacter = DailyFree::BringNext;
});
}
