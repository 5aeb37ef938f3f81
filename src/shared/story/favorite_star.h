// The star of a title or character. A tap adds it to the reader's favourites or removes it.
#pragma once

#include "platform/ui/ui.h"

class FavoriteStar : public Component {
public:
    // Shows the star of the title or character `id`. `path`: the server call that changes the favourite.
    // `mark`: 1 for a favourite.
    void Init(std::string path, int id, int mark);
    void OnTapFavoriteButton();

private:
    static Task<> FavoriteTask(Ref<FavoriteStar> star);
    void Show(int mark);

    std::string path_;
    int id_ = 0;
    int favoriteFlag_ = 0;
    TaskHandle updateTask_;
};
