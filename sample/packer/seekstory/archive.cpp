#include "sample/packer/seekstory/archive.h"

#include <zip.h>

namespace StoryPacker {

ScriptEngine::Result<void> WriteArchive(const ArchiveFiles& files, const std::filesystem::path& archive) {
    zip_t* zip = zip_open(archive.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    if (!zip) return ScriptEngine::Failure("can't be written", archive.string());
    for (const auto& [name, bytes] : files)
        zip_file_add(zip, name.c_str(), zip_source_buffer(zip, bytes.data(), bytes.size(), 0),
                     ZIP_FL_ENC_UTF_8);
    if (zip_close(zip) == 0) return {};
    const ScriptEngine::Failure failure(zip_strerror(zip), archive.string());
    zip_discard(zip);
    return failure;
}

}  // namespace StoryPacker
