// All reviews that the server recommends. After a chapter that the reader found here the home opens it again,
// at the same card: the label is that of the block which had opened it.
#pragma once

#include "platform/scene/component.h"

class HomeRecommendPopup : public Component {
public:
    static void Open(const std::string& label);

    void ShowPopup(const std::string& label);  // right after the popup was opened
    void OnCloseButton();

private:
    Task<> Load();
    void ShowPicture();
};
