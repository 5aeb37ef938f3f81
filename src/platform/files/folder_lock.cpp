/*
 * Takes an flock on an open descriptor of the folder, which the destructor closes, ending the
 * lock.
 */
#include "platform/files/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

FolderLock::FolderLock(const std::filesystem::path& folder)
    : descriptor_(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {}

FolderLock::~FolderLock() {
    if (descriptor_ >= 0) close(descriptor_);
}

// LOCK_NB makes flock return at once instead of waiting.
bool FolderLock::TryLock() { return descriptor_ < 0 || flock(descriptor_, LOCK_EX | LOCK_NB) == 0; }
