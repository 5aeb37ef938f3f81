#include "core/storage/session_data.h"
#include "gacha/gacha.h"
#include "shell/scenes/common_scene_manager.h"

void Gacha::OpenEvent(Component& screen, int seriesId) {
    SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID, seriesId);
    screen.Start(CommonSceneManager::LoadScene(SceneName::GachaEventTopScene));
}

void Gacha::OpenList(Component& screen) {
    SessionData::Delete(SessionDataKey::GACHA_EVENT_LIST_SCENE_DISPLAY_TAB);
    screen.Start(CommonSceneManager::LoadScene(SceneName::GachaEventListScene));
}
