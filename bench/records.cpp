// A shelf of 5,000 stories, stored in a database and read from it.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "core/storage/sqlite/sqlite_repository.h"

namespace {

using namespace SqlKit;

// Times a bulk write and a full read through SQLiteRepository. Each benchmark builds its own
// Shelf, which prepares the records in memory and owns the database file. Story supplies the
// mapping between a record and a row. A new shelf has an empty table, so Read has to store the
// records before its timed loop.
constexpr int kRecords = 5000;

struct Story : ISQLiteRecord {
    int id = 0;
    std::string name, detail;
    std::optional<DateTime> bought;

    int primaryKey() const override { return id; }
    // The order of the columns here must match the order of the values below.
    std::string columsQueryPart() const override { return "[id],[name],[detail],[bought]"; }
    SQLiteValues valuesQueryPart() const override {
        return {id, name, detail, SQLiteRecordHelper::NullableDateTimeToString(bought)};
    }
    void InitWithSQLiteRow(const SQLiteRow& row) override {
        id = SQLiteRecordHelper::FieldToInt(row["id"]);
        name = SQLiteRecordHelper::FieldToText(row["name"]);
        detail = SQLiteRecordHelper::FieldToText(row["detail"]);
        bought = SQLiteRecordHelper::FieldToNullableDateTime(row["bought"]);
    }
};

class Shelf {
public:
    Shelf() {
        for (int id = 1; id <= kRecords; ++id) {
            Story story;
            story.id = id;
            story.name = fmt::format("約束の夜 {}", id);
            story.detail = "あの日の約束を、彼はまだ覚えていた。二人きりの夜が始まる。";
            story.bought = Dates::Now();
            stories_.push_back(std::move(story));
        }
    }
    // The body of a destructor runs before the members are destroyed, so the database object still
    // exists here.
    ~Shelf() { database_.DeleteFile(); }

    // The ids stay the same, so from the second call on this replaces rows.
    bool Store() { return stored_.InsertOrReplace(stories_); }
    std::size_t Read() { return stored_.SelectAllAsEnumerable()->size(); }

private:
    std::vector<Story> stories_;
    // Declared before stored_, which is constructed with it. The process id keeps simultaneous
    // runs apart.
    SQLite database_{std::filesystem::temp_directory_path() / fmt::format("pirou-bench-{}.db", getpid()),
                     "CREATE TABLE shelf (id INTEGER PRIMARY KEY, name TEXT, detail TEXT, bought TEXT, "
                     "del_flag INTEGER NOT NULL DEFAULT 0);"};
    SQLiteRepository<Story> stored_{database_, "shelf", "id", true};
};

void Store(benchmark::State& state) {
    Shelf shelf;
    for (auto _ : state) benchmark::DoNotOptimize(shelf.Store());
}
BENCHMARK(Store)->Unit(benchmark::kMillisecond);

void Read(benchmark::State& state) {
    Shelf shelf;
    shelf.Store();
    for (auto _ : state) benchmark::DoNotOptimize(shelf.Read());
}
BENCHMARK(Read)->Unit(benchmark::kMillisecond);

}  // namespace
