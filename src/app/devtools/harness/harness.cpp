#include "app/devtools/harness/harness.h"

#include "app/devtools/menu/pages.h"

namespace {

struct HarnessPage {
    const char* label;
    void (*fill)(DebugPanelRe& panel, DebugSheet& sheet);
};
constexpr HarnessPage kPages[] = {
    {"API", Harness::FillApi},
    {"User", Harness::FillUser},
    {"Sound", Harness::FillSound},
    {"push", Harness::FillPush},
    {"WebView", Harness::FillWebView},
    {"見本：起動", Harness::FillStart},
    {Harness::kStoreTitle, Harness::FillStore},
};

}  // namespace

void Harness::Show(DebugPanelRe& panel) {
    panel.ShowPage("ライブラリのテスト", [](DebugPanelRe& panel, DebugSheet& sheet) {
        for (const HarnessPage& page : kPages)
            sheet.AddButton(page.label, [&panel, page] { panel.ShowPage(page.label, page.fill); });
        sheet.AddButton("Device", [&panel] { DebugPages::ShowDevice(panel); });
    });
}
