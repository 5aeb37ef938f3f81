// The star of a title or character. A tap adds it to the reader's favourites or removes it.
#pragma once

#include "platform/ui/ui.h"

class FavoriteStar : public Component {
public:
    // Shows the star of the title or character `id`. `path`: the server call that changes the favourite.
    // `mark`: 1 for a favourite.
    void Init(std::string path, int id, int mark);
    void OnTapFavoriteButton();  // adds the favourite or removes it

private:
    static Task<> FavoriteTask(Ref<FavoriteStar> star);  // changes the favourite on the server
    void Show(int mark);                                 // shows the star; `mark`: 1 for a favourite

    std::string path_;      // the server call that changes the favourite
    int id_ = 0;            // id of the title or character
    int favoriteFlag_ = 0;  // 1: a favourite
    TaskHandle updateTask_;
};
