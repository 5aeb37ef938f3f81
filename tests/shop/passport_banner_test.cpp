/*
 * Checks that the shop's banner depends on the reader's passport and that a tap on it is reported
 * to the server. The fixture switches the banner on in the master data and loads an advertisement
 * for the shop. BannerOfShop() then sets the passport flag, opens the shop and returns the banner
 * from its header.
 */
#include "home/banners/advertisements.h"
#include "interfaces/shop.h"
#include "sample/server/http/wire.h"
#include "shop/popup/shop_header.h"
#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "tests/support/store_screen.h"

namespace {

class PassportBannerTest : public StoreScreen {
protected:
    PassportBannerTest() {
        // The banner's entry names its group, and both are enabled, so only the passport can make
        // a difference between the tests.
        const Json::Object group{{"m_function_l_id", kGroup}, {"enable_flag", 1}};
        const Json::Object banner{
            {"m_function_s_id", kBanner}, {"m_function_l_id", kGroup}, {"enable_flag", 1}};
        MasterDao::CheckCommonMasterData(
            {{"common_master_data",
              {{"m_function_l", Json::Array{group}}, {"m_function_s", Json::Array{banner}}}}});
        const Json::Object place{{"lead_img_path", MasterDao::SRC_DOMAIN() + "contents/home/banner-rain.png"},
                                 {"lead_url", "https://example.org/"},
                                 {"target_type", 3},
                                 {"target_id", 8}};
        server_->SetFault(CairnConfig::API_GET_HOME_ADVERTISEMENT, 200,
                          Sample::Wire::Success({{"ad", {{"shop", place}}}}));
        // Loads the advertisement from the reply set above, before the shop opens.
        Finish(HomeAdvDao::Using());
    }
    static const Object& BannerOfShop(bool hasPassport) {
        // The flag must be set before the shop is built.
        EditUser().tesseraJoinFlag = hasPassport;
        Shop::Open(Shop::TAB::POINT);
        const Object* menu = Popup("ShopPopup")->Child("ShopMenu");
        EXPECT_TRUE(WaitUntil([menu] { return menu->IsShown(); }));
        Wait(2);
        return *menu->First<ShopHeader>()->Host().Child("TesseraBanner");
    }

    static constexpr int kGroup = 16, kBanner = 12;
};

TEST_F(PassportBannerTest, IsShownToPassportHolders) {
    const Object& banner = BannerOfShop(true);
    ASSERT_TRUE(banner.IsShown());
    Tap(banner);
    ASSERT_TRUE(Sees("WEBサイトを表示しますか？"));
    TapText("はい");
    // The click is reported only after the reader agrees to open the website.
    ASSERT_TRUE(
        WaitUntil([this] { return !server_->Calls(CairnConfig::API_SEND_CLICK_ADVERTISEMENT).empty(); }));
}

TEST_F(PassportBannerTest, IsHiddenWithoutAPassport) { EXPECT_FALSE(BannerOfShop(false).IsShown()); }

}  // namespace
