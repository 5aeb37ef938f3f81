// Tests two popups that rarely open with the home: one after a film, and one with an advertisement.
#include "home/banners/lead_popup.h"
#include "home/opening/appeal_movie.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "state/master/master_dao.h"
#include "tests/support/started_screen.h"

namespace {

class HomePopupsTest : public StartedScreen {};

TEST_F(HomePopupsTest, AFilmTeaserOpensItsStory) {
    AppealMovieDto movie;
    // The title comes from the master data of story 201, so the film's title and story agree.
    movie.mTitleId = MasterDao::MGstoryDao()->GetDto(201)->titleId;
    movie.mGstoryId = 201;
    movie.mScenarioId = 201011;
    movie.imgFileName = "../../contents/home/banner-winter.png";
    movie.message = "冬の灯りの下で、もう一度あの人に会える。\n続きはあなたが選ぶ物語";
    auto* popup = CommonPopupManager::ShowPopup<AppealMoviePopup>(CairnConfig::POPUP_APPEAL_MOVIE);
    popup->StartTask(*popup, movie);
    const auto* picture = popup->Host().Child("TitleImage")->Get<Texture>();
    // The picture arrives some time after StartTask, so the test polls for it before it taps the
    // button.
    EXPECT_TRUE(WaitUntil([picture] { return picture->GetPicture() != nullptr; }));
    TapText("無料で読む");
    EXPECT_TRUE(Arrives(SceneName::StoryScene));
}

TEST_F(HomePopupsTest, AnAdvertisementLeadsToItsPage) {
    Advertisement advertisement;
    advertisement.imageUrl = MasterDao::SRC_DOMAIN() + "contents/home/banner-rain.png";
    advertisement.link = "https://example.org/";
    auto* popup = CommonPopupManager::ShowPopup<LeadPopup>(CairnConfig::POPUP_LEAD);
    popup->SetData(advertisement);
    // The image counts as loaded once the Loading object inside it is hidden, and only then is it
    // tapped.
    const Object* loading = popup->Host().Child("LeadImg/Loading");
    EXPECT_TRUE(WaitUntil([loading] { return !loading->IsShown(); }));
    Tap("LeadImg");
    // An assertion, because the next tap needs the dialog's button.
    ASSERT_TRUE(Sees("WEBサイトを表示しますか？"));
    TapText("はい");
    // The click reaches the server some time after the tap, so the recorded calls are polled. Only
    // this report is checked, not the page that opens.
    EXPECT_TRUE(
        WaitUntil([this] { return !server_->Calls(CairnConfig::API_SEND_CLICK_ADVERTISEMENT).empty(); }));
}

}  // namespace
