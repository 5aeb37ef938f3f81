// The commands of web pages, and the popups that they open over the page.

#include "core/storage/session_data.h"
#include "platform/log.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/web/outside.h"
#include "shell/web/page_command.h"
#include "shell/web/page_moves.h"
#include "shell/web/page_screens.h"
#include "shell/web/web_view_popup.h"
#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"

namespace {

using namespace SessionDataKey;

constexpr std::string_view kExternalLink = "ExternalLink&url=";
constexpr std::string_view kLogText = "logText=";
constexpr int kSubscribeTab = 0, kPointTab = 1, kHeartTab = 2, kUnlimitedTicketTab = 3;

// Whatever follows is the address, with parameters of its own.
Task<> OpenOutside(std::string address, bool isReported) {
    // Waits for the reader's answer, so a link that they decline isn't reported.
    const bool isOpen = co_await WebPages::OpenOutside(address);
    if (!isOpen || !isReported) co_return;
    // The text runs from the first "logText=" to the end of the address, including parameters
    // after it. For example, "x=1&logText=top" is reported as "ExternalLinkLog:top".
    const std::size_t log = address.find(kLogText);
    if (log == address.npos) co_return;
    co_await ErrorCallDao::DoErrorCallPostAPI("ExternalLinkLog:" + address.substr(log + kLogText.size()),
                                              ErrorCallDao::ERROR_TYPE::INFO);
}

void BeginStory(WebViewPopup& page, const PageCommand& command) { pageScreens->Story(page, command); }

void BeginChatStory(WebViewPopup& page, const PageCommand& command) { pageScreens->ChatStory(page, command); }

void ShowDetail(WebViewPopup& page, const PageCommand& command) {
    // Without a route from the page, the one already in the session stays.
    if (command.Has("buy_route")) SessionData::Set(TAPLOG_BUY_ROUTE, command.Number("buy_route"));
    pageScreens->StoryDetail(command.Number("gstory_id"), page.Route());
}

void ShowPicture(WebViewPopup&, const PageCommand& command) {
    pageScreens->AlbumDownload(MasterDao::SetPathUrl(command.Text("illust_path")));
}

void ShowCoupon(WebViewPopup&, const PageCommand& command) {
    pageScreens->CouponDetail(command.Number("get_item_id"), command.Number("coupon_type_id"));
}

void PlayMovie(WebViewPopup& page, const PageCommand& command) {
    pageScreens->Movie(page, MasterDao::SetPathUrl(command.Text("movie_path")));
}

// The home may have to load the list first.
Task<> ShowList(std::function<bool()> show, Json::Object fields) {
    // `show` returns false as long as it can't open the list. Then the list is loaded and `show`
    // gets one more try, whose result is ignored: if the list is still missing, nothing opens.
    if (show()) co_return;
    co_await pageScreens->LoadSeeMore(std::move(fields));
    show();
}

void ShowSeeMore(WebViewPopup& page, const PageCommand& command) {
    const int type = command.Number("layout_type"), layout = command.Number("layout_id"),
              popup = command.Number("popup_id");
    // The lambda copies the numbers, because `command` belongs to callbackAction and may be gone
    // when the list has been loaded.
    page.Do(ShowList([=] { return pageScreens->SeeMore(E_HomeLayoutType{type}, layout, popup); },
                     {{"layout_id", layout}, {"layout_type", type}, {"popup_id", popup}}));
}

void ShowSeeMoreFeature(WebViewPopup& page, const PageCommand& command) {
    const int group = command.Number("group_id"), layout = command.Number("layout_id"),
              popup = command.Number("popup_id");
    page.Do(ShowList([=] { return pageScreens->SeeMoreFeature(group, layout, popup); },
                     {{"layout_id", layout}, {"group_id", group}, {"popup_id", popup}}));
}

void ShowSeeMoreBundle(WebViewPopup&, const PageCommand& command) {
    pageScreens->SeeMoreBundle(command.Number("layout_id"), command.Number("popup_id"));
}

void ShowBundle(WebViewPopup&, const PageCommand& command) {
    pageScreens->BundleDetail(command.Number("bundle_id"));
}

void PlayMusic(WebViewPopup&, const PageCommand& command) { pageScreens->BgmPlay(command.Text("bgm_path")); }

void ShowShopTab(WebViewPopup&, const PageCommand& command) {
    const std::string& tab = command.Text("tab");
    // A tab that isn't one of these three words leads to the points, so the command needs no
    // required field.
    pageScreens->Shop(tab == "subscribe"      ? kSubscribeTab
                      : tab == "heart"        ? kHeartTab
                      : tab == "limit_ticket" ? kUnlimitedTicketTab
                                              : kPointTab);
}

bool HasSubscription() {
    const FunctionDao& functions = FunctionDao::Singleton();
    // The custom plan counts only if both functions are enabled. If either is off, a subscription
    // is recognised by its continued months, so 1 month is enough and 0 means none.
    if (!functions.isEnableNewSubscription() || !functions.isEnableNewSubscriptionHighPlan())
        return User().newSubscriptionContinuedMonths > 0;
    return Membership::HasCustomPlan();
}

void OfferSubscription(WebViewPopup&, const PageCommand&) {
    // Subscribers get the shop's tab, all others the offer itself.
    if (HasSubscription()) return pageScreens->Shop(kSubscribeTab);
    pageScreens->ShopSubscription();
}

void ShowCampaign(WebViewPopup&, const PageCommand& command) {
    pageScreens->Campaign(command.Number("title_id"));
}

void ShowChallenges(WebViewPopup&, const PageCommand&) {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_CHALLENGE);
}

