/*
 * Creates a temporary folder with a unique name that lasts as long as its object, and finds the
 * checkout.
 */
#include "tests/support/files.h"

#include <cstdlib>

std::filesystem::path SourceFolder() { return PIROU_SOURCE_DIR; }

TemporaryFolder::TemporaryFolder() {
    std::string path = std::filesystem::temp_directory_path() / "pirou-test-XXXXXX";
    if (!mkdtemp(path.data())) throw std::runtime_error("no temporary folder");
    path_ = path;
}

TemporaryFolder::~TemporaryFolder() {
    // A destructor must not throw, so a failed removal is dropped here.
    std::error_code ignored;
    std::filesystem::remove_all(path_, ignored);
}
