/*
 * Runs two sample flows, the start of an app and a store, as coroutines that begin when their page
 * is filled. They report by adding lines to one shared log, which both pages show through a
 * callback and which each flow empties first. The start flow stores the banner it receives, and
 * the banner button depends on that. Buying and restoring are tasks of their own, and add to the
 * same log.
 */
#include "app/devtools/harness/harness.h"
#include "core/device/tc_purchase.h"
#include "core/device/tc_qlink_utility.h"
#include "core/download/tc_download_api_handler.h"
#include "core/sound/tc_sound_utility.h"
#include "shell/startup/tc_wake_up.h"

namespace {

using namespace Tacet;
using TcDownloadUtility::TcDownloadApiHandler;
using TcSoundUtility::SoundType;

constexpr char CONSUMABLE_ITEM[] = "consumable_1";
constexpr char NON_CONSUMABLE_ITEM[] = "non_consumable_1";

RunState<std::string> steps;  // log of what the samples have done
RunState<std::optional<TcQLinkBanner>> banner;

template <class... Args>
void Note(fmt::format_string<Args...> text, Args&&... args) {
    *steps += fmt::format(text, std::forward<Args>(args)...) + "\n";
}

void ShowProgress(const TcDownloadApiHandler::ProgressInfo& progress) {
    // The share becomes a whole percentage, rounded down: 0.456 gives 45. The count is raised by
    // one to name the current file, so with 2 of 5 files done the line ends in 3/5.
    Note("DOWNLOAD  {} {}/{}", static_cast<int>(progress.downloadFileProgress * 100),
         progress.downloadedCount + 1, progress.downloadRequestCount);
}

Task<> ShowBanner(Ref<Texture> image) {
    const auto banners = co_await TcQLinkUtility::GetBanner();
    // Note returns nothing, so this logs the line and ends the coroutine in one statement.
    if (!banners || banners->empty()) co_return Note("NO BANNER");
    *banner = banners->front();
    // The banner is stored before its picture loads, so it can be opened even if there is no
    // picture.
    const PictureRef picture = co_await banners->front().GetTexture();
    // The page may have closed during the wait, so the image is checked as well.
    if (picture && image) image->SetPicture(picture);
}

// Sample of an app's start: starts the client library, downloads its files, and shows a banner for other
// apps. Then it opens the store sample, unless the developer has left the page.
Task<> SampleWakeUpTask(DebugPanelRe& panel, Ref<Texture> image) {
    constexpr float kUntilMain = 5;  // seconds until the store sample opens
    steps = "";
    // Drops the banner of an earlier run, so the button has nothing to open until this run has
    // received one.
    banner->reset();
    TcSoundUtility::Play("evening", SoundType::BGM);
    Note("WAKE UP");
    co_await TcWakeUp::StartTask();
    Note("DOWNLOAD");
    TcDownloadApiHandler handler({0});
    co_await handler.ConnectStartAsync(ShowProgress);
    co_await ShowBanner(image);
    co_await Seconds{kUntilMain};
    // The picture row belongs to the page, so its reference tells after the long waits whether the
    // page is still there.
    if (image) panel.ShowPage(Harness::kStoreTitle, Harness::FillStoreSample);
}

Task<> SampleTask() {
    steps = "";
    const std::vector<std::string> items{CONSUMABLE_ITEM, NON_CONSUMABLE_ITEM};
    const auto products = co_await TcPurchase::GetProducts(items, true);
    if (products && products->status == TcPurchase::PLUGIN_STATE_SUCCESS)
        Note("PRODUCTS {}", products->value.size());
    const auto owned = co_await TcPurchase::CheckPurchased({CONSUMABLE_ITEM});
    // `at` throws if the item is missing, so `contains` has to come first. A missing item counts
    // as not purchased.
    if (owned && owned->status == TcPurchase::PLUGIN_STATE_SUCCESS)
        Note("PURCHASED {}", owned->value.contains(CONSUMABLE_ITEM) && owned->value.at(CONSUMABLE_ITEM));
}

// Takes the name by value, because the coroutine goes on after the caller's text may be gone.
Task<> Buy(std::string item) {
    const auto purchase = co_await TcPurchase::StartPurchase(std::move(item));
    if (!purchase) co_return Note("BUSY");
    Note("STORE {}  SERVER {}", purchase->status, static_cast<int>(purchase->result));
}

// Delivers all products that the reader owns according to the store.
Task<> Restore() {
    const auto owned = co_await TcPurchase::CheckPurchased({CONSUMABLE_ITEM, NON_CONSUMABLE_ITEM});
    if (!owned) co_return Note("BUSY");
    Note("RESTORE {}", owned->status);
    // Sends each owned item through the same steps as a purchase, one at a time. With two owned
    // items, the RESTORE line is followed by two results from Buy.
    for (const auto& [item, isOwned] : owned->value)
        if (isOwned) co_await Buy(item);
}

void OnClickBanner() {
    if (*banner) (*banner)->Click();
}

}  // namespace

void Harness::FillStartSample(DebugPanelRe& panel, DebugSheet& sheet) {
    sheet.AddText([] { return *steps; });
    panel.Start(SampleWakeUpTask(panel, sheet.AddRow("PictureRow").First<Texture>()));
    sheet.AddButton("バナーを開く", OnClickBanner, [] { return banner->has_value(); });
}

void Harness::FillStoreSample(DebugPanelRe& panel, DebugSheet& sheet) {
    sheet.AddText([] { return *steps; });
    for (const char* item : {CONSUMABLE_ITEM, NON_CONSUMABLE_ITEM})
        sheet.AddButton(item, [&panel, item] { panel.Start(Buy(item)); });
    sheet.AddButton("復元", [&panel] { panel.Start(Restore()); });
    sheet.AddButton("Webページ", [&panel] {
        // Without its own back action, the web page would lead back to the main menu. The store
        // page is filled anew, so its flow starts again with an empty log.
        OpenWebView(panel, [](DebugPanelRe& panel) { panel.ShowPage(kStoreTitle, FillStoreSample); });
    });
    panel.Start(SampleTask());
}
