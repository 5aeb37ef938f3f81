/*
 * Checks the screen for choosing a skin, first with the server's own list and then with damaged
 * ones. The first test applies two skins in turn and reads the header's picture, also after moving
 * to another screen. The second replaces the server's reply before each visit, so every visit
 * shows how the screen copes with that list.
 */
#include "core/net/api_paths.h"
#include "platform/ui/ui.h"
#include "shell/header/header_footer_panel.h"
#include "shell/scenes/skin.h"
#include "tests/support/story_run.h"

namespace {

class SkinsTest : public StoryRun {};

TEST_F(SkinsTest, AChosenSkinAlsoAppliesToOtherScreens) {
    Go(SceneName::SkinScene);
    ASSERT_TRUE(Arrives(SceneName::SkinScene));
    ASSERT_TRUE(Sees("椿の小径"));
    EXPECT_TRUE(Sees("着せ替え中")) << "the default skin is marked as chosen";
    Wait(2);
    // Looks the header up again at each call, so it also works after a change of scene.
    const auto back = [] {
        return Object::FindFirst<HeaderFooterPanel>()->GetHeader()->Get<Sprite>()->PictureName();
    };
    Tap(*Object::Find("UIRoot/MainCamera/ScrollPanel/Grid")->Child("2/ApplyButton"));
    EXPECT_EQ(back(), "Common/header_footer_bg_2");
    Tap(*Object::Find("UIRoot/MainCamera/ScrollPanel/Grid")->Child("4/ApplyButton"));
    Wait(1);
    Go(SceneName::MyPageScene);
    ASSERT_TRUE(Arrives(SceneName::MyPageScene));
    ASSERT_TRUE(Sees("着せ替え"));
    EXPECT_EQ(back(), "Common/header_footer_bg_4");
    Wait(1);
}

TEST_F(SkinsTest, AnErrorIsShownOnlyIfNoSkinIsValid) {
    const Json::Object skin{{"m_skin_id", 2},
                            {"name", "椿の小径"},
                            {"image_file_name", ""},
                            {"menu_color", "#0E143A"},
                            {"sort_number", 1}};
    const auto offer = [this](const Json::Value& data) {
        server_->SetFault(CairnConfig::API_SKIN, 200,
                          boost::json::serialize(Json::Object{{"result", true}, {"data", data}}));
        Go(SceneName::SkinScene);
    };
    // Skin "1" is an empty object and skin "2" is complete: one usable entry is enough for the
    // list to appear.
    offer({{"skin", {{"1", Json::Object()}, {"2", skin}}}});
    EXPECT_TRUE(Sees("椿の小径"));
    offer({{"skin", {{"1", Json::Object()}}}});
    EXPECT_TRUE(Sees("読み込めませんでした"));
    TapText("はい");
    EXPECT_EQ(TakeWarnings().size(), 3);
    // Here data is a string instead of an object, which leads to a different message than a list
    // without valid skins.
    offer("skins");
    EXPECT_TRUE(Sees("TOPに戻ります"));
}

}  // namespace
