// A panel of StoryClearPopup. It asks for a rating and, if comments are enabled, for a comment.
#pragma once

#include "platform/scene/component.h"

class ReviewPopupContainer : public Component {
public:
    static Task<> Show();

    void OnOkButton();  // sends only the rating
    void OnReviewWriteButton();

private:
    void Fill();
    Task<> SendRating();
    void ClosePopup();
};
