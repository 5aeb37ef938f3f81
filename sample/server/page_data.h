// Fills data about the reader into web pages. A page contains `const given = {}`, and the server replaces the
// braces:
//
//     const PageDataProvider form("/webview/privacy_info.php", [](Request& request) -> Json::Object {
//         return {{"name", …}};  // the request's fields are the address's parameters, as texts
//     });
//
// This needs the reader's id and token in the address, which the app adds. Without them, the page is sent
// unchanged. Changes to the request's user aren't saved.
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct PageDataProvider {
    PageDataProvider(std::string path, CallHandler::Answer answer);

    static void Fill(std::string& page, Request& request);
};

}  // namespace Sample
