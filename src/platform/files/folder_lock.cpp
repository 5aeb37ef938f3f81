#include "platform/files/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

FolderLock::FolderLock(const std::filesystem::path& folder)
    : folder_(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {}

FolderLock::~FolderLock() {
    if (folder_ >= 0) close(folder_);
}

bool FolderLock::TryLock() { return folder_ < 0 || flock(folder_, LOCK_EX | LOCK_NB) == 0; }
