// The home in its older form: one strip of banners and a bar with all five tabs.
#pragma once

#include "home/screen/home_screen.h"

class HomeSceneController : public HomeScreen {
public:
    HomeBlockKinds BlockKinds() const override { return kOlderHomeBlocks; }
    std::span<const HomePage> Pages() const override;
    std::string_view TabName(int tab) const override;

protected:
    void OnCreate() override;
    int FirstTab() const override;
};
