/*
 * Tests the popups for postal addresses against the sample server: what the reader sees, and what
 * the app sends. A test first sets the server's reply with Send, because OpenSummary loads the
 * list at once. It then taps its way to the form, takes the open page from Form and calls
 * callbackAction with the commands that the page itself would send. Sent returns the address
 * changes that reached the server. The user's time is fixed at kNow, so deadlines don't depend on
 * the day of the test.
 */
#include "account/address/address_input_manager.h"

#include "core/net/cairn_config.h"
#include "platform/at_start.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/set_resolution.h"
#include "shell/web/web_view_popup.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

namespace {

using AddressInputManager::FORM_PAGE;

// Also serves as a deadline: an item whose limit equals this time can still be edited, and one
// second earlier is too late.
constexpr char kNow[] = "2026-12-24 12:00:00";

class AddressTest : public ServerScreen {
protected:
    AddressTest() {
        // Installs the hooks, among them the one that leads a page's command to PageCommands::Run.
        // The forms' commands need it.
        AtStart::Run();
        BecomeUser();
        EditUser().nowDateTime = kNow;
    }

    // address3 and phone_number are null to show that the app accepts an address without them. A
    // missing key is another matter, see AnInvalidReplyLeadsBackToTheTitleScreen.
    static Json::Object Address() {
        return {{"last_name", "雨野"},     {"first_name", "小夜"},        {"zipcode", "123-4567"},
                {"address1", "東京都"},    {"address2", "1-2-3"},         {"address3", nullptr},
                {"phone_number", nullptr}, {"email", "sayo@example.com"}, {"num", 2}};
    }
    static Json::Object Item(int id, const char* limit) {
        // An item carries its own copy of the address beside its order data, so a test can change
        // one without the other.
        Json::Object item = Address();
        item["m_delivery_item_id"] = id;
        item["name"] = fmt::format("品{}", id);
        item["status"] = "発送準備中";
        item["input_limit_date"] = limit;
        item["order_date"] = "2026-12-20 08:00:00";
        return item;
    }
    // Despite its name, SetFault delivers a valid reply here, with status 200. `count` is
    // independent of the number of items, so one item can stand for a history of several pages.
    void Send(const Json::Array& items, const Json::Array& addresses, int count) {
        server_->SetFault(
            CairnConfig::API_GET_DELIVERY_ITEM, 200,
            Sample::Wire::Success(
                {{"delivery_item_list", items}, {"privacy_info_list", addresses}, {"history_count", count}}));
    }
    static const Object& List(const char* popup) { return *Popup(popup)->Child("ScrollPanel/List"); }
    static void OpenSummary() {
        CommonPopupManager::ShowPopup(CairnConfig::TESSERA_ADRESS);
        // In a helper, a failed ASSERT_TRUE leaves only the helper, and the test goes on.
        ASSERT_TRUE(Sees("■お届け先情報"));
        Wait(1);
    }
    // Waits until the form's page is open. Most tests then send the page's commands themselves.
    static WebViewPopup& Form() {
        // IsOurs matters because FinishInput passes the address on only for our own pages.
        EXPECT_TRUE(WaitUntil(
            [] {
                const auto* page = Object::FindFirst<WebViewPopup>();
                return page && page->IsOurs();
            },
            60));
        return *Object::FindFirst<WebViewPopup>();
    }
    std::vector<Sample::ReceivedCall> Sent() const { return server_->Calls(CairnConfig::API_ADDRESS_INPUT); }
};

TEST_F(AddressTest, TheSummaryShowsTheNewestItemsAndAllAddresses) {
    Json::Object open = Item(1, kNow), unset = Item(2, "2026-12-24 11:59:59");
    // Without address1 the item shows the caution, and without order_date it shows a dash as its
    // date.
    unset["address1"] = unset["order_date"] = nullptr;
    Send({open, unset, Item(3, kNow)}, {Address()}, 3);
    OpenSummary();
    const Object& items = *List("TesseraAdressPopup").Child("Items");
    // Three items were sent, but the summary shows two and offers the rest through SeeMore.
    ASSERT_EQ(items.ChildCount(), 2u);
    EXPECT_TRUE(items.Child("1/EditButton")->IsShown())
        << "the address can be changed until the date is over";
    EXPECT_FALSE(items.Child("1/AdressUnsetCaution")->IsShown());
    EXPECT_FALSE(items.Child("2/EditButton")->IsShown());
    EXPECT_TRUE(items.Child("2/AdressUnsetCaution")->IsShown());
    EXPECT_EQ(items.Child("1/DeliveryAdressDetail")->Get<Label>()->Text(), "123-4567 東京都1-2-3 雨野小夜");
    EXPECT_EQ(items.Child("2/PurchasedDate")->Get<Label>()->Text(), "購入日： ー");
    EXPECT_TRUE(List("TesseraAdressPopup").Child("SeeMore")->IsShown());
    // The 2 is the address's num, not its place in the list.
    EXPECT_TRUE(Sees("お届け先2"));
}

TEST_F(AddressTest, TheSummarySaysThatThereAreNoItemsAndNoAddresses) {
    Send({}, {}, 0);
    OpenSummary();
    EXPECT_TRUE(Sees("郵送アイテムの購入履歴がありません"));
    EXPECT_TRUE(Sees("お届け先情報が登録されていません"));
    EXPECT_FALSE(List("TesseraAdressPopup").Child("SeeMore")->IsShown());
}

TEST_F(AddressTest, ShowsBracketsInAnAddressAsText) {
    Json::Object address = Address();
    // If the brackets were taken for tags, TextWithoutTags would return only "1" for this text.
    address["last_name"] = address["address2"] = "[b]1[u]";
    Send({Item(1, kNow)}, {address}, 1);
    OpenSummary();
    const Object& known = *List("TesseraAdressPopup").Child("Adresses/1");
    EXPECT_EQ(known.Child("DeliveryAdressDetail")->Get<Label>()->TextWithoutTags(), "東京都[b]1[u]");
    EXPECT_EQ(known.Child("UserName")->Get<Label>()->TextWithoutTags(), "[b]1[u] 小夜");
}

TEST_F(AddressTest, AMailedItemWithAnInvalidDeadlineHasNoEditButton) {
    // The second item has a valid deadline, which shows that the bad one affects only its own
    // item.
    Send({Item(1, "いつでも"), Item(2, kNow)}, {}, 2);
    OpenSummary();
    const Object& items = *List("TesseraAdressPopup").Child("Items");
    EXPECT_FALSE(items.Child("1/EditButton")->IsShown());
    EXPECT_TRUE(items.Child("2/EditButton")->IsShown());
}

TEST_F(AddressTest, AnInvalidReplyLeadsBackToTheTitleScreen) {
    Json::Object broken = Address();
    // Erases the key instead of setting it to null, since null is a valid value for some fields.
    broken.erase("zipcode");
    Send({}, {broken}, 0);
    CommonPopupManager::ShowPopup(CairnConfig::TESSERA_ADRESS);
    EXPECT_TRUE(Sees("通信エラーが発生したため"));
    EXPECT_EQ(TakeWarnings().size(), 1u);
}

TEST_F(AddressTest, AChangedAddressIsSentOnce) {
    Send({}, {Address()}, 0);
    OpenSummary();
    TapText("変更");
    Form().callbackAction("ClosePopup");
    // One popup is left, the summary, so the form has closed.
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 1; }));
    // That something isn't sent can't be waited for, so this gives a wrong call time to arrive.
    Wait(2);
    EXPECT_TRUE(Sent().empty()) << "nothing is sent if the form isn't finished";

    TapText("変更");
    // Runs through the real parser and FinishInput. The command has no delivery_item_id, hence the
    // id 0 below, and no email, hence the null.
    Form().callbackAction("FinishInput&num=2&last_name=森&address1=港");
    // The first call came from OpenSummary, the second is the reload.
    ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_GET_DELIVERY_ITEM) == 2; }))
        << "the list is reloaded after a change";
    ASSERT_EQ(Sent().size(), 1u);
    const Json::Object change = Sent().back().fields;
    EXPECT_EQ(change.at("isUpdate"), 1);
    EXPECT_EQ(change.at("id"), 0);
    EXPECT_EQ(change.at("num"), 2);
    EXPECT_EQ(change.at("last_name"), "森");
    EXPECT_TRUE(change.at("email").is_null()) << "the address has no data from another form";
}

