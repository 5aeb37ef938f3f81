// What a web page knows of its reader. The page says `const given = {}`, and the server fills that in:
//
//     const PageFacts form("/webview/privacy_info.php", [](Request& request) -> Json::Object {
//         return {{"name", …}};  // the request's fields are the address's parameters, as texts
//     });
//
// Only for readers who prove who they are, as the app does for them. Others get the page as it stands. What
// the answer changes isn't kept.
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct PageFacts {
    PageFacts(std::string path, Call::Answer answer);

    static void Fill(std::string& page, Request& request);
};

}  // namespace Sample
