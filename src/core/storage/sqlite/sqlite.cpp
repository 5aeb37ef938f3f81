/*
 * Runs SQL on an SQLite file through its C interface and copies each result into memory before the
 * connection closes. Each call that runs SQL takes a scoped opening first, which keeps a
 * connection that was already open and otherwise closes its own at the end. Single statements are
 * compiled, bound and stepped; scripts and grouped rows run between BEGIN and COMMIT, and a
 * failure rolls them back. Statements must be finalized before the connection closes, and errors
 * must be logged before another SQLite call replaces the message.
 */
#include "core/storage/sqlite/sqlite.h"

#include <sqlite3.h>

#include "platform/log.h"

namespace SqlKit {

namespace {

constexpr int kLargestValue = 16 << 20;                     // bytes of one value
// The sum is checked after each complete row, so a result can exceed this by up to one row before
// the query stops.
constexpr std::size_t kMostBytes = std::size_t{128} << 20;  // bytes of all rows of a result

// In a small file from outside, a view could return endless rows, and a computed column huge values.
void SetLimits(sqlite3* connection) {
    // Both settings belong to the connection and not to the file, so they must be made again at
    // each opening.
    sqlite3_db_config(connection, SQLITE_DBCONFIG_ENABLE_VIEW, 0, nullptr);
    sqlite3_limit(connection, SQLITE_LIMIT_LENGTH, kLargestValue);
}

class Statement {
public:
    // The length includes the terminating zero, which spares SQLite a copy of the text. Only the
    // first statement in the text is compiled. If that fails, the pointer stays null and Bind()
    // returns false.
    Statement(sqlite3* connection, const std::string& sql) {
        sqlite3_prepare_v2(connection, sql.c_str(), static_cast<int>(sql.size()) + 1, &statement_, nullptr);
    }
    ~Statement() { sqlite3_finalize(statement_); }
    Statement(const Statement&) = delete;

    // The values must exist until the statement has run.
    bool Bind(const SQLiteValues& values) {
        if (!statement_) return false;
        // A statement that has been stepped accepts new values only after a reset. This lets
        // ExecuteForEach() compile once and run for many rows.
        sqlite3_reset(statement_);
        // SQLite counts parameters from 1, so values[0] goes to the first question mark. A value
        // without a question mark is an error.
        for (std::size_t i = 0; i < values.size(); ++i)
            if (Bind(static_cast<int>(i) + 1, values[i]) != SQLITE_OK) return false;
        return true;
    }
    int Step() { return sqlite3_step(statement_); }

    // All rows of a result share this one list. A statement that failed to compile has 0 columns,
    // so the list is empty.
    SQLiteRow::Names Names() const {
        std::vector<std::string> names;
        for (int i = 0; i < sqlite3_column_count(statement_); ++i)
            names.emplace_back(sqlite3_column_name(statement_, i));
        return std::make_shared<const std::vector<std::string>>(std::move(names));
    }
    // Copies the value, because SQLite's pointers to texts and blobs end with the next step.
    SQLiteValue Value(int column) const {
        switch (sqlite3_column_type(statement_, column)) {
            case SQLITE_INTEGER:
                return sqlite3_column_int64(statement_, column);
            case SQLITE_FLOAT:
                return sqlite3_column_double(statement_, column);
            case SQLITE_TEXT: {
                const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
                // The explicit size keeps texts that contain zero bytes whole.
                return std::string(text, Size(column));
            }
            case SQLITE_BLOB: {
                const auto* bytes =
                    static_cast<const unsigned char*>(sqlite3_column_blob(statement_, column));
                // For a blob of 0 bytes SQLite returns null, and the empty range gives an empty
                // Blob.
                return Blob(bytes, bytes + Size(column));
            }
            default:
                return {};
        }
    }

private:
    // Reading a column may convert it, which can move its bytes and change their number.
    std::size_t Size(int column) const {  // call it after reading the bytes
        return static_cast<std::size_t>(sqlite3_column_bytes(statement_, column));
    }

    int Bind(int place, const SQLiteValue& value) {
        if (const auto* number = std::get_if<std::int64_t>(&value))
            return sqlite3_bind_int64(statement_, place, *number);
        if (const auto* number = std::get_if<double>(&value))
            return sqlite3_bind_double(statement_, place, *number);
        if (const auto* text = std::get_if<std::string>(&value))
            return sqlite3_bind_text64(statement_, place, text->data(), text->size(), SQLITE_STATIC,
                                       SQLITE_UTF8);
        if (const auto* blob = std::get_if<Blob>(&value))
            return sqlite3_bind_blob64(statement_, place, blob->data(), blob->size(), SQLITE_STATIC);
        return sqlite3_bind_null(statement_, place);
    }