TEST_F(AddressTest, DeletingAnAddressSendsNoPersonalData) {
    const auto edit = Begin(AddressInputManager::EditAddress(FORM_PAGE::DELETE, 3));
    // The command has a last_name but no num. The 3 below therefore comes from EditAddress, and
    // the name must be dropped on the way.
    Form().callbackAction("FinishInput&last_name=森");
    ASSERT_TRUE(WaitUntil([&] { return edit->has_value(); }));
    // The first star reaches the optional result, the second its value: true if the form was
    // finished.
    EXPECT_TRUE(**edit);
    const Json::Object deletion = Sent().back().fields;
    EXPECT_EQ(deletion.at("isDelete"), 1);
    EXPECT_EQ(deletion.at("num"), 3);
    EXPECT_FALSE(deletion.contains("last_name"));
}

// Looks at the app's own button beside the page, not at the one within the page.
bool CanBeClosed(const WebViewPopup& form) { return form.Host().Child("ClosePageButton")->IsShown(); }

// The form's page has a close button. If the page fails to load, the app shows a close button of its own.
TEST_F(AddressTest, AFormThatFailsToLoadCanBeClosed) {
    const auto ask = [] { return Begin(AddressInputManager::ShowForm(FORM_PAGE::FIRST, 0, 7)); };
    const auto finished = ask();
    // Once the page has loaded, its own button is enough and the app's is hidden.
    EXPECT_TRUE(WaitUntil([&] { return !CanBeClosed(Form()); }, 60));
    Form().callbackAction("ClosePopup");
    ASSERT_TRUE(WaitUntil([&] { return finished->has_value(); }));
    // Gives the first form time to disappear, because FindFirst below must find the second one.
    Wait(2);

    const Sample::Options gone{.dataFolder = Folder() / "gone"};
    // From here on the app asks a second server with another data folder, where the form's page
    // can't be loaded.
    Tacet::TcAppConfig::API_DOMAIN = Sample::Server::Start(gone)->Address();
    const auto lost = ask();
    // Form() isn't used here, because it waits for a page that has opened.
    const auto& form = *Object::FindFirst<WebViewPopup>();
    Wait(1);
    // The loading sign disappears when the attempt is over; only then does the button's state
    // count.
    ASSERT_TRUE(WaitUntil([&] { return !form.Host().Child("Loading")->IsShown(); }, 60));
    EXPECT_TRUE(CanBeClosed(form));
    Tap("ClosePageButton");
    ASSERT_TRUE(WaitUntil([&] { return lost->has_value(); }));
    EXPECT_FALSE(**lost);
}

