/*
 * Keeps all values in a map in memory and mirrors changes in a file of one JSON record per line.
 * The first access creates the Store, which reads the file and replays its records in order, so
 * later lines override earlier ones. Set and Delete then append one record each, while Exchange,
 * and a load that finds superseded lines, replace the whole file. As long as isRead_ is false, the
 * existing file is neither appended to nor rewritten.
 */
#include "platform/files/preferences.h"

#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/files/save_errors.h"
#include "platform/log.h"
#include "platform/run_state.h"

namespace {

using Value = boost::json::value;  // null marks a deleted value
using Values = std::map<std::string, Value, std::less<>>;

// An empty path means that values live in memory only: reading finds no file, and Rewrite, Append
// and DeleteAll leave the disk alone.
std::filesystem::path FilePath() {
    return DataFolder::Path().empty() ? "" : DataFolder::Path() / "preferences";
}

// A record is a line: ["key",value]. It starts with the line break, which ends a record that a crash or a
// full disk has left unfinished.
std::string Record(std::string_view key, const Value& value) {
    return "\n" + boost::json::serialize(boost::json::array{key, value});
}

std::optional<std::pair<std::string, Value>> ReadRecord(std::string_view line) {
    boost::json::parse_options options;
    options.allow_invalid_utf8 = true;  // callers may have stored any bytes
    boost::system::error_code error;
    Value record = boost::json::parse(line, error, {}, options);
    if (error || !record.is_array() || record.get_array().size() != 2 || !record.at(0).is_string())
        return std::nullopt;
    return std::pair(std::string(record.at(0).get_string()), std::move(record.at(1)));
}

class Store {
public:
    Store() { std::ignore = Read(); }

    bool Read() {
        if (isRead_) return true;
        std::error_code error;
        const std::optional<std::string> text = Files::Read(FilePath(), error);
        // A missing file isn't an error, so a first start counts as read and may write.
        isRead_ = !error;
        if (error) {
            Log::Error("The preferences can't be read: {}", error.message());
            return false;
        }
        values_.clear();
        if (text) Load(*text);
        return true;
    }

    const Value* Find(std::string_view key) const {
        const auto found = values_.find(key);
        return found == values_.end() ? nullptr : &found->second;
    }

    void Set(std::string_view key, Value value) {
        // The record has to be built before the value is moved into the map.
        if (isRead_) Append(Record(key, value));
        values_.insert_or_assign(std::string(key), std::move(value));
    }

    void Delete(std::string_view key) {
        const auto found = values_.find(key);
        if (found == values_.end()) return;
        if (isRead_) Append(Record(key, nullptr));
        values_.erase(found);
    }

    bool Exchange(const std::vector<std::string>& deletedKeys, const Preferences::Texts& newTexts) {
        if (!isRead_) return false;
        // Changes go to a copy, so a failed write leaves values_ as it was. Texts are set after
        // the deletions: a key in both lists ends up with its new text.
        Values values = values_;
        for (const std::string& key : deletedKeys) values.erase(key);
        for (const auto& [key, text] : newTexts) values.insert_or_assign(key, Value(text));
        if (const std::error_code error = Rewrite(values)) {
            Log::Error("The preferences can't be written: {}", error.message());
            return false;
        }
        values_ = std::move(values);
        return true;
    }

    void DeleteAll() {
        values_.clear();
        std::error_code error;
        if (!FilePath().empty()) std::filesystem::remove(FilePath(), error);
        if (error)
            Log::Error("The preferences can't be deleted: {}", error.message());
        else
            isRead_ = true;  // the file is gone, so new values can be written
    }

private:
    void Load(std::string_view text) {
        std::size_t lines = 0;
        while (!text.empty()) {
            const std::string_view line = text.substr(0, text.find('\n'));
            // The last line may have no line break after it: with 5 bytes left, size() + 1 is 6,
            // and min keeps it at 5.
            text.remove_prefix(std::min(line.size() + 1, text.size()));
            if (line.empty()) continue;
            ++lines;
            auto record = ReadRecord(line);
            if (!record) continue;  // left unfinished by a crash
            if (record->second.is_null())
                values_.erase(record->first);
            else
                values_.insert_or_assign(std::move(record->first), std::move(record->second));
        }
        // Equal counts mean that each line brought a different key that still has its value. With
        // ["a",1], ["a",2] and ["b",null], three lines leave one value, so the file is rewritten
        // as one record. Unfinished lines count too and disappear the same way.
        if (lines == values_.size()) return;
        if (const std::error_code error = Rewrite(values_))
            Log::Warning("The preferences file can't be shortened: {}", error.message());
    }

    static std::error_code Rewrite(const Values& values) {
        if (FilePath().empty()) return {};
        std::string text;
        for (const auto& [key, value] : values) text += Record(key, value);
        return Files::Write(FilePath(), text);
    }

    static void Append(std::string_view record) {
        if (FilePath().empty()) return;
        std::ofstream stream(FilePath(), std::ios::binary | std::ios::app);
        // The flush hands the bytes to the system now, so a failed write shows in the stream's
        // state below. It doesn't wait for the disk; WaitForDisk does.
        stream << record << std::flush;
        if (!stream)
            SaveErrors::Report(fmt::format("A preference can't be written to {}", FilePath().string()));
    }

    Values values_;
    bool isRead_ = false;
};

RunState<std::optional<Store>> store;

Store& GetStore() {
    // Created at first use, and the constructor reads the file at once, so DataFolder::Set has to
    // come before.
    if (!*store) store->emplace();
    return **store;
}

}  // namespace

namespace Preferences {

bool Read() { return GetStore().Read(); }

bool Has(std::string_view key) { return GetStore().Find(key) != nullptr; }

std::string GetText(std::string_view key, std::string_view otherwise) {
    const Value* value = GetStore().Find(key);
    return std::string(value && value->is_string() ? std::string_view(value->get_string()) : otherwise);
}

int GetInt(std::string_view key, int otherwise) {
    const Value* value = GetStore().Find(key);
    return value && value->is_int64() ? static_cast<int>(value->get_int64()) : otherwise;
}

float GetFloat(std::string_view key, float otherwise) {
    const Value* value = GetStore().Find(key);
    // Types aren't converted: after Set(key, 3) the value is an int64, and GetFloat returns the
    // fallback.
    return value && value->is_double() ? static_cast<float>(value->get_double()) : otherwise;
}

void Set(std::string_view key, std::string_view value) { GetStore().Set(key, Value(value)); }
void Set(std::string_view key, int value) { GetStore().Set(key, Value(value)); }
void Set(std::string_view key, float value) { GetStore().Set(key, Value(value)); }

void Delete(std::string_view key) { GetStore().Delete(key); }
void DeleteAll() { GetStore().DeleteAll(); }

bool WriteBatch(const std::vector<std::string>& deletedKeys, const Texts& newTexts) {
    return GetStore().Exchange(deletedKeys, newTexts);
}

void WaitForDisk() { std::ignore = WriteBatch({}, {}); }  // rewrites the whole file and waits

}  // namespace Preferences
