// Presents for coming back each day, as the home's data name them. Each has a card, one after the other.
// `home` is the component that runs the welcome.
#pragma once

#include "platform/scene/task.h"

class Component;

namespace Presents {

Task<> ShowSeries(Component& home);  // for beginners, then for those who return after long
// Today's, a moment after the home is seen. `isRenewed`: that home has another card where there is none.
Task<> ShowToday(Component& home, bool isRenewed);
void ShowSales(Component& home);  // more presents, to be bought; each opens when the last is closed

}  // namespace Presents
