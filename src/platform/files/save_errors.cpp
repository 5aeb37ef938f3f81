/*
 * Logs the message before calling tellReader, which may be unset.
 */
#include "platform/files/save_errors.h"

#include "platform/log.h"

void SaveErrors::Report(const std::string& message) {
    Log::Error("{}", message);
    if (*tellReader) (*tellReader)();
}
