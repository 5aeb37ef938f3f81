// Asks for stars, and for a comment where readers can write them.
#pragma once

#include "platform/scene/component.h"

class ReviewPopupContainer : public Component {
public:
    static Task<> Show();

    void OnOkButton();  // the stars are all
    void OnReviewWriteButton();

private:
    void Fill();
    Task<> Register();
    void Leave();
};
