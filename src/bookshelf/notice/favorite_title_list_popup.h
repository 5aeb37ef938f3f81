// At home: the reader's favourite titles, and the way to the bookshelf that has them.
#pragma once

#include "platform/ui/ui.h"

class FavoriteTitleListPopup : public Component {
public:
    void OnTapCloseButton();
    void OnTapBookshelf();

protected:
    void OnCreate() override;
};
