/*
 * Registers a function for each page path and, when such a page is sent, writes its result into
 * the page as a script value. Pages without a function or without the gap stay as they are.
 */
#include "sample/server/page_data.h"

namespace {

constexpr std::string_view kGap = "const given = {}";

std::map<std::string, Sample::CallHandler::Answer>& All() {
    // Created at first use, so global PageDataProvider objects can register whatever the order of
    // initialisation.
    static std::map<std::string, Sample::CallHandler::Answer> all;
    return all;
}

// Escapes "<", so that no text can end the page's script element.
std::string AsScript(const Json::Object& facts) {
    std::string script;
    for (const char letter : serialize(Json::Value(facts)))
        letter == '<' ? script += "\\u003c" : script += letter;
    return script;
}

}  // namespace

Sample::PageDataProvider::PageDataProvider(std::string path, CallHandler::Answer answer) {
    All().emplace(std::move(path), std::move(answer));
}

void Sample::PageDataProvider::Fill(std::string& page, Request& request) {
    const auto facts = All().find(request.path);
    const std::size_t gap = page.find(kGap);
    if (facts == All().end() || gap == page.npos) return;
    page.replace(gap, kGap.size(), "const given = " + AsScript(facts->second(request)));
}
