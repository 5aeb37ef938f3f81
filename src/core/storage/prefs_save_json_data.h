// The backup file: a copy of the reader's identity and of important preferences, for devices that lose the
// app's preferences but keep its files. Main thread only.
#pragma once

namespace PrefsSaveJsonData {

// Returns the texts in the file by key. Nothing if the file is missing or damaged.
std::optional<boost::json::object> Load();
// Whether the backup file can be read; also true if there is none. An unreadable file isn't replaced.
bool IsReadable();

// Stores a preference if it is in PrefsDataKey::SavePrefsKeyList. TcPermanentData calls this at each write.
void Save(std::string_view key, std::string_view value);

// Restores lost or damaged preferences from the backup, and a lost or damaged backup from the preferences.
// Call it at each start. True if it has restored the reader's identity.
bool Check();

void SaveFirst();                                        // creates the file from the preferences
void DeleteUidSave(const boost::json::object& backup);   // restores lost preferences from the backup
void RemakeJsonFIle(const boost::json::object& backup);  // writes only the keys that need a backup

}  // namespace PrefsSaveJsonData
