// What other screens may ask of the home.
#pragma once

namespace Home {

// A story was unlocked: the tab in view is built anew. Nothing happens while another screen is open.
void ResetHomeTab();

}  // namespace Home
