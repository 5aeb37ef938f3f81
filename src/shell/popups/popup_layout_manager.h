// The frames that popups share: a background with a close button and, depending on the layout, a header, an
// action button, a message area or dots.
#pragma once

class Object;

namespace PopupLayoutManager {

inline constexpr char POPUP_TEMPLATE[] = "Prefabs/Popup/Template";  // the layout with all parts of the frames

// Parts of the frame: headerA and headerB have a header, simpleA and simpleB an action button.
enum class LAYOUT_TYPE { headerA = 1, headerB, simpleA, simpleB };
enum class SIZE_TYPE {
    verticalLarge = 1,  // 460 x 740 units
    verticalSmall,      // 420 x 540 units
    verticalSquare,     // 380 x 300 units
    horizontalLarge,    // 570 x 400 units
    horizontalSmall,    // 520 x 320 units
    horizontalSquare,   // 460 x 400 units
};

// Adds the frame, named "Template", behind the popup's contents.
Object* setLayout(Object* popup, LAYOUT_TYPE layout, SIZE_TYPE size);

}  // namespace PopupLayoutManager
