/*
 * Builds the shared frame inside a popup from one template, then sizes it and shows the parts that
 * the layout needs. setLayout runs ReadSize first, because setCommonObj and ShowHeader take their
 * measurements from the shared `frameSize`. The close buttons are connected to CommonPopupManager,
 * so they close the top popup without any code in the popup itself.
 */
#include "shell/popups/popup_layout_manager.h"

#include "platform/log.h"
#include "platform/scene/layout.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"

namespace {

using enum PopupLayoutManager::LAYOUT_TYPE;
using enum PopupLayoutManager::SIZE_TYPE;

struct FrameSize {
    int width = 0, height = 0;
};

constexpr int kHeaderHeight = 52;
constexpr int kHeaderBorder = 2;  // width of the frame's border around the header

// The current frame's size. An unknown SIZE_TYPE leaves it unchanged.
RunState<FrameSize> frameSize;

void ReadSize(PopupLayoutManager::SIZE_TYPE size) {
    switch (size) {
        case verticalLarge:
            frameSize = {460, 740};
            return;
        case verticalSmall:
            frameSize = {420, 540};
            return;
        case verticalSquare:
            frameSize = {380, 300};
            return;
        case horizontalLarge:
            frameSize = {570, 400};
            return;
        case horizontalSmall:
            frameSize = {520, 320};
            return;
        case horizontalSquare:
            frameSize = {460, 400};
            return;
    }
    Log::Error("未定義のサイズタイプです");
}

void MoveTo(Object& object, int y) { object.SetPosition(object.Position().x, static_cast<float>(y)); }

void setCommonObj(Object& frame, PopupLayoutManager::SIZE_TYPE size) {
    frame.Child("Background")->Get<Widget>()->SetSize({frameSize->width, frameSize->height});
    Object& close = *frame.Child("Close");
    // The button's center lies 30 units below the background, or 15 for horizontalLarge: a height
    // of 740 gives -370 - 30 = -400, and horizontalLarge gives -200 - 30 + 15 = -215.
    MoveTo(close, -(frameSize->height / 2) - 30 + (size == horizontalLarge ? 15 : 0));
    for (const char* name : {"CloseButton", "CloseZoneButton"})
        close.Child(name)->Get<Button>()->tap.Add(CommonPopupManager::ClosePopup);
}

void ShowHeader(Object& header) {
    // Puts the header just inside the upper border. For a height of 740, the center is at 370 - 2
    // - 26 = 342, so the header ends at 368, 2 units below the frame's edge.
    MoveTo(header, frameSize->height / 2 - kHeaderBorder - kHeaderHeight / 2);
    header.Get<Widget>()->SetSize({frameSize->width - 2 * kHeaderBorder, kHeaderHeight});
    header.SetShown(true);
}

}  // namespace

Object* PopupLayoutManager::setLayout(Object* popup, LAYOUT_TYPE layout, SIZE_TYPE size) {
    ReadSize(size);
    Object& frame = *Layout::Load(POPUP_TEMPLATE)->Instantiate(popup);
    frame.SetName("Template");
    setCommonObj(frame, size);
    const auto show = [&](const char* part) { frame.Child(part)->SetShown(true); };
    switch (layout) {
        case headerA:
            ShowHeader(*frame.Child("HeaderA"));
            return popup;
        case headerB:
            ShowHeader(*frame.Child("HeaderB"));
            show("HeaderB/Line");
            return popup;
        case simpleA:
            show("Message");
            show("Background/DotTile");
            [[fallthrough]];
        case simpleB:
            show("Button");
            return popup;
    }
    // The frame has already been added by now, so the popup still gets the background and the
    // close button.
    Log::Error("未定義のレイアウトタイプです");
    return popup;
}
