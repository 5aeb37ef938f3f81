// The star on a title or a character: a tap turns the reader's mark around.
#pragma once

#include "platform/ui/ui.h"

class FavoriteStar : public Component {
public:
    void Init(std::string path, int id, int mark);  // as for FavoriteUpdateDao
    void OnTapFavoriteButton();

private:
    static Task<> FavoriteTask(Ref<FavoriteStar> star);
    void Show(int mark);

    std::string path_;
    int id_ = 0;
    int mark_ = 0;
    TaskHandle updating_;
};
