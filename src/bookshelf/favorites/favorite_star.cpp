/*
 * On a tap, passes the current flag to FavoriteUpdateDao, keeps the returned flag for the next
 * tap, and picks the star's picture from it.
 */
#include "bookshelf/favorites/favorite_star.h"

#include "catalogue/favorite_update_dao.h"
#include "platform/scene/types.h"

void FavoriteStar::Init(std::string path, int id) {
    path_ = std::move(path);
    id_ = id;
}

void FavoriteStar::OnTapFavorite() {
    // Ignores taps during an update, so two updates never start from the same flag.
    if (!updating_.IsRunning()) updating_ = Start(UpdateFavorite());
}

Task<> FavoriteStar::UpdateFavorite() {
    flag_ = co_await FavoriteUpdateDao::Using(path_, id_, flag_);
    const char* star = flag_ == 1 ? "icon_star_on" : "icon_star_off";
    Get<Button>()->SetSprite(ButtonState::Normal, star);
    Get<Sprite>()->SetName(star);  // a mouse may be over it
}

static const auto type =
    ComponentType<FavoriteStar>("FavoriteStar").Method("OnTapFavorite", &FavoriteStar::OnTapFavorite);
