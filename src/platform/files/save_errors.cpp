#include "platform/files/save_errors.h"

#include "platform/log.h"

void SaveErrors::Report(const std::string& complaint) {
    Log::Error("{}", complaint);
    if (*tellReader) (*tellReader)();
}
