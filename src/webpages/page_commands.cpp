/*
 * Looks up a web page's command in a table and runs the function beside it, if the page may use it
 * now. Run first takes out external links, whose address must not be split, then parses the other
 * commands, finds their entry and checks its kind against the page. The functions turn parameters
 * into calls of other features. They rely on the checks before them: required parameters are
 * present, and a parameter that the parser knows as a number is one.
 */
#include "webpages/page_commands.h"

#include "core/storage/session_data.h"
#include "interfaces/bonuses.h"
#include "interfaces/catalogue.h"
#include "interfaces/coupons.h"
#include "interfaces/home.h"
#include "interfaces/myroom.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "platform/log.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/web/open_in_browser.h"
#include "shell/web/web_view_popup.h"
#include "state/master/master_dao.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"
#include "webpages/page_command.h"

namespace {

using namespace SessionDataKey;

constexpr std::string_view kExternalLink = "ExternalLink&url=";
constexpr std::string_view kLogText = "logText=";

// `address` is the rest of the command, and may have parameters of its own.
Task<> OpenOutside(std::string address, bool isReported) {
    // The address is passed by value, so the coroutine has its own copy after this wait, when the
    // caller's text may be gone.
    const bool isOpen = co_await WebPages::OpenInBrowser(address);
    if (!isOpen || !isReported) co_return;
    const std::size_t log = address.find(kLogText);
    if (log == address.npos) co_return;
    // Sends all that follows the marker, including later parameters: "a?logText=b&c=1" is reported
    // as "ExternalLinkLog:b&c=1".
    co_await ErrorCallDao::DoErrorCallPostAPI("ExternalLinkLog:" + address.substr(log + kLogText.size()),
                                              ErrorCallDao::ERROR_TYPE::INFO);
}

void ShowDetail(WebViewPopup& page, const PageCommand& command) {
    // Without this check, a command that has no buy_route would overwrite the stored route with 0.
    if (command.Has("buy_route")) SessionData::Set(TAPLOG_BUY_ROUTE, command.Number("buy_route"));
    StoryDetail::Show(command.Number("gstory_id"), page.Route());
}

void ShowPicture(WebViewPopup&, const PageCommand& command) {
    Album::ShowPicture(MasterDao::SetPathUrl(command.Text("illust_path")), true);
}

void ShowCoupon(WebViewPopup&, const PageCommand& command) {
    const auto type = static_cast<CouponDetailDao::COUPON_TYPE>(command.Number("coupon_type_id"));
    const int item = command.Number("get_item_id");
    // The type only chooses between the two popups; both get the same item.
    CouponDetailDao::IsBeginnerTicket(type) ? Coupons::ShowDetail(item) : Coupons::ShowSmallDetail(item);
}

// Films from web pages are stored in a folder of their own.
void PlayMovie(WebViewPopup& page, const PageCommand& command) {
    Titles::PlayMovie(MasterDao::SetPathUrl(command.Text("movie_path")), "webview_movie",
                      SessionData::Get(SCENE_NAME, SceneName::HomeScene), {.pageUrl = page.Url()});
}

void ShowSeeMore(WebViewPopup& page, const PageCommand& command) {
    // popup_id isn't among the required parameters, so it is 0 if the page leaves it out.
    page.RunCommand(SeeMore::ShowBlock(E_HomeLayoutType{command.Number("layout_type")},
                                       command.Number("layout_id"), command.Number("popup_id")));
}

void ShowSeeMoreFeature(WebViewPopup& page, const PageCommand& command) {
    page.RunCommand(SeeMore::ShowTile(command.Number("group_id"), command.Number("layout_id"),
                                      command.Number("popup_id")));
}

void ShowSeeMoreBundle(WebViewPopup&, const PageCommand& command) {
    SeeMore::ShowSeeMoreBundlPopup(command.Number("layout_id"), command.Number("popup_id"));
}

void ShowBundle(WebViewPopup&, const PageCommand& command) { Shop::ShowBundle(command.Number("bundle_id")); }

void PlayMusic(WebViewPopup&, const PageCommand& command) {
    Album::PlayMusic(command.Text("bgm_path"), Album::DIRECTORY_TYPE::DEFAULT);
}

void ShowShopTab(WebViewPopup&, const PageCommand& command) {
    using enum Shop::TAB;
    // A missing or unknown tab matches none of the words, and the shop opens at POINT.
    const std::string& tab = command.Text("tab");
    Shop::Open(tab == "subscribe"      ? SUBSCRIBE
               : tab == "heart"        ? HEART
               : tab == "limit_ticket" ? UNLIMITED_TICKET
                                       : POINT);
}

// Only one of the two sources counts at a time: once the new plans are on, the months of the older
// subscription are ignored.
bool HasSubscription() {
    return Membership::AreNewPlansOn() ? Membership::HasCustomPlan()
                                       : User().newSubscriptionContinuedMonths > 0;
}

void OfferSubscription(WebViewPopup&, const PageCommand&) {
    if (HasSubscription()) return Shop::Open(Shop::TAB::SUBSCRIBE);
    CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup");
}

void ShowCampaign(WebViewPopup&, const PageCommand& command) {
    Campaigns::ShowTitleCampaigns(command.Number("title_id"), Campaigns::DisplayMode::Current);
}

void ShowChallenges(WebViewPopup&, const PageCommand&) {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_CHALLENGE);
}

