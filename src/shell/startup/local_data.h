// What this device keeps of the reader, apart from what it has downloaded.
#pragma once

// The next start finds nobody: it registers a new reader.
void DeleteLocalData();
