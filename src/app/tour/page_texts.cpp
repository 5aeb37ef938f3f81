#include "app/tour/page_texts.h"

#include "app/tour/finger.h"
#include "app/tour/tour_timeout.h"
#include "core/json/record.h"
#include "platform/ui/camera.h"
#include "platform/ui/on_screen.h"
#include "platform/web/web_view.h"

namespace {

constexpr std::chrono::seconds kPatience{1};  // real time to wait for an answer; loading pages give none

// A script that returns the texts that are visible on a page, also those in fields. x and y are 0 to 1, from
// the page's upper left corner.
constexpr char kScript[] = R"((() => {
    const texts = [];
    const add = (element, text, area) => {
        const words = text.replace(/\u2060/g, "").replace(/\s+/g, " ").trim();
        if (!words || !area) return;
        const x = area.x + area.width / 2, y = area.y + area.height / 2;
        if (element.contains(document.elementFromPoint(x, y)))
            texts.push({words, x: x / innerWidth, y: y / innerHeight,
                        tap: !!element.closest("a, button, label, input, textarea, select, summary")});
    };
    const nodes = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
    const range = document.createRange();
    while (nodes.nextNode()) {
        range.selectNodeContents(nodes.currentNode);
        add(nodes.currentNode.parentElement, nodes.currentNode.data, range.getClientRects()[0]);
    }
    for (const field of document.querySelectorAll("input, textarea"))
        add(field, field.value || field.placeholder, field.getBoundingClientRect());
    return JSON.stringify({texts});
})())";

struct Entry : Json::Record {
    std::string words = Needed("words");
    float x = Needed("x"), y = Needed("y");
    bool tap = Needed("tap");
};

// Returns nothing if the page doesn't answer.
std::optional<std::vector<Entry>> Ask(const Ref<WebView>& view) {
    // Shared, because the answer may arrive after this function has returned.
    const auto answer = std::make_shared<std::optional<std::string>>();
    view->RunScript(kScript, [answer](const std::string& text) { *answer = text; });
    const auto end = std::chrono::steady_clock::now() + kPatience;
    while (view && !*answer && std::chrono::steady_clock::now() < end) Finger::Wait(Frames::kTickSeconds);
    if (!*answer) return std::nullopt;
    std::vector<Entry> texts;
    const Json::Tree tree = Json::Parse(**answer);
    if (tree) Json::Reader(*tree, "page").Optional("texts").Into(texts);
    return texts;
}

std::vector<Ref<WebView>> OpenPages() {
    std::vector<Ref<WebView>> views;
    for (const Object* root : ObjectLife::Roots()) {
        for (WebView* view : root->All<WebView>())
            if (view->ShownAlpha() > 0 && !OnScreen::IsCovered(view->Host())) views.emplace_back(view);
    }
    return views;
}

struct Reading {
    std::vector<PageText> texts;
    bool isWhole = true;  // all pages have answered
};

Reading Read() {
    Reading reading;
    for (const auto& view : OpenPages()) {
        const auto entries = view && !view->IsLoading() ? Ask(view) : std::nullopt;
        reading.isWhole = reading.isWhole && (entries || !view);
        const Camera* camera = view ? Camera::Of(view->Host()) : nullptr;
        if (!camera || !entries) continue;
        for (const Entry& entry : *entries) {
            const Rect page = view->Bounds();
            const Vec2 place(page.x + page.width * entry.x, page.Top() - page.height * entry.y);
            reading.texts.push_back({entry.words,
                                     camera->ToScreen(Vec3(Apply(view->Host().WorldTransform(), place), 0)),
                                     entry.tap});
        }
    }
    return reading;
}

}  // namespace

std::vector<PageText> ReadWebPages() { return Read().texts; }

void AwaitWebPages() {
    // This many equal results in a row mean that the pages have stopped changing. One isn't enough, because a
    // touch passes through several processes before the texts change.
    constexpr int kGlances = 3;
    std::vector<PageText> before;
    int still = 0;
    TourTimeout().WaitUntil([&] {
        Reading now = Read();
        still = now.isWhole && now.texts == before ? still + 1 : 0;
        before = std::move(now.texts);
        return still == kGlances || OpenPages().empty();
    });
}