// The close button in a hanging page doesn't work, so the app shows a close button of its own.
TEST_F(AddressTest, AFormThatHangsCanBeClosed) {
    SetResolution::Set(SetResolution::Resolution::LandScape_Left);  // landscape format, as in a story
    Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    const auto form = Begin(AddressInputManager::ShowForm(FORM_PAGE::FIRST, 0, 7));
    // The page must have loaded before it is made to hang. Otherwise the button could be visible
    // merely because loading isn't finished.
    ASSERT_TRUE(WaitUntil([] { return !CanBeClosed(Form()); }, 60));
    Wait(1);
    // The script never ends, so the page can no longer react to its own close button.
    Object::FindFirst<WebView>()->RunScript("while (true);", [](const std::string&) {});
    ASSERT_TRUE(WaitUntil([] { return CanBeClosed(Form()); }, 60));
    Tap("ClosePageButton");
    ASSERT_TRUE(WaitUntil([&] { return form->has_value(); }));
    EXPECT_FALSE(**form);
}

TEST_F(AddressTest, ThePreviousPageStaysIfTheNextPageOfItemsFailsToLoad) {
    // A count of 11 is enough for a second page, although only one item is sent.
    Send({Item(1, kNow)}, {}, 11);
    OpenSummary();
    TapText("もっと見る");
    ASSERT_TRUE(Sees("1/2"));
    // Replaces the reply set by Send, so only calls from now on fail.
    server_->SetFault(CairnConfig::API_GET_DELIVERY_ITEM, Sample::Fault::EmptyReply);
    TapText("2");
    // The three calls are the summary, the first page of the list and the failed second page.
    ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_GET_DELIVERY_ITEM) == 3; }));
    EXPECT_EQ(LastCall(CairnConfig::API_GET_DELIVERY_ITEM).at("page"), 2);
    Wait(1);
    // The item of the first page is still there.
    EXPECT_EQ(List("TesseraItemContainer").ChildCount(), 1u);
}

}  // namespace
