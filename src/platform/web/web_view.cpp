#include "platform/web/web_view.h"

#include "platform/draw/display.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"

namespace {

constexpr char kLayer[] = "Web";
constexpr float kDepth = 100;  // above all other cameras except that of a film
constexpr float kNotch = 80;   // units that a notch of the mouse wheel scrolls, as in lists
// While a page loads or handles a key, the engine's processes exchange many messages. If the app didn't wait
// for them, it would answer only one per frame.
constexpr std::chrono::milliseconds kPatience{10};

RunState<bool> hasOpened;       // a page was opened in this run of the app
RunState<double> turnedAt(-1);  // app time of the last ProcessEvents, which serves all pages

void EnsureCamera() {
    if (Object::Find("WebCamera")) return;
    auto* camera = Object::Create("WebCamera")->Add<Camera>();
    camera->SetLayers({kLayer});
    camera->SetDepth(kDepth);
}

// A pixel of the page is as large as a unit of the current layout.
float PixelsPerUnit() {
    const UIRoot* root = Object::FindFirst<UIRoot>();
    return root ? root->PixelsPerUnit() : UIRoot().PixelsPerUnit();
}

}  // namespace

WebView* WebView::Create(const std::string& name) {
    EnsureCamera();
    Object* object = Object::Create(name);
    object->SetLayer(kLayer);
    return object->Add<WebView>();
}

void WebView::ClearStoredData() {
    if (hasOpened) WebEngine::Get()->ClearStoredData();
}

void WebView::OnCreate() {
    SetAlpha(0);
    auto* area = GetOrAdd<TouchArea>();
    area->press.Add(this, [this](const Touch& touch) {
        if (!finger_) finger_ = touch.finger;
        SendTouch(touch, WebPage::TouchPhase::Down);
    });
    area->drag.Add(this, [this](const Touch& touch) { SendTouch(touch, WebPage::TouchPhase::Moved); });
    area->release.Add(this, [this](const Touch& touch) {
        SendTouch(touch, WebPage::TouchPhase::Up);
        if (finger_ == touch.finger) finger_.reset();
    });
    Keyboard::TextEntered().Add(this, [this](const std::string& text) {
        if (isTyping_) page_->Type(text);
    });
    Keyboard::CompositionChanged().Add(this, [this](const std::string& text) {
        if (isTyping_) page_->Compose(text);
    });
    Keyboard::KeyPressed().Add(this, [this](::Key key) {
        if (!isTyping_) return;
        page_->PressKey(key, Clock::RealTime());
        wasKeyPressed_ = true;
    });
}

void WebView::SetMargins(const Margins& margins) {
    margins_ = margins;
    const WebPage::Viewport viewport = ApplyMargins();
    if (viewport == viewport_) return;
    viewport_ = viewport;
    if (page_) page_->SetViewport(viewport_);
}

WebPage::Viewport WebView::ApplyMargins() {
    const PixelSize screen = Display::Size();
    const PixelSize size{std::max(1, screen.width - margins_.left - margins_.right),
                         std::max(1, screen.height - margins_.top - margins_.bottom)};
    const float unit = Camera::kHeight / static_cast<float>(screen.height);
    const Vec2 center = Vec2(margins_.left - margins_.right, margins_.bottom - margins_.top) / 2.0f;
    Host().SetScale(unit);
    Host().SetPosition(center.x * unit, center.y * unit);
    SetSize({size.width, size.height});
    return {size, PixelsPerUnit()};
}

void WebView::Load(const std::string& address) {
    WebEngine* engine = page_ ? nullptr : WebEngine::Get();
    if (engine) {
        if (!engine->IsSandboxed()) Log::Info("This system has no sandbox for web pages");
        page_ = engine->Open(viewport_, {[this](auto... picture) { ShowPicture(picture...); },
                                         [this](const std::string& text) { message.Fire(text); },
                                         [this](std::optional<Rect> caret) { UpdateKeyboard(caret); }});
        hasOpened = page_ != nullptr;
    }
    if (page_) page_->Load(address);
}

bool WebView::IsLoading() const { return page_ && (page_->IsLoading() || !isPageDrawn_); }

void WebView::RunScript(const std::string& script, std::function<void(const std::string&)> answer) {
    if (page_) page_->RunScript(script, std::move(answer));
}

void WebView::SetVisible(bool visible) {
    SetAlpha(visible ? 1 : 0);
    if (page_) page_->SetVisible(visible);
}

void WebView::PrepareToClose() {
    if (page_) page_->PrepareToClose();
}

void WebView::OnUpdate() {
    if (!page_) return;
    const bool hasKey = std::exchange(wasKeyPressed_, false);
    if (!hasKey) page_->ReleaseKey(Clock::RealTime());
    if (std::exchange(*turnedAt, Clock::Now()) == Clock::Now()) return;
    const bool isAtRest = isPageDrawn_ && !hasKey;
    WebEngine::Get()->ProcessEvents(isAtRest ? std::chrono::milliseconds(0) : kPatience);
}

void WebView::OnDestroy() {
    UpdateKeyboard({});
    if (!page_) return;
    page_.reset();
    WebEngine::Get()->ProcessEvents();  // ends the page's processes
}

void WebView::ShowPicture(PixelSize size, const Image::Pixel* pixels, std::size_t rowLength) {
    Image image(size.width, size.height);
    for (int y = 0; y < size.height; ++y)
        std::copy_n(pixels + rowLength * static_cast<std::size_t>(y), size.width, image.Row(y));
    // The engine may draw an empty picture before the first one of the page.
    const auto isSeen = [](Image::Pixel pixel) { return pixel >> 24 != 0; };
    isPageDrawn_ = picture_ || std::ranges::any_of(image.pixels, isSeen);
    if (picture_)
        picture_->Replace(std::move(image));
    else
        picture_ = Picture::Make(std::move(image));
    RequestRedraw();
}

glm::ivec2 WebView::ToPagePosition(Vec2 place) const {
    const float fromTop = static_cast<float>(Display::Size().height) - place.y;
    return glm::ivec2(place.x, fromTop) - glm::ivec2(margins_.left, margins_.top);
}

void WebView::SendTouch(const Touch& touch, WebPage::TouchPhase phase) {
    // The engine starts to scroll after eight pixels, which are tiny on a dense screen. So the touch only
    // moves once it counts as a drag.
    if (page_ && finger_ == touch.finger)
        page_->Touch(phase, ToPagePosition(touch.dragAxis ? touch.position : touch.start), Clock::RealTime());
}

void WebView::TurnWheel(Vec2 notches) {
    if (page_)
        page_->Scroll(ToPagePosition(Touches::PointerPosition()), notches * kNotch * PixelsPerUnit(),
                      Clock::RealTime());
}

void WebView::UpdateKeyboard(std::optional<Rect> caret) {
    if (!caret && !isTyping_) return;
    isTyping_ = caret.has_value();
    if (!caret) return Keyboard::Close();
    const float top = static_cast<float>(Display::Size().height - margins_.top) - caret->y;
    Keyboard::Open(
        {static_cast<float>(margins_.left) + caret->x, top - caret->height, caret->width, caret->height});
}

void WebView::Paint(Painter& painter) {
    if (picture_) painter.Draw(*picture_, Bounds());
}

static const auto type = ComponentType<WebView>("WebView");
