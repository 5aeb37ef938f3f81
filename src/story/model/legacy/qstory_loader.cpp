/*
 * Packs a story into one run of bytes and unpacks it again: a leading byte, the script's length,
 * the script as binary XML, then a length, a name of fixed size and the data for each resource.
 * Load walks through this with a FileReader that remembers its place, so the reads must keep the
 * order of the file. ReadScript and WriteScript translate between the XML tree and the story, but
 * leave out its resources, which are handled here.
 */
#include "story/model/legacy/qstory_loader.h"

#include "story/model/legacy/qstory_script.h"
#include "story/model/package/little_endian.h"
#include "story/model/xml/nodes.h"

namespace ScriptEngine::Legacy {
namespace {

constexpr char FIRST_BYTE = '\x01';
constexpr std::size_t NAME_SIZE = 10;

// Lengths in these files are big-endian, but ParseLength and FormatLength are little-endian.
std::string Reversed(std::string_view length) { return {length.rbegin(), length.rend()}; }

class FileReader {
public:
    explicit FileReader(std::string_view bytes) : bytes_(bytes) {}

    bool HasMore() const { return place_ < bytes_.size(); }
    Failure CutShort() const { return {"The file is cut short", fmt::format("byte {}", place_)}; }

    std::optional<std::string_view> Read(std::size_t size) {
        // Compares with the bytes that are left, because place_ + size could overflow. place_
        // never passes the end, so the subtraction can't wrap.
        if (size > bytes_.size() - place_) return std::nullopt;
        place_ += size;
        return bytes_.substr(place_ - size, size);
    }

    std::optional<std::size_t> ReadLength() {
        const auto bytes = Read(LENGTH_SIZE);
        return bytes ? ParseLength(Reversed(*bytes)) : std::nullopt;
    }

private:
    std::string_view bytes_;
    std::size_t place_ = 0;
};

std::optional<Resource> ReadResource(FileReader& reader, Charset charset) {
    const auto length = reader.ReadLength();
    const auto name = reader.Read(NAME_SIZE);
    const auto data = length && name ? reader.Read(*length) : std::nullopt;
    if (!data) return std::nullopt;
    // Shorter names are filled up with zero bytes: in "bg1" the last other byte has index 2, so 3
    // bytes are kept. If all are zero, npos + 1 wraps to 0 and the name is empty.
    return Resource(ToUtf8(name->substr(0, name->find_last_not_of('\0') + 1), charset), std::string(*data));
}

}  // namespace

Result<QStory> QStoryLoader::Load(std::string_view file) const {
    // The min keeps substr from throwing if the file is empty.
    FileReader reader(file.substr(std::min<std::size_t>(file.size(), 1)));
    const auto length = reader.ReadLength();
    const auto script = length ? reader.Read(*length) : std::nullopt;
    if (!script) return reader.CutShort();
    const auto document = xml_.LoadBinaryXml(*script);
    if (!document) return document.error();
    auto story = ReadScript(*document);
    while (story && reader.HasMore()) {
        auto resource = ReadResource(reader, charset_);
        if (!resource) return reader.CutShort();
        // If several resources have the same name, only the first one is kept.
        if (!story->Resources.Find(resource->Name)) story->Resources.Set(resource->Name, *resource);
    }
    return story;
}

Result<std::string> QStoryLoader::Save(const QStory& story) const {
    const auto script = xml_.WriteBinaryXml(WriteScript(story));
    if (!script) return script.error();
    std::string file = FIRST_BYTE + Reversed(FormatLength(script->size())) + *script;
    for (const auto& [name, resource] : story.Resources) {
        auto bytes = FromUtf8(name, charset_);
        // The limit counts encoded bytes, not letters: three kana take 9 bytes in UTF-8 and fit, a
        // fourth doesn't.
        if (!bytes || bytes->size() > NAME_SIZE)
            return Failure("This resource name is too long, or can't be encoded", name);
        bytes->resize(NAME_SIZE);
        file += Reversed(FormatLength(resource.Data.size())) + *bytes + resource.Data;
    }
    return file;
}

std::string SaveXml(const QStory& story) { return TextOf(WriteScript(story)); }

}  // namespace ScriptEngine::Legacy
