/*
 * Shrinks a popup's frame and the visible part of its list by the same amount, and moves the
 * header and the close button inward by half of it.
 */
#include "shop/popup/fit_screen.h"

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

void FitScreen(Object& sheet) {
    constexpr float kMargin = 60;  // layout units above and below, for the close button
    sheet.SetScale(1);
    auto& frame = *sheet.Get<Widget>();
    // A frame of 1000 on a screen of 1000 lacks 120: it shrinks to 880, and both parts move by 60.
    const float missing = frame.Size().y + 2 * kMargin - UIRoot::Of(sheet)->ScreenHeight();
    if (missing <= 0) return;
    frame.SetHeight(frame.Size().y - missing);
    auto& scroll = *sheet.Child("Scroll")->Get<Panel>();
    scroll.SetClipSize({scroll.ClipSize().x, scroll.ClipSize().y - missing});
    for (const auto& [name, way] :
         {std::pair("Header", -missing / 2), std::pair("CloseButton", missing / 2)}) {
        Object& part = *sheet.Child(name);
        part.SetPosition(part.Position().x, part.Position().y + way);
    }
    scroll.Host().Get<ScrollView>()->ResetPosition();
}
