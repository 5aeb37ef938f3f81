#include "shared/story/favorite_star.h"

#include "platform/scene/component_types.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/scenes/common_scene_manager.h"

void FavoriteStar::Init(std::string path, int id, int mark) {
    path_ = std::move(path);
    id_ = id;
    Show(mark);
}

// Runs on the scene, so that the call ends even if the star is hidden, for example by another tab.
void FavoriteStar::OnTapFavoriteButton() {
    if (!updateTask_.IsRunning()) updateTask_ = CommonSceneManager::StartOnScene(FavoriteTask(this));
}

Task<> FavoriteStar::FavoriteTask(Ref<FavoriteStar> star) {
    const int mark = co_await FavoriteUpdateDao::Using(star->path_, star->id_, star->favoriteFlag_);
    if (star) star->Show(mark);
}

void FavoriteStar::Show(int mark) {
    favoriteFlag_ = mark;
    const char* star = mark == 1 ? "icon_star_on" : "icon_star_off";
    Get<Button>()->SetSprite(ButtonState::Normal, star);
    Get<Sprite>()->SetPictureName(star);  // a button under a mouse pointer doesn't show its normal picture
}

static const auto type = ComponentType<FavoriteStar>("FavoriteStar")
                             .Method("OnTapFavoriteButton", &FavoriteStar::OnTapFavoriteButton);
