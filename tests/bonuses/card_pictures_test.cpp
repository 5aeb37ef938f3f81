// The server may choose pictures for the daily cards, which replace the app's own.
#include "bonuses/login/present_card.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "tests/support/story_run.h"

namespace {

constexpr char kDaily[] = R"({"login_bonus_list":{"1":0,"2":1},"get_login_bonus_info":{"get_login_count":2,
    "bonus_type":1,"display_type":0,"add_point":10,"add_heart":0,"item_name":"","image_file_name":""}})";
// This is a format string, unlike the text above: its braces are doubled, and the single {} takes
// the picture's path.
constexpr char kContinuous[] =
    R"({{"image_file_name":"{}","login_count":1,"text":"毎日ひとつ","webview_url":"x","item_data_list":
    [{{"display_name":"10pt","image_file_path":"","add_point":10,"add_heart":0}}]}})";

class CardPicturesTest : public StoryRun {
protected:
    // Shows the popup at the path and hands it the record parsed from the JSON. Record must be the
    // type which the popup's card takes, or no component matches and the card stays without data.
    template <class Record>
    static const Object& Open(const char* path, const std::string& json) {
        const Object& card = *CommonPopupManager::ShowPopup(path);
        // The popup's object carries several kinds of components, and the cast picks the card
        // among them.
        for (Component* component : card.Components())
            if (auto* present = dynamic_cast<PresentCard<Record>*>(component))
                present->SetData(*Json::To<std::optional<Record>>(*Json::Parse(json)));
        // The card hides its Sky object in the course of its animation. Checking the pictures
        // before that would be too early.
        EXPECT_TRUE(WaitUntil([&card] { return !card.Child("Sky")->IsShown(); }));
        Wait(5);
        return card;
    }
    // Sets two pictures of the daily card: its title, and the picture for a silver present.
    void Choose(const std::string& title, const std::string& draw) const {
        // Both tests call this before Open, so the pictures are in the home data when the card
        // gets its record. The background is a real picture even if both arguments are empty.
        const Json::Object images{{"image_lot_normal", ""},     {"image_lot_silver", draw},
                                  {"image_lot_gold", ""},       {"text_image", title},
                                  {"background_image", cover_}, {"heart_image", ""}};
        EditHomeData().loginBonusImagesDto = Json::To<std::optional<LoginBonusImagesDto>>(images);
    }
    // The path within the server's domain, as the server sends it.
    static std::string Inside(const std::string& url) {
        // Cuts off as many characters as the domain has, without comparing them, so the URL must
        // begin with the domain.
        return url.substr(std::string(MasterDao::SRC_DOMAIN()).size());
    }

    // The pictures are borrowed from the catalogue's entry for kTitle. The base class is
    // constructed first, so the catalogue can be read here.
    const std::string logo_ = Inside(MasterDao::MTitleDao()->GetDto(kTitle)->ImgUrl()),
                      cover_ = Inside(MasterDao::MTitleDao()->GetDto(kTitle)->IntroImgUrl());
};

TEST_F(CardPicturesTest, PicturesFromTheServerReplaceTheBuiltInOnes) {
    Choose(logo_, logo_);
    const Object& card = Open<LoginBonusDto>(CairnConfig::POPUP_LOGIN_BONUS, kDaily);
    EXPECT_FALSE(card.Child("Title")->IsShown());
    EXPECT_FALSE(card.Child("Gain/Draws/Lot_1/Own")->IsShown());
}

TEST_F(CardPicturesTest, BuiltInPicturesAreShownIfTheServerSendsNone) {
    // Empty paths stand for pictures which the server didn't choose, so the card's own title and
    // present stay visible.
    Choose("", "");
    const Object& card = Open<LoginBonusDto>(CairnConfig::POPUP_LOGIN_BONUS, kDaily);
    EXPECT_TRUE(card.Child("Title")->IsShown());
    EXPECT_TRUE(card.Child("Gain/Draws/Lot_1/Own")->IsShown());
}

TEST_F(CardPicturesTest, ACoverPictureHidesTheTitleButNotTheDescription) {
    // No call to Choose is needed, because this card's picture comes with its own record, in
    // image_file_name.
    const Object& card = Open<ContinueLoginBonusDto>(CairnConfig::POPUP_CONTINUE_LOGIN_BONUS,
                                                     fmt::format(kContinuous, cover_));
    EXPECT_FALSE(card.Child("Title")->IsShown()) << "the picture already contains the title";
    EXPECT_TRUE(Sees("毎日ひとつ"));
}

}  // namespace
