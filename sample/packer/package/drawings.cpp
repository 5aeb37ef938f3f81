/*
 * Reads the SVG and animation files of a folder once, checks them, and answers later questions
 * from memory. A reader handles one file and returns its checksum and the images it contains, with
 * their lines. Once all files are known, a second check compares drawings with those inside them.
 * The checksum texts change with a drawing or with one directly inside it, so callers can use them
 * to notice changes.
 */
#include "sample/packer/package/drawings.h"

#include <pugixml.hpp>

#include "platform/draw/svg.h"
#include "platform/files/files.h"
#include "sample/packer/catalogue/text.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;

// The SVG elements that the drawing library supports.
const std::set<std::string_view> kElements{
    "a",       "circle",   "clipPath",       "defs",   "desc", "ellipse",  "filter", "g",
    "image",   "line",     "linearGradient", "marker", "mask", "metadata", "path",   "pattern",
    "polygon", "polyline", "radialGradient", "rect",   "stop", "style",    "svg",    "switch",
    "symbol",  "text",     "title",          "tspan",  "use"};

}  // namespace

// Checks one file and is meant for a single use: Read moves the result out, so it can be called
// only on a temporary or moved reader. It refers to the file's path, which must outlive it.
class Drawings::DrawingReader {
public:
    DrawingReader(const fs::path& file, Mistakes& mistakes)
        : file_(file), text_(Files::Read(file).value_or("")), mistakes_(mistakes) {}

    DrawingFile Read() && {
        // If the file couldn't be read, the text is empty here. It then fails as XML or as JSON,
        // and is reported that way.
        drawing_.checksum = std::hash<std::string>()(text_);
        if (file_.extension() == ".svg")
            ReadDrawing();
        else
            std::ignore = ParseJson(file_, text_, mistakes_);
        return std::move(drawing_);
    }

private:
    int LineOf(std::ptrdiff_t offset) const {
        const auto end = text_.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(text_));
        return 1 + static_cast<int>(std::count(text_.begin(), end, '\n'));
    }
    void Report(std::ptrdiff_t offset, std::string what) {
        mistakes_.insert({file_, LineOf(offset), std::move(what)});
    }

    void ReadDrawing() {
        pugi::xml_document document;
        const auto read = document.load_buffer(text_.data(), text_.size());
        if (!read) return Report(read.offset, fmt::format("this isn't a drawing: {}", read.description()));
        const pugi::xml_node root = document.document_element();
        if (std::string_view(root.name()) != "svg") return Report(0, "a drawing must begin with <svg>");
        // Without a namespace, the drawing would be empty; without a viewBox, its size would be arbitrary.
        constexpr std::string_view kNamespace = "http://www.w3.org/2000/svg";
        if (root.attribute("xmlns").value() != kNamespace || !Svg::ReadSize(file_))
            return Report(
                root.offset_debug(),
                fmt::format("a drawing must begin with <svg xmlns=\"{}\" viewBox=\"0 0 WIDTH HEIGHT\">",
                            kNamespace));
        Visit(root);
    }

    void Visit(const pugi::xml_node& node) {
        const std::string_view name = node.name();
        if (node.type() != pugi::node_element || name.find(':') != name.npos)
            return;  // ignores comments, and elements that drawing programs add for themselves
        // Filter effects such as feBlend are allowed by their prefix. An unknown element is
        // reported once, and what it contains isn't checked.
        if (!kElements.contains(name) && !name.starts_with("fe"))
            return Report(node.offset_debug(), fmt::format("no such SVG element: <{}>", name));
        if (name == "image") VisitImage(node);
        for (const pugi::xml_node& child : node.children()) Visit(child);
    }
    void VisitImage(const pugi::xml_node& node) {
        const pugi::xml_attribute plain = node.attribute("href");
        const std::string image = (plain ? plain : node.attribute("xlink:href")).value();
        // An image embedded in the drawing needs no other file.
        if (image.starts_with("data:")) return;
        if (image.empty() || !fs::exists(file_.parent_path() / image))
            Report(node.offset_debug(), fmt::format("no such drawing: {}", image));
        // Both lists grow together, so that lines[i] is the line of images[i]. A missing image is
        // kept too, and later lookups pass over it.
        drawing_.images.push_back(image);
        drawing_.lines.push_back(LineOf(node.offset_debug()));
    }

    const fs::path& file_;
    const std::string text_;
    Mistakes& mistakes_;
    DrawingFile drawing_;
};

Drawings::Drawings(fs::path folder, Mistakes& mistakes) : folder_(std::move(folder)) {
    std::error_code none;
    // With an error code, a folder that can't be opened gives no entries instead of an exception.
    for (const auto& entry : fs::directory_iterator(folder_, none)) {
        const fs::path& file = entry.path();
        if (file.extension() != ".svg" && file.extension() != ".animation") continue;
        files_.emplace(file.filename().string(), DrawingReader(file, mistakes).Read());
    }
    // Needs the complete map, because a drawing may contain one that is read after it.
    ReportLeftOutDrawings(mistakes);
}

// If a drawing contains a second one, the drawing library leaves out a third one that is inside the second.
void Drawings::ReportLeftOutDrawings(Mistakes& mistakes) const {
    for (const auto& [name, file] : files_) {
        for (std::size_t i = 0; i < file.images.size(); ++i) {
            const auto inner = files_.find(file.images[i]);
            // Passes over images that aren't among the files read, such as bitmaps.
            if (inner == files_.end()) continue;
            // If a.svg contains b.svg, and b.svg contains c.svg, then a.svg must name c.svg
            // itself.
            for (const std::string& image : inner->second.images)
                if (std::ranges::count(file.images, image) == 0)
                    mistakes.insert({folder_ / name, file.lines[i],
                                     fmt::format("{1} contains {0}, which would be missing here: add an "
                                                 "<image> with {0} before this one",
                                                 image, file.images[i])});
        }
    }
}

std::string Drawings::ChecksumOf(const std::string& drawing) const {
    const auto file = files_.find(drawing + ".svg");
    // A fixed text instead of a failure; the result changes once the drawing exists.
    if (file == files_.end()) return "none";
    // A drawing with the checksum 11 that contains one with 22 gives "11+22", so an edit of either
    // changes the text.
    std::string checksum = std::to_string(file->second.checksum);
    // Only one level deep, because the drawing library leaves out deeper drawings.
    for (const std::string& image : file->second.images)
        if (const auto inner = files_.find(image); inner != files_.end())
            checksum += fmt::format("+{}", inner->second.checksum);
    return checksum;
}

std::string Drawings::ChecksumOfAnimation(const std::string& name) const {
    const auto file = files_.find(name + ".animation");
    return file == files_.end() ? "none" : std::to_string(file->second.checksum);
}

}  // namespace StoryPacker
