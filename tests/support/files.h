// Files of the checkout that tests read.
#pragma once

std::filesystem::path SourceFolder();

// A folder of the test's own, gone when it ends.
class TemporaryFolder {
public:
    TemporaryFolder();
    ~TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;

    const std::filesystem::path& Path() const { return path_; }

private:
    std::filesystem::path path_;
};