    sqlite3_stmt* statement_ = nullptr;
};

// Counts the variant itself too, so a great many NULLs or numbers also reach the limit. A text of
// 1000 characters counts as 1000 bytes more than a NULL.
std::size_t SizeOf(const SQLiteValue& value) {
    const auto* text = std::get_if<std::string>(&value);
    const auto* blob = std::get_if<Blob>(&value);
    return sizeof value + (text ? text->size() : blob ? blob->size() : 0);
}

bool IsMissing(const std::filesystem::path& file) {
    std::error_code error;
    const auto size = std::filesystem::file_size(file, error);
    return error || size == 0;  // an interrupted creation leaves an empty file
}

}  // namespace

const SQLiteValue& SQLiteRow::operator[](std::string_view column) const {
    // Static, because the caller gets a reference that must outlive this call.
    static const SQLiteValue none;
    // Compares exactly, including case, and takes the first of equal names. With the names "id"
    // and "text", "text" is at offset 1 and gives values_[1].
    const auto name = std::ranges::find(*names_, column);
    return name == names_->end() ? none : values_[static_cast<std::size_t>(name - names_->begin())];
}

// Opens the database for one call, and closes it again unless it was open before.
class SQLite::ScopedOpen {
public:
    // wasOpen_ is set before Open() runs. In nested use the inner object finds the database open
    // and leaves it so. A failed opening isn't reported here, so users check IsOpen() afterwards.
    explicit ScopedOpen(SQLite& database) : database_(database), wasOpen_(database.IsOpen()) {
        database.Open();
    }
    ~ScopedOpen() {
        if (!wasOpen_) database_.Close();
    }
    ScopedOpen(const ScopedOpen&) = delete;

private:
    SQLite& database_;
    bool wasOpen_;
};

// SQLite refuses to close a connection that still has statements, so they must be destroyed first.
void SQLite::Closer::operator()(sqlite3* connection) const { sqlite3_close(connection); }

bool SQLite::Open() {
    if (IsOpen()) return true;
    const bool isNew = !creationScript_.empty() && IsMissing(path_);
    sqlite3* connection = nullptr;
    // Without the create flag, a missing file is an error and no empty database appears in its
    // place.
    const int flags = SQLITE_OPEN_READWRITE | (isNew ? SQLITE_OPEN_CREATE : 0);
    const int result = sqlite3_open_v2(path_.c_str(), &connection, flags, nullptr);
    // SQLite usually returns a connection even on failure, and it must be closed too. It is stored
    // before the creation script runs, because Transaction() calls Open() again and must find it
    // open.
    connection_.reset(connection);
    if (result == SQLITE_OK) {
        SetLimits(connection);
        // If the script fails, the connection is closed below, so nobody works with a database
        // that lacks its tables.
        if (!isNew || TransactionQueries(creationScript_)) return true;
    } else {
        Log::Error("Could not open database file: {} {}", path_.string(), result);
    }
    Close();
    return false;
}

bool SQLite::DeleteFile() {
    // Some platforms can't delete an open file, and on others the connection would go on using the
    // deleted one.
    Close();
    std::error_code error;
    std::filesystem::remove(path_, error);
    if (error) Log::Error("SQLite: Can't DeleteFile {}", error.message());
    return !error;
}

bool SQLite::ExecuteNonQuery(const std::string& sql, const SQLiteValues& values) {
    // Declared before the statement and so destroyed after it: the statement is finalized before
    // the connection closes.
    const ScopedOpen use(*this);
    if (!IsOpen()) return false;
    Statement statement(connection_.get(), sql);
    // A statement that returns a row counts as failed, since only SQLITE_DONE is accepted.
    return (statement.Bind(values) && statement.Step() == SQLITE_DONE) || LogError("ExecuteNonQuery");
}

bool SQLite::ExecuteForEach(const std::string& sql, const std::vector<SQLiteValues>& rows) {
    return Transaction([&] {
        Statement statement(connection_.get(), sql);
        // Stops at the first row that fails, and Transaction() then undoes the earlier ones.
        // Without rows, nothing runs and the result is true.
        return std::ranges::all_of(rows, [&statement](const SQLiteValues& values) {
            return statement.Bind(values) && statement.Step() == SQLITE_DONE;
        });
    });
}

std::optional<SQLiteTable> SQLite::ExecuteQuery(const std::string& sql, const SQLiteValues& values) {
    const ScopedOpen use(*this);
    if (!IsOpen()) return std::nullopt;
    Statement statement(connection_.get(), sql);
    SQLiteTable table;
    std::size_t size = 0;
    const SQLiteRow::Names names = statement.Names();
    // A failed binding skips the loop and ends in the error branch below.
    int result = statement.Bind(values) ? statement.Step() : SQLITE_ERROR;
    while (result == SQLITE_ROW) {
        SQLiteValues row(names->size());
        for (std::size_t i = 0; i < row.size(); ++i) {
            row[i] = statement.Value(static_cast<int>(i));
            size += SizeOf(row[i]);
        }
        table.emplace_back(names, std::move(row));
        // Too much data ends the loop with a result other than SQLITE_DONE, so the whole query
        // fails.
        result = size > kMostBytes ? SQLITE_TOOBIG : statement.Step();
    }
    // A query without matches returns an empty table, which differs from nullopt for a failure.
    if (result == SQLITE_DONE) return table;
    LogError("ExecuteQuery");  // the rows so far would be an incomplete table
    return std::nullopt;
}

bool SQLite::TransactionQueries(const std::string& script) {
    return Transaction([&] { return RunScript(script.c_str()); });
}

// Runs the statements in order, stops at the first error and ignores any rows they return.
bool SQLite::RunScript(const char* script) {
    return sqlite3_exec(connection_.get(), script, nullptr, nullptr, nullptr) == SQLITE_OK;
}

// The scoped opening keeps one connection from BEGIN to COMMIT. `work` must not start another
// transaction: SQLite doesn't nest them, and the inner rollback would undo the outer work.
bool SQLite::Transaction(const std::function<bool()>& work) {
    const ScopedOpen use(*this);
    if (!IsOpen()) return false;
    if (RunScript("BEGIN TRANSACTION;") && work() && RunScript("COMMIT;")) return true;
    // Logged before the rollback, which would replace SQLite's error message.
    LogError("Transaction, rollbacked");
    RunScript("ROLLBACK;");
    return false;
}

bool SQLite::LogError(std::string_view what) {
    Log::Error("SQLite: Can't {} {}", what, sqlite3_errmsg(connection_.get()));
    return false;
}

}  // namespace SqlKit
