/*
 * Looks the engine up once and keeps the result, even null, so a failed lookup isn't repeated.
 */
#include "platform/lazy_library.h"
#include "platform/web/web_page.h"

WebEngine* WebEngine::Get() {
    static auto* const engine = LazyLibrary::FindObject<WebEngine>(PIROU_ENGINE, "FindWebEngine");
    return engine;
}
