#include "platform/media/integrity.h"

#include <boost/crc.hpp>
#include <boost/endian/conversion.hpp>

#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/media/media_engine.h"

namespace {

using namespace std::string_view_literals;

constexpr std::size_t kWord = 4;  // bytes of a number in PNG and Ogg files
constexpr int kSmall = 64;        // pixels: decodes films at this size
constexpr double kMoment = 0.1;   // seconds of a film to decode
constexpr auto kPng = "\x89PNG\r\n\x1a\n"sv, kOgg = "OggS"sv;

std::uint32_t Word(std::string_view bytes) {
    return boost::endian::load_big_u32(reinterpret_cast<const unsigned char*>(bytes.data()));
}

// Compares each chunk of a PNG file with its checksum. A chunk has a length, a type, its content and the
// checksum.
bool HasValidChunks(std::string_view png) {
    png.remove_prefix(kPng.size());
    while (png.size() >= 3 * kWord) {
        const std::size_t length = Word(png);
        if (png.size() - 3 * kWord < length) return false;
        const std::string_view content = png.substr(kWord, kWord + length);
        boost::crc_32_type sum;
        sum.process_bytes(content.data(), content.size());
        if (sum.checksum() != Word(png.substr(2 * kWord + length))) return false;
        if (content == "IEND") return true;
        png.remove_prefix(3 * kWord + length);
    }
    return false;
}

bool HasValidPages(std::string_view ogg) {
    constexpr std::size_t kHead = 27, kSum = 22;
    while (!ogg.empty()) {
        if (!ogg.starts_with(kOgg) || ogg.size() < kHead) return false;
        const std::string_view pieces = ogg.substr(kHead, static_cast<unsigned char>(ogg[kHead - 1]));
        std::size_t length = kHead + pieces.size();
        for (const char piece : pieces) length += static_cast<unsigned char>(piece);
        if (ogg.size() < length) return false;
        std::string page(ogg.substr(0, length));
        const auto* told = reinterpret_cast<const unsigned char*>(ogg.data() + kSum);
        std::fill_n(page.begin() + kSum, kWord, '\0');
        boost::crc_optimal<32, 0x04c11db7> sum;
        sum.process_bytes(page.data(), page.size());
        if (sum.checksum() != boost::endian::load_little_u32(told)) return false;
        ogg.remove_prefix(length);
    }
    return true;
}

bool IsPicture(std::string_view bytes) {
    return Image::ReadSize(bytes) && (!bytes.starts_with(kPng) || HasValidChunks(bytes));
}
bool IsSound(std::string_view bytes) {
    if (bytes.starts_with(kOgg) && !HasValidPages(bytes)) return false;
    return AudioDecoder::Open(std::make_shared<const std::string>(bytes)) != nullptr;
}
bool IsFilm(std::string_view bytes) {
    const auto film = FilmDecoder::Open(std::make_shared<const std::string>(bytes), kSmall);
    return film && !film->Read(0, kMoment).empty();
}

constexpr std::pair<std::string_view, bool (*)(std::string_view)> kKinds[] = {
    {".png", IsPicture}, {".jpg", IsPicture}, {".jpeg", IsPicture}, {".mp3", IsSound},
    {".ogg", IsSound},   {".wav", IsSound},   {".m4a", IsSound},    {".mp4", IsFilm}};

std::filesystem::path NoteOf(std::filesystem::path file) { return file += ".damaged"; }

// Whether a note marks the file as damaged. A note that is older than the file is about a previous download.
bool HasNote(const std::filesystem::path& file) {
    std::error_code error;
    const auto noted = std::filesystem::last_write_time(NoteOf(file), error);
    return !error && noted >= std::filesystem::last_write_time(file, error) && !error;
}

}  // namespace

bool Media::CanRead(std::string_view name, std::string_view bytes) {
    const auto isOfKind = [name](const auto& kind) { return name.ends_with(kind.first); };
    const auto* kind = std::ranges::find_if(kKinds, isOfKind);
    return kind == std::end(kKinds) || kind->second(bytes);
}

bool Media::CanReadFile(const std::filesystem::path& file) {
    if (HasNote(file)) return false;
    const std::optional<std::string> bytes = Files::Read(file);
    return bytes && CanRead(file.native(), *bytes);
}

void Media::ReportDamage(const std::filesystem::path& file) {
    const std::string& data = DataFolder::Path().native();
    if (data.empty() || !file.native().starts_with(data)) return;  // the file can't be downloaded again
    std::ignore = Files::Write(NoteOf(file), "");  // if this fails, the next playback tries again
}
