// The backup file: a second copy of who the reader is and of the preferences that matter most, for devices
// that lose the app's preferences but keep its files. Main thread only.
#pragma once

namespace PrefsSaveJsonData {

// What the file holds, texts by key; nothing where there is none, or a damaged one.
std::optional<boost::json::object> Load();
// False while the file is there and can't be read, for a moment perhaps. It isn't replaced then.
bool IsReadable();

// Keeps one preference, if it is among PrefsDataKey::SavePrefsKeyList. TcPermanentData calls it at each
// write.
void Save(std::string_view key, std::string_view value);

// At each start: the device may have lost or damaged the preferences and kept the backup, or the other way
// round; or one of them can't be read now. True when the backup has brought the reader back.
bool Check();

void SaveFirst();                                        // from the preferences, where there was no file yet
void DeleteUidSave(const boost::json::object& backup);   // brings lost preferences back
void RemakeJsonFIle(const boost::json::object& backup);  // writes the file without what needs no backup

}  // namespace PrefsSaveJsonData
