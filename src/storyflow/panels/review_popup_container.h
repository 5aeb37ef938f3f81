// A panel of StoryClearPopup. It asks for a rating and, if comments are enabled, for a comment.
#pragma once

#include "platform/scene/component.h"

class ReviewPopupContainer : public Component {
public:
    static Task<> Show();  // opens the popup with this panel

    void OnOkButton();           // sends only the rating
    void OnReviewWriteButton();  // opens the form for a comment

private:
    void Fill();          // fills in the texts, and hides parts for comments
    Task<> SendRating();  // closes the popup when the server has replied
    void ClosePopup();
};
