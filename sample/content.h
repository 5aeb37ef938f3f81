// The sample's content is written in many files, so that each feature has its own: every .json below sample/.
#pragma once

namespace Sample {

// In the order of their paths. A file's name gives that file alone.
inline std::vector<std::filesystem::path> ContentFiles(const std::filesystem::path& source) {
    if (!std::filesystem::is_directory(source)) return {source};
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
        if (entry.path().extension() == ".json") files.push_back(entry.path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

}  // namespace Sample