// Fields that the reader has left empty are null.
Json::Object AddressOf(const PageCommand& command) {
    // Every key is set, whether or not the page has sent it. "FinishInput&num=2&last_name=A" gives
    // last_name "A", num 2 and id 0, and the other seven texts are null.
    Json::Object address;
    for (const char* name : {"last_name", "first_name", "zipcode", "address1", "address2", "address3",
                             "phone_number", "email"}) {
        const std::string& text = command.Text(name);
        address[name] = text.empty() ? Json::Value() : Json::Value(text);
    }
    address["id"] = command.Number("delivery_item_id");
    address["num"] = command.Number("num");
    return address;
}

// Only our own pages can set the address, because the screen that has opened the page may take a payment
// next.
void FinishInput(WebViewPopup& page, const PageCommand& command) {
    // The address is set before the page closes, so that it is there when the closing is noticed.
    // A page that isn't ours still closes, but leaves no address.
    if (page.IsOurs()) page.postalAddress.Set(AddressOf(command));
    page.Close();
}

void ClosePage(WebViewPopup& page, const PageCommand&) { page.Close(); }

// The kind is a permission, not just a label: Run decides by it what a page must fulfil.
enum class Kind {
    End,   // closes the page
    Show,  // opens something on top of the page
    Act,   // spends something, starts a story or leaves the screen; only pages of our own server can do this
};

// `required` is checked for presence only. A parameter that `run` reads but that isn't listed here
// arrives as 0 or as empty text if it is missing.
struct Entry {
    std::string_view word;
    Kind kind;
    std::vector<std::string_view> required;
    void (*run)(WebViewPopup& page, const PageCommand& command);
};

const std::vector<Entry>& Entries() {
    using enum Kind;
    using namespace PageCommands;
    // The list must not change after it is built, because EntryOf returns pointers into it.
    static const std::vector<Entry> entries{
        {"StoryPlay", Act, {}, BeginStory},
        {"ChatStoryPlay", Act, {}, BeginChatStory},
        {"SceneMove", Act, {"scene_name"}, MoveToScene},
        {"DetailPopup", Show, {"gstory_id"}, ShowDetail},
        {"IllustPopup", Show, {"illust_path"}, ShowPicture},
        {"CouponPopup", Act, {"get_item_id", "coupon_type_id"}, ShowCoupon},
        {"MovieStart", Act, {"movie_path"}, PlayMovie},
        {"SeemorePopup", Show, {"layout_id", "layout_type"}, ShowSeeMore},
        {"SeemoreFeaturePopup", Show, {"group_id", "layout_id"}, ShowSeeMoreFeature},
        {"SeemoreBundlePopup", Show, {"layout_id"}, ShowSeeMoreBundle},
        {"DetailBundlePopup", Act, {"bundle_id"}, ShowBundle},
        {"BGMPopup", Show, {"bgm_path"}, PlayMusic},
        {"ShopPopup", Act, {}, ShowShopTab},
        {"ShopSubscribePopup", Act, {}, OfferSubscription},
        {"CampaignListPopup", Show, {"title_id"}, ShowCampaign},
        {"ChallengePopup", Show, {}, ShowChallenges},
        {"FinishInput", End, {}, FinishInput},
        {"ClosePopup", End, {}, ClosePage},
    };
    return entries;
}

// Returns null if the command is unknown or lacks a parameter.
const Entry* EntryOf(const std::optional<PageCommand>& command) {
    if (!command) return nullptr;
    const auto entry = std::ranges::find(Entries(), command->Name(), &Entry::word);
    const auto isGiven = [&](std::string_view name) { return command->Has(name); };
    // The comparison with end() must come first, since an unknown word has no entry whose
    // parameters could be read.
    const bool isWhole = entry != Entries().end() && std::ranges::all_of(entry->required, isGiven);
    return isWhole ? &*entry : nullptr;
}

}  // namespace

void PageCommands::Run(WebViewPopup& page, const std::string& text) {
    // Links are handled before parsing because their address may contain "&" and repeat a name.
    // Parse would refuse "ExternalLink&url=a?b=1&c=2&c=3" for its second c.
    if (text.starts_with(kExternalLink)) {
        if (page.AcceptsCommands())
            page.RunCommand(OpenOutside(text.substr(kExternalLink.size()), page.ReportsLinks()));
        return;
    }
    const std::optional<PageCommand> command = PageCommand::Parse(text);
    const Entry* entry = EntryOf(command);
    if (!entry) return Log::Info("unknown or incomplete command from a web page");
    // ClosePopup always passes, so a page can be closed even while it may not run other commands.
    // DetailPopup passes from any page that accepts commands now, and ShopPopup only if that page
    // is also ours.
    const bool isAllowed =
        entry->kind == Kind::End || ((entry->kind == Kind::Show || page.IsOurs()) && page.AcceptsCommands());
    if (!isAllowed) return Log::Info("a web page isn't allowed to use {} now", entry->word);
    // This comes before the command runs, because the command may close the page. Nothing here
    // uses the page afterwards.
    page.RequireNewTouch();
    // An entry is found only for a parsed command, so `command` has a value here.
    entry->run(page, *command);
}
