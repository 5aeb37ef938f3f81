/*
 * Keeps the bought stories in an SQLite file, which background tasks read and write under the
 * mutex of a shared Store. Each task holds the Store it began with, so DeleteAll() can replace it
 * while a write is still waiting. The time of the last complete fetch is stored outside the file
 * and a number derived from it inside; Open() accepts the file only if they match. A fetch
 * therefore calls Open(), then InsertOrReplace(), and MarkComplete() last.
 */
#include "bookshelf/store/user_repository.h"

#include <mutex>

#include "core/device/tc_plugin.h"
#include "core/net/crypt.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/sqlite/sqlite_repository.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/run_state.h"
#include "platform/scene/run_in_background.h"

namespace {

// The columns have the names and order of the fields described for UBookshelfPurchased, so change
// both together.
constexpr char kCreate[] = R"(
CREATE TABLE `bookshelf_purchased` (
	`gstory_id`	INTEGER NOT NULL,
	`caption`	TEXT,
	`get_date`	TEXT NOT NULL,
	`release_date`	TEXT NOT NULL,
	`play_date`	TEXT,
	`title_id`	INTEGER NOT NULL DEFAULT 0,
	`chara_name`	TEXT,
	`read_status`	INTEGER NOT NULL DEFAULT 0,
	`story_name`    TEXT,
	`detail`    TEXT,
	`story_type`    INTEGER NOT NULL DEFAULT 0,
	`image_url`    TEXT,
	`del_flag`	INTEGER NOT NULL DEFAULT 0,
	PRIMARY KEY(`gstory_id`)
);
)";

struct Store {
    std::mutex mutex;  // a write may continue on its thread after its screen has closed
    bool isDeleted = false;
    // Must be declared before `stories`, which is constructed with it.
    SqlKit::SQLite database{std::filesystem::path(Tacet::TcPlugin::GetPersistentDataPath()) / "user.db",
                            kCreate};
    SqlKit::SQLiteRepositoryWithCache<UBookshelfPurchased> stories{database, "bookshelf_purchased",
                                                                   "gstory_id", true};
};
RunState<std::shared_ptr<Store>> store;

std::shared_ptr<Store> Get() {
    if (!*store) store = std::make_shared<Store>();
    return *store;
}

// A number that is stored in the file after a complete fetch. It is different for each reader and time, so it
// shows whether the file matches the last fetch.
int FetchIdOf(const std::string& time) {
    // Seven hexadecimal digits give at most 0xFFFFFFF = 268,435,455, which fits a 32-bit int. With
    // eight, std::stoi could throw.
    constexpr int kDigits = 7, kHexadecimal = 16;
    const std::string reader = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    return std::stoi(Crypt::CalcSHA1(reader + time).substr(0, kDigits), nullptr, kHexadecimal);
}

bool HasFetchId(Store& file, int fetchId) {
    const auto version = file.database.ExecuteQuery("PRAGMA user_version;");
    return version && !version->empty() && version->front()["user_version"] == SqlKit::SQLiteValue(fetchId);
}

Task<bool> ReadInBackground() {
    const std::string time = Tacet::TcPermanentData::GetData(PrefsDataKey::BOOKSHELF_LAST_GET_DATA_TIME);
    const auto read = [from = Get(), time, fetchId = FetchIdOf(time)] {
        std::lock_guard lock(from->mutex);
        // Without a stored time no fetch has been completed, so there is no number to compare.
        return (time.empty() || HasFetchId(*from, fetchId)) && from->stories.Refresh();
    };
    co_return co_await RunInBackground(read);
}

}  // namespace

Task<bool> UserRepository::Open() {
    if (co_await ReadInBackground()) co_return true;
    if (!DeleteAll()) co_return false;
    // DeleteAll() has removed the stored time too, so this attempt accepts the new file, which has
    // no number yet.
    co_return co_await ReadInBackground();
}

Task<bool> UserRepository::InsertOrReplace(std::vector<UBookshelfPurchased> stories) {
    const auto write = [into = Get(), stories = std::move(stories)] {
        std::lock_guard lock(into->mutex);
        // DeleteAll() may have run while this write waited for the mutex. The stories then belong
        // to the deleted file and are dropped.
        return !into->isDeleted && into->stories.InsertOrReplace(stories);
    };
    co_return co_await RunInBackground(write);
}

// If the app ends before the number is written, or the write fails, time and file no longer match,
// and the next Open() starts a new file.
Task<> UserRepository::MarkComplete(std::string time) {
    Tacet::TcPermanentData::SetData(PrefsDataKey::BOOKSHELF_LAST_GET_DATA_TIME, time);
    const auto write = [into = Get(), fetchId = FetchIdOf(time)] {
        std::lock_guard lock(into->mutex);
        return !into->isDeleted &&
               into->database.ExecuteNonQuery(fmt::format("PRAGMA user_version={};", fetchId));
    };
    co_await RunInBackground(write);
}

bool UserRepository::HasStory(int gstoryId) {
    const auto from = Get();
    std::lock_guard lock(from->mutex);
    return from->stories.HasData(gstoryId);
}

std::vector<UBookshelfPurchased> UserRepository::SelectAll() {
    const auto from = Get();
    // Waits on the calling thread while a background task holds the mutex.
    std::lock_guard lock(from->mutex);
    return from->stories.SelectAllAsEnumerable();
}

bool UserRepository::DeleteAll() {
    const auto old = Get();
    {
        std::lock_guard lock(old->mutex);
        // Returns before anything else changes, so the file and the stored time still match.
        if (!old->database.DeleteFile()) return false;
        old->isDeleted = true;
    }
    store = nullptr;  // the next call of Get() creates a new file
    // If the time stayed, Open() would look for its number in the new file and reject it.
    Tacet::TcPermanentData::Delete(PrefsDataKey::BOOKSHELF_LAST_GET_DATA_TIME);
    Tacet::TcPermanentData::Delete(PrefsDataKey::BOOKSHELF_RENEWAL_FIRST_ACCESS);
    return true;
}