// What the reader has left out is null.
Json::Object AddressOf(const PageCommand& command) {
    Json::Object address;
    // The same names as in AddressFields::kTexts. A field that is added to only one of the two
    // lists is missing in the other place.
    for (const char* name : {"last_name", "first_name", "zipcode", "address1", "address2", "address3",
                             "phone_number", "email"}) {
        const std::string& text = command.Text(name);
        address[name] = text.empty() ? Json::Value() : Json::Value(text);
    }
    address["id"] = command.Number("delivery_item_id");
    address["num"] = command.Number("num");
    return address;
}

// Whoever has opened the page may pay once it has taken the address. So no foreign page can give one.
void FinishInput(WebViewPopup& page, const PageCommand& command) {
    // The input of a foreign page is dropped, but the page closes all the same.
    if (page.IsOurs()) page.address.Set(AddressOf(command));
    page.Close();
}

void ClosePage(WebViewPopup& page, const PageCommand&) { page.Close(); }

// Decides what callbackAction demands before it runs a command: nothing more for End, MayAsk for
// Show, and both MayAsk and IsOurs for Act.
enum class Kind {
    End,   // of the page
    Show,  // something over it
    Act,   // spends, begins a story or leaves the screen: only pages of our own server can
};

// One command: the word that a page sends, and what must be true before `run` is called.
struct Entry {
    std::string_view word;
    Kind kind;
    // Names of fields that must be given. Only their presence is checked, so `run` has to cope
    // with their values.
    std::vector<std::string_view> required;
    // Called with a command that lives only until callbackAction returns. Tasks that go on after
    // that need copies.
    void (*run)(WebViewPopup& page, const PageCommand& command);
};

const std::vector<Entry>& Entries() {
    using enum Kind;
    // The order of the rows doesn't matter, because words are compared as a whole. A row without
    // required fields is complete with its word alone, so its function must handle missing fields
    // itself, as ShowShopTab does.
    static const std::vector<Entry> entries{
        {"StoryPlay", Act, {}, BeginStory},
        {"ChatStoryPlay", Act, {}, BeginChatStory},
        {"SceneMove", Act, {"scene_name"}, PageMoves::MoveToScene},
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

// Null for what the app doesn't know, or what isn't whole.
const Entry* EntryOf(const std::optional<PageCommand>& command) {
    if (!command) return nullptr;
    const auto entry = std::ranges::find(Entries(), command->Word(), &Entry::word);
    const auto isGiven = [&](std::string_view name) { return command->Has(name); };
    // The comparison with end() has to come first, because `entry` can't be dereferenced for an
    // unknown word.
    const bool isWhole = entry != Entries().end() && std::ranges::all_of(entry->required, isGiven);
    // The pointer stays valid, because the list is static and never changes.
    return isWhole ? &*entry : nullptr;
}

}  // namespace

void WebViewPopup::callbackAction(const std::string& catchEvent) {
    // A page may still send something after it has been closed. That must not start anything.
    if (isClose_) return;
    // Links are taken out before PageCommand::Read, which would otherwise get an address with "&"
    // and "=" of its own. A link that comes when MayAsk says no is dropped without a log entry.
    if (catchEvent.starts_with(kExternalLink)) {
        if (MayAsk()) Do(OpenOutside(catchEvent.substr(kExternalLink.size()), ReportsLinks()));
        return;
    }
    const std::optional<PageCommand> command = PageCommand::Read(catchEvent);
    const Entry* entry = EntryOf(command);
    // An unreadable command, an unknown word and a missing field all end here, and the page stays
    // open.
    if (!entry) return Log::Info("A page asks for what the app doesn't know");
    // For example, a foreign page can send "BGMPopup" (Show) while MayAsk is true, but never
    // "ShopPopup" (Act). "ClosePopup" (End) works even when MayAsk is false, so that a page can
    // always be left.
    const bool isAllowed = entry->kind == Kind::End || ((entry->kind == Kind::Show || IsOurs()) && MayAsk());
    if (!isAllowed) return Log::Info("A page may not ask for {} now", entry->word);
    entry->run(*this, *command);
}
