/*
 * Builds the list of test pages from a table, in which each row gives both the button's label and
 * the page's title.
 */
#include "app/devtools/harness/harness.h"

#include "app/devtools/menu/pages.h"

namespace {

struct HarnessPage {
    const char* label;
    void (*fill)(DebugPanelRe& panel, DebugSheet& sheet);
};
// The buttons appear in this order. Device isn't in the table because its function takes the panel
// alone.
constexpr HarnessPage kPages[] = {
    {"API", Harness::FillApiPage},
    {"User", Harness::FillUserPage},
    {"Sound", Harness::FillSoundPage},
    {"push", Harness::FillNotificationPage},
    {"WebView", Harness::FillWebViewPage},
    {"見本：起動", Harness::FillStartSample},
    {Harness::kStoreTitle, Harness::FillStoreSample},
};

}  // namespace

void Harness::Show(DebugPanelRe& panel) {
    panel.ShowPage("ライブラリのテスト", [](DebugPanelRe& panel, DebugSheet& sheet) {
        for (const HarnessPage& page : kPages)
            sheet.AddButton(page.label, [&panel, page] { panel.ShowPage(page.label, page.fill); });
        sheet.AddButton("Device", [&panel] { DebugPages::ShowDevice(panel); });
    });
}
