// A popup with all recommended reviews. After a chapter that the reader starts from here, the home opens the
// popup again, at the same card. `label` is the popup's header.
#pragma once

#include "platform/scene/component.h"

class HomeRecommendPopup : public Component {
public:
    static void Open(const std::string& label);

    void ShowPopup(const std::string& label);  // fills the popup; call it right after opening
    void OnCloseButton();

private:
    Task<> Load();
    void ShowPicture();
};
