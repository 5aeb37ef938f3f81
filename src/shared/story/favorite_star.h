// The star of a title or character. A tap adds it to the reader's favourites or removes it.
#pragma once

#include "platform/ui/ui.h"

class FavoriteStar : public Component {
public:
    void Init(std::string path, int id, int mark);  // parameters as in FavoriteUpdateDao::Using
    void OnTapFavoriteButton();

private:
    static Task<> FavoriteTask(Ref<FavoriteStar> star);
    void Show(int mark);

    std::string path_;
    int id_ = 0;
    int mark_ = 0;  // 1: a favourite
    TaskHandle updateTask_;
};
