// Locks a folder, so that only one program on this machine uses it. The lock ends with the program, even if
// it crashes.
#pragma once

class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    // False if another program has locked it. True if the folder can't be opened, because then there is
    // nothing to protect.
    bool TryLock();

private:
    const int descriptor_;
};
