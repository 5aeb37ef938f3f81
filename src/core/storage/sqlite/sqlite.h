// An SQLite database file. Values are bound to the question marks of a statement. Each call opens the file if
// necessary, and then closes it again. Only one thread may use it at a time.
#pragma once

struct sqlite3;

namespace SqlKit {

using Blob = std::vector<unsigned char>;
using SQLiteValue = std::variant<std::monostate, std::int64_t, double, std::string, Blob>;  // monostate: NULL
using SQLiteValues = std::vector<SQLiteValue>;  // a row, or the parameters of a statement

class SQLiteRow {
public:
    using Names = std::shared_ptr<const std::vector<std::string>>;
    SQLiteRow(Names names, SQLiteValues values) : names_(std::move(names)), values_(std::move(values)) {}

    const SQLiteValue& operator[](std::string_view column) const;  // NULL if there is no such column

private:
    Names names_;
    SQLiteValues values_;
};
using SQLiteTable = std::vector<SQLiteRow>;  // the result of a query

class SQLite {
public:
    // `creationScript` creates the tables if the file is missing. A new file has all of them, or isn't
    // created.
    explicit SQLite(std::filesystem::path path, std::string creationScript = "")
        : path_(std::move(path)), creationScript_(std::move(creationScript)) {}

    bool Open();  // opens the file until Close(); false if that fails
    void Close() { connection_.reset(); }
    bool IsOpen() const { return connection_ != nullptr; }
    bool DeleteFile();  // also true if there is no file

    // Errors are logged.
    bool ExecuteNonQuery(const std::string& sql, const SQLiteValues& values = {});
    // Runs `sql` once for each row: for all or for none.
    bool ExecuteForEach(const std::string& sql, const std::vector<SQLiteValues>& rows);
    std::optional<SQLiteTable> ExecuteQuery(const std::string& sql, const SQLiteValues& values = {});
    bool TransactionQueries(const std::string& script);  // runs all statements or none

private:
    struct Closer {
        void operator()(sqlite3* connection) const;
    };
    class ScopedOpen;

    bool RunScript(const char* script);
    bool Transaction(const std::function<bool()>& work);
    bool LogError(std::string_view what);  // returns false

    std::filesystem::path path_;
    std::string creationScript_;
    std::unique_ptr<sqlite3, Closer> connection_;
};

}  // namespace SqlKit
