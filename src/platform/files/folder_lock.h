// Keeps a folder for one program of this machine at a time. The lock goes with the program, however it ends.
#pragma once

class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    // False while somebody else has it. A folder that can't be opened is nobody's: there is nothing to lose.
    bool Take();

private:
    const int folder_;
};
