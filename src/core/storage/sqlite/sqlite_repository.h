// Reads and writes the records of a database table.
#pragma once

#include "core/storage/sqlite/sqlite_record.h"

namespace SqlKit {

// Queries the database at each call. Can ignore rows whose "del_flag" isn't 0, but never sets that flag.
template <class T>
class SQLiteRepository {
public:
    // Keeps a pointer, so the database must outlive the repository. Table and key names become
    // part of the SQL text, because SQLite can bind only values; they must not contain a closing
    // bracket.
    SQLiteRepository(SQLite& database, std::string tableName, std::string primaryKeyName,
                     bool omitDelFlagData)
        : database_(&database),
          table_(std::move(tableName)),
          key_(std::move(primaryKeyName)),
          omitsDeleted_(omitDelFlagData) {}

    bool Insert(const T& record, bool replace) { return Insert(std::span(&record, 1), replace); }
    bool Insert(std::span<const T> records, bool replace) {  // inserts all records or none
        // The first row is needed below to count the columns.
        if (records.empty()) return true;
        std::vector<SQLiteValues> rows;
        rows.reserve(records.size());
        for (const T& record : records) rows.push_back(record.valuesQueryPart());
        // One question mark for each column: three columns give "?,?,?".
        std::string places = "?";
        for (std::size_t i = 1; i < rows.front().size(); ++i) places += ",?";
        // Names and values come from the same list of members, so their orders match. For a key
        // that exists, REPLACE removes the old row first, while INSERT fails and undoes the whole
        // batch.
        return database_->ExecuteForEach(
            fmt::format("{} INTO [{}]({}) VALUES({});", replace ? "REPLACE" : "INSERT", table_,
                        T::columsQueryPart(), places),
            rows);
    }
    bool InsertOrReplace(const T& record) { return Insert(record, true); }
    bool InsertOrReplace(std::span<const T> records) { return Insert(records, true); }

    // Returns all records. Nothing if the query fails.
    std::optional<std::vector<T>> SelectAllAsEnumerable() { return SelectWhere("1"); }
    // The record is also blank if the query fails.
    T SelectByPrimaryKey(int key) {  // a blank record if there is none
        const std::vector<T> found = SelectByPrimaryKey(std::span(&key, 1));
        return found.empty() ? T() : found.front();
    }
    // Empty both for no match and for a failed query. The order is the database's, and a key given
    // twice still finds its row once.
    std::vector<T> SelectByPrimaryKey(std::span<const int> keys) {
        return SelectWhere(KeyCondition(keys)).value_or(std::vector<T>());
    }

    bool DeleteByPrimaryKey(int key) { return DeleteByPrimaryKey(std::span(&key, 1)); }
    bool DeleteByPrimaryKey(std::span<const int> keys) {
        // Without keys it returns false and doesn't touch the database.
        return !keys.empty() && DeleteWhere(KeyCondition(keys));
    }
    bool DeleteAll() { return DeleteWhere("1"); }

private:
    // The keys 3 and 7 for a column "id" give "[id] IN (3,7)". Without keys the list is empty,
    // which SQLite accepts and which matches no row.
    std::string KeyCondition(std::span<const int> keys) const {
        return fmt::format("[{}] IN ({})", key_, fmt::join(keys, ","));
    }
    // The condition "1" holds for every row. Deletes flagged rows too, and is also true if no row
    // matched.
    bool DeleteWhere(const std::string& condition) {
        return database_->ExecuteNonQuery(fmt::format("DELETE FROM [{}] WHERE {};", table_, condition));
    }
    std::optional<std::vector<T>> SelectWhere(const std::string& condition) {
        // The flag is joined with AND, so a condition containing OR would need parentheses. A NULL
        // flag doesn't equal '0', so such rows are left out as well.
        const auto rows = database_->ExecuteQuery(fmt::format(
            "SELECT * FROM [{}] WHERE {}{};", table_, condition, omitsDeleted_ ? " AND [del_flag]='0'" : ""));
        if (!rows) return std::nullopt;
        std::vector<T> records(rows->size());
        // Members find their values by column name, so the order of the table's columns doesn't
        // matter.
        for (std::size_t i = 0; i < records.size(); ++i) records[i].InitWithSQLiteRow((*rows)[i]);
        return records;
    }

