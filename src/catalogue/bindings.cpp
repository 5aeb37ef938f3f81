#include "core/storage/session_data.h"
#include "doors/catalogue.h"
#include "platform/at_start.h"
#include "shell/web/page_screens.h"
#include "shell/web/web_view_popup.h"

namespace {

// Films of web pages have a folder of their own.
const AtStart bindings([] {
    pageScreens->Movie = [](const WebViewPopup& page, const std::string& url) {
        const auto screen = SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene);
        Titles::PlayMovie(url, "webview_movie", screen, {.page = page.Url()});
    };
});

}  // namespace
