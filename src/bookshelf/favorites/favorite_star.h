// The star on a favourite: a tap takes it off the reader's favourites, the next one puts it back.
#pragma once

#include "platform/ui/ui.h"

class FavoriteStar : public Component {
public:
    void Init(std::string path, int id);  // as for FavoriteUpdateDao
    void OnTapFavorite();

private:
    Task<> UpdateFavorite();

    std::string path_;
    int id_ = 0;
    int flag_ = 1;
    TaskHandle updating_;
};