    SQLite* database_;
    std::string table_, key_;
    bool omitsDeleted_;
};

// Keeps the records in memory after the first call, in the order of the table. New records are added at the
// end.
template <class T>
class SQLiteRepositoryWithCache {
public:
    SQLiteRepositoryWithCache(SQLite& database, std::string tableName, std::string primaryKeyName,
                              bool omitDelFlagData)
        : repository_(database, std::move(tableName), std::move(primaryKeyName), omitDelFlagData) {}

    // Reads the table again. If that fails, it returns false and keeps the old records.
    bool Refresh() {
        // Read completely before the cache is cleared, so a failure leaves the old records usable.
        auto records = repository_.SelectAllAsEnumerable();
        if (!records) return false;
        ClearCache();
        for (T& record : *records) AddToCache(std::move(record));
        loaded_ = true;
        return true;
    }

    bool Insert(const T& record, bool replace) { return Insert(std::span(&record, 1), replace); }
    bool Insert(std::span<const T> records, bool replace) {
        // The database comes first: the cache must not hold records that weren't stored.
        if (!repository_.Insert(records, replace)) return false;
        // Before the first load there is nothing to update, since loading will read these records
        // from the table.
        if (loaded_)
            for (const T& record : records) AddToCache(record);
        return true;
    }
    bool InsertOrReplace(const T& record) { return Insert(record, true); }
    bool InsertOrReplace(std::span<const T> records) { return Insert(records, true); }

    bool HasData(int key) { return Find(key) != nullptr; }
    const std::vector<T>& SelectAllAsEnumerable() {  // valid until the next change
        Load();
        return records_;
    }
    T SelectByPrimaryKey(int key) {
        const T* record = Find(key);
        return record ? *record : T();
    }
    std::vector<T> SelectByPrimaryKey(std::span<const int> keys) {  // in the order of the keys
        std::vector<T> found;
        // Unknown keys are skipped, and a key given twice gives its record twice.
        for (const int key : keys)
            if (const T* record = Find(key)) found.push_back(*record);
        return found;
    }

    bool DeleteByPrimaryKey(int key) { return DeleteByPrimaryKey(std::span(&key, 1)); }
    bool DeleteByPrimaryKey(std::span<const int> keys) {
        // Removing single records would shift the positions in the index, so the whole cache is
        // dropped and the next access reads the table again.
        return repository_.DeleteByPrimaryKey(keys) && ClearCache();
    }
    bool DeleteAll() { return repository_.DeleteAll() && ClearCache(); }

private:
    void Load() {
        // If reading fails, loaded_ stays false: the caller sees no records, and the next call
        // tries again.
        if (!loaded_) Refresh();
    }
    // Returns true so that it can follow a successful deletion in a condition.
    bool ClearCache() {
        loaded_ = false;
        records_.clear();
        indexByKey_.clear();
        return true;
    }
    // A new key gets the next position, and a known one keeps its own. With the keys 5 and 9 at 0
    // and 1, key 7 goes to 2, and another record with key 9 replaces the one at 1.
    void AddToCache(T record) {
        const auto [place, isNew] = indexByKey_.try_emplace(record.primaryKey(), records_.size());
        if (isNew)
            records_.push_back(std::move(record));
        else
            records_[place->second] = std::move(record);
    }
    // The pointer is valid only until records_ changes, so callers copy the record at once.
    const T* Find(int key) {
        Load();
        const auto place = indexByKey_.find(key);
        return place == indexByKey_.end() ? nullptr : &records_[place->second];
    }

    SQLiteRepository<T> repository_;
    bool loaded_ = false;
    std::vector<T> records_;
    // Holds positions in records_ and not pointers, because a growing vector moves its elements.
    std::unordered_map<int, std::size_t> indexByKey_;
};

}  // namespace SqlKit
