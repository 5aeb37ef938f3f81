/*
 * Turns packages into stories and back. TryLoad removes the encryption if there is any, then
 * LoadUnencrypted picks the parser by the header, reads the first entry as the script and adds the
 * remaining entries as resources. Each load replaces `header_` and `problems_`, so they describe
 * just the latest one. The Pack functions differ in header and script format, and share Pack for
 * the layout.
 */
#include "story/model/package/loader.h"

#include "story/model/package/cipher_loader.h"
#include "story/model/package/package_reader.h"
#include "story/model/package/package_writer.h"
#include "story/model/xml/adapter.h"

namespace ScriptEngine {
namespace {

void RetrieveResources(PackageReader& reader, StoryBody& story) {
    while (reader.HasMore()) {
        auto entry = reader.Take();
        // An unreadable entry or an empty name ends the reading, but the resources found so far
        // stay in the story.
        if (!entry || entry->Name.empty()) return;
        // The data is copied because the entry is only a view of the package. If a name occurs
        // twice, the later data wins at the earlier position.
        story.Resources.Set(entry->Name, Resource(entry->Name, std::string(entry->Data)));
    }
}

Result<std::string> Pack(std::string_view header, std::string_view index, std::string_view script,
                         const StoryBody& story) {
    PackageWriter writer;
    writer.PushHeader(header);
    // The script must be the first entry: loading goes by position and doesn't check the name.
    writer.Push(index, script);
    for (const auto& [name, resource] : story.Resources) writer.Push(name, resource.Data);
    return std::move(writer).Finish();
}

}  // namespace

StoryResult Loader::TryLoad(std::string_view package) {
    header_ = HeaderType::NONE;
    problems_.clear();
    if (!package.starts_with(CipherLoader::HEADER)) return LoadUnencrypted(package);
    const auto deciphered = CipherLoader(settings_.cipherSeed).Decode(package);
    // `deciphered` owns the bytes that the reader views, so it must live until the story is
    // complete.
    return deciphered ? LoadUnencrypted(*deciphered) : deciphered.error();
}

StoryResult Loader::LoadUnencrypted(std::string_view package) {
    PackageReader reader(package);
    const std::string_view header = reader.CheckHeader();
    if (header != HEADER_JSON && header != HEADER_XML) return Failure("This isn't a story package", "byte 0");
    header_ = header == HEADER_XML ? HeaderType::XML : HeaderType::JSON;
    const auto script = reader.Take();
    if (!script) {
        const Failure missing("The package contains no script", fmt::format("byte {}", header.size()));
        // A fault that the reader found says more than the general message, so it takes
        // precedence.
        return reader.Problems().empty() ? missing : reader.Problems().front();
    }
    auto story = header_ == HeaderType::XML ? RetrieveXml(script->Text()) : RetrieveJson(script->Text());
    if (story) RetrieveResources(reader, **story);
    problems_ = reader.Problems();
    return story;
}

StoryResult Loader::RetrieveJson(std::string_view text) const {
    constexpr std::size_t DEEPEST = 128;  // levels of JSON; each unit takes two
    // Declared before the parser and the document, since both use this memory and must be
    // destroyed first.
    boost::json::monotonic_resource memory;
    boost::json::parser parser({}, {.max_depth = DEEPEST});
    parser.reset(&memory);
    boost::system::error_code error;
    const std::size_t read = parser.write(text, error);
    if (error) return Failure(error.message(), fmt::format("byte {} of the script", read));
    const boost::json::value document = parser.release();
    if (!document.is_object()) return Failure("The script isn't an object", "");
    return StoryBody::Parse(document.get_object());
}

StoryResult Loader::RetrieveXml(std::string_view text) const { return Adapter(settings_).LoadXml(text); }

Result<std::string> Loader::PackQs4j(const StoryBody& story) const {
    return Pack(HEADER_JSON, INDEX_JSON, boost::json::serialize(story.ToHash()), story);
}

Result<std::string> Loader::PackQs4x(const StoryBody& story) const {
    return Pack(HEADER_XML, INDEX_XML, Adapter(settings_).SaveXml(story), story);
}

Result<std::string> Loader::PackQs4c(const StoryBody& story) const {
    const auto package = PackQs4j(story);
    // Encrypts the finished package with its own header, which LoadUnencrypted checks after
    // decoding.
    return package ? CipherLoader(settings_.cipherSeed).Encode(*package) : package;
}

}  // namespace ScriptEngine
