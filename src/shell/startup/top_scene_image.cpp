// The picture of the title screen. Readers who also use another of our apps see a different one.
#include "shell/calls/downloads.h"
#include "shell/startup/other_apps.h"
#include "shell/startup/top_scene_controller.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kFadeIn = 0.5f;             // seconds
constexpr int kAlone = 1, kWithOthers = 2;  // readers with only this app, and with other apps of ours

}  // namespace

void TopSceneController::SetTopImage() { Start(ShowTopImage()); }

void TopSceneController::CheckInstalledApps() {
    if (User().userInstallType != 0) return;
    const std::map<int, std::string>& schemes = MasterDao::TitleSchemeList();
    const auto missing = FindMissingApps(schemes);
    EditUser().userInstallType = kAlone;
    if (!missing || missing->size() == schemes.size()) return;
    EditUser().userInstallType = kWithOthers;
    EditUser().playerType = kWithOthers;
}

Task<> TopSceneController::ShowTopImage() {
    CheckInstalledApps();
    const int imageType = User().playerType == kWithOthers ? kWithOthers : kAlone;
    const auto record = MasterDao::MTopImageDao()->GetDto(imageType);
    PictureRef picture;
    if (record) picture = co_await CommonWebRequest::Texture(record->Img());
    // Without a picture, the default one stays, with the app's name on it.
    if (picture) {
        Child("Texture").Get<Texture>()->SetPicture(picture);
        Child("Texture/Name").SetShown(false);
    }
    ImageDisp();
}

void TopSceneController::ImageDisp() {
    for (const char* name : {"Texture", "UinfoLabel"}) Child(name).SetShown(true);
    ControlPanel->SetShown(true);
    Child("Texture").Get<Texture>()->Sharpen();  // otherwise, it would appear after the texts on it
    TweenAlpha::Begin(*BackgroundPanel, 0, 1, {.duration = kFadeIn});
}
