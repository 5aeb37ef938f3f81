#include <dlfcn.h>

#include "platform/log.h"
#include "platform/web/web_page.h"

WebEngine* WebEngine::Find() {
    static WebEngine* const engine = []() -> WebEngine* {
        void* library = dlopen(PIROU_WEB_ENGINE, RTLD_NOW | RTLD_LOCAL);
        void* make = library ? dlsym(library, "FindWebEngine") : nullptr;
        if (make) return reinterpret_cast<WebEngine* (*)()>(make)();
        Log::Error("Web pages can't be shown: {}", dlerror());
        return nullptr;
    }();
    return engine;
}
