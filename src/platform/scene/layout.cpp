/*
 * Loads layout files, keeps the parsed documents for the rest of the run, and hands their elements
 * to a LayoutBuilder. Load and LoadScene only form the file name; LoadFile does the work and
 * expands the Includes once, before the layout is cached. Instantiate, BuildScene and
 * Template::Make then read the same document as often as needed, each call with a builder of its
 * own.
 */
#include "platform/scene/layout.h"

#include "platform/files/assets.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/layout_builder.h"

namespace {

// Keyed by file name with its folder. Templates hold nodes of these documents, so an entry has to
// outlive the objects made from it.
RunState<std::map<std::string, std::unique_ptr<Layout>>> loaded;

constexpr std::string_view kPrefabs = "Prefabs/";

}  // namespace

Found<const Layout> Layout::Load(std::string_view path) {
    // With or without the prefix, a path leads to the same cache entry:
    // "Prefabs/Popup/MessagePopup" and "Popup/MessagePopup" both become
    // "prefabs/Popup/MessagePopup.xml".
    if (path.starts_with(kPrefabs)) path.remove_prefix(kPrefabs.size());
    return Found(LoadFile(fmt::format("prefabs/{}.xml", path)));
}

const Layout* Layout::LoadScene(std::string_view name) {
    return LoadFile(fmt::format("scenes/{}.xml", name));
}

const Layout* Layout::LoadFile(const std::string& file) {
    if (const auto known = loaded->find(file); known != loaded->end()) return known->second.get();
    const auto path = Assets::Find(file);
    if (!path) {
        Log::Info("there is no {}", file);
        return nullptr;
    }
    auto layout = std::make_unique<Layout>();
    layout->file_ = file;
    const pugi::xml_parse_result result = layout->document_.load_file(path->c_str());
    if (!result) {
        Log::Error("{}: {} (at byte {})", file, result.description(), result.offset);
        return nullptr;  // not cached, because the next attempt may succeed
    }
    // Gets the document, not its top element, because that element may itself be an Include, which
    // is then replaced.
    LayoutBuilder::ExpandIncludes(layout->document_, file);
    if (!layout->document_.document_element()) return nullptr;  // the top element was an Include that failed
    return loaded->emplace(file, std::move(layout)).first->second.get();
}

Object* Layout::Instantiate(Object* parent) const {
    return LayoutBuilder(file_).Instantiate(document_.document_element(), parent);
}

void Layout::BuildScene() const { LayoutBuilder(file_).BuildScene(document_.document_element()); }

// Copies just the first child node of the template's element. Without a parent argument, the
// copies become siblings of the template's own object.
Object* Template::Make(Object* parent) const {
    return LayoutBuilder(file_).Instantiate(content_, parent ? parent : Host().Parent());
}
