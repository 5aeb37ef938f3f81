/*
 * Logs the complaint, then calls tellReader if it is set.
 */
#include "platform/files/unsaved.h"

#include "platform/log.h"

void Unsaved::Report(const std::string& complaint) {
    Log::Error("{}", complaint);
    if (*tellReader) (*tellReader)();
}
