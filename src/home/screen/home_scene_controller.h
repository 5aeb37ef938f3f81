// The home in its older form: one list below a strip of banners, in tabs.
#pragma once

#include "home/screen/home_screen.h"

class HomePages;

class HomeSceneController : public HomeScreen {
public:
    HomeBlockKinds BlockKinds() const override { return kOlderHomeBlocks; }
    std::string_view TabName(int tab) const override;
    void ResetHomeTab() override;

    Ref<Object> announcePanel;  // the banner strip: a block outside the tabs

protected:
    void OnCreate() override;
    void OnDataCame() override { SetBannerLayout(); }
    void OpenFirstTab() override;

private:
    void SetBannerLayout();
};
