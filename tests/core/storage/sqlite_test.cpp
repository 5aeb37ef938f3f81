#include <gmock/gmock.h>

#include "core/storage/sqlite/sqlite_repository.h"
#include "platform/files/files.h"
#include "tests/support/data_run.h"

namespace {

using namespace SqlKit;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* kMemos =
    "CREATE TABLE `memos` (`id` INTEGER NOT NULL, `text` TEXT, `day` TEXT, `size` INTEGER, "
    "`del_flag` INTEGER NOT NULL DEFAULT 0, PRIMARY KEY(`id`));";

struct Memo : DescribedRecord<Memo> {
    int id = 0;
    std::string text;
    std::optional<DateTime> day;
    std::int64_t size = 0;

    Memo() = default;
    Memo(int newId, std::string newText) : id(newId), text(std::move(newText)) {}
};
BOOST_DESCRIBE_STRUCT(Memo, (), (id, text, day, size))

class SQLiteTest : public DataRun {
protected:
    template <class Memos>
    static std::vector<std::string> Texts(const Memos& memos) {
        std::vector<std::string> texts;
        for (const Memo& memo : memos) texts.push_back(memo.text);
        return texts;
    }
    std::vector<std::string> Stored() {
        return Texts(SQLiteRepository<Memo>(database_, "memos", "id", true).SelectAllAsEnumerable().value());
    }

    std::filesystem::path file_ = Folder() / "memos.db";
    SQLite database_{file_, kMemos};
    SQLiteRepositoryWithCache<Memo> memos_{database_, "memos", "id", true};
};

TEST_F(SQLiteTest, StoresTextsDatesAndLargeNumbers) {
    Memo memo(7, "it's '); DROP TABLE memos; -- 雨の夜");
    memo.day = Dates::Parse("0001-01-01 00:00:00");
    memo.size = 0x100000002;
    ASSERT_TRUE(memos_.InsertOrReplace(memo));

    SQLite again(file_, kMemos);
    const Memo read = SQLiteRepository<Memo>(again, "memos", "id", true).SelectByPrimaryKey(7);
    EXPECT_EQ(read.text, memo.text);
    EXPECT_EQ(read.day, memo.day);
    EXPECT_EQ(read.size, memo.size);
    EXPECT_FALSE(again.IsOpen());
}

TEST_F(SQLiteTest, TheCacheContainsWrittenRecords) {
    EXPECT_THAT(memos_.SelectAllAsEnumerable(), IsEmpty());
    EXPECT_TRUE(memos_.InsertOrReplace(std::vector<Memo>{{2, "two"}, {1, "one"}, {3, "three"}}));
    EXPECT_TRUE(memos_.InsertOrReplace(Memo(2, "zwei")));
    EXPECT_THAT(Texts(memos_.SelectAllAsEnumerable()), ElementsAre("zwei", "one", "three"));
    EXPECT_THAT(Texts(memos_.SelectByPrimaryKey(std::vector{3, 9, 1})), ElementsAre("three", "one"));
    EXPECT_EQ(memos_.SelectByPrimaryKey(9).id, 0);

    EXPECT_TRUE(memos_.DeleteByPrimaryKey(1));
    EXPECT_FALSE(memos_.HasData(1));
    EXPECT_FALSE(memos_.DeleteByPrimaryKey(std::span<const int>()));
    EXPECT_THAT(Stored(), ElementsAre("zwei", "three"));
    EXPECT_TRUE(memos_.DeleteAll());
    EXPECT_THAT(memos_.SelectAllAsEnumerable(), IsEmpty());
    EXPECT_TRUE(memos_.Insert(std::span<const Memo>(), false));
}

TEST_F(SQLiteTest, IgnoresRowsMarkedAsDeleted) {
    ASSERT_TRUE(memos_.InsertOrReplace(std::vector<Memo>{{1, "one"}, {2, "two"}}));
    ASSERT_TRUE(database_.ExecuteNonQuery("UPDATE memos SET del_flag=1 WHERE id=?;", {1}));
    EXPECT_THAT(Stored(), ElementsAre("two"));
    EXPECT_EQ(SQLiteRepository<Memo>(database_, "memos", "id", false).SelectByPrimaryKey(1).text, "one");
}

TEST_F(SQLiteTest, WritesAllRecordsOrNone) {
    ASSERT_TRUE(memos_.InsertOrReplace(Memo(2, "two")));
    EXPECT_EQ(memos_.SelectAllAsEnumerable().size(), 1U);
    EXPECT_FALSE(memos_.Insert(std::vector<Memo>{{1, "one"}, {2, "again"}, {3, "three"}}, false));
    EXPECT_THAT(TakeWarnings(), ElementsAre(testing::HasSubstr("Can't Transaction, rollbacked")));
    EXPECT_THAT(Stored(), ElementsAre("two"));
    EXPECT_THAT(Texts(memos_.SelectAllAsEnumerable()), ElementsAre("two"));
}

TEST_F(SQLiteTest, AQueryThatFailsMidwayReturnsNothing) {
    ASSERT_TRUE(
        database_.ExecuteNonQuery("INSERT INTO memos(id,text) VALUES(?,?),(?,?);", {1, "[1]", 2, "[1"}));
    EXPECT_FALSE(database_.ExecuteQuery("SELECT json_array_length(text) FROM memos ORDER BY id;"));
    EXPECT_THAT(TakeWarnings(), ElementsAre("SQLite: Can't ExecuteQuery malformed JSON"));
}

TEST_F(SQLiteTest, QueriesThatReturnTooMuchDataFail) {
    SQLite other(Folder() / "other.db", R"(
        CREATE VIEW endless AS WITH RECURSIVE n(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM n) SELECT * FROM n;
        CREATE TABLE computed(id, text AS (hex(zeroblob(5000000))));
        WITH RECURSIVE n(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM n WHERE id < 100)
            INSERT INTO computed SELECT * FROM n;)");
    EXPECT_TRUE(other.ExecuteQuery("SELECT text FROM computed WHERE id < 3;"));
    EXPECT_FALSE(other.ExecuteQuery("SELECT * FROM computed;"));
    EXPECT_FALSE(other.ExecuteQuery("SELECT * FROM endless;"));
    EXPECT_EQ(TakeWarnings().size(), 2U);
}

TEST_F(SQLiteTest, TheCacheReadsTheTableAgainAfterAFailure) {
    ASSERT_TRUE(memos_.InsertOrReplace(Memo(1, "one")));
    const std::string whole = Files::Read(file_).value();
    Files::Write(file_, "no database at all, but long enough to be taken for one");
    EXPECT_THAT(memos_.SelectAllAsEnumerable(), IsEmpty());
    EXPECT_EQ(TakeWarnings().size(), 1U);
    Files::Write(file_, whole);
    EXPECT_EQ(memos_.SelectAllAsEnumerable().size(), 1U);
}

TEST_F(SQLiteTest, ADatabaseFileIsCreatedCompletelyOrNotAtAll) {
    ASSERT_TRUE(memos_.InsertOrReplace(Memo(1, "one")));
    EXPECT_EQ(SQLite(file_, "DROP TABLE memos;").ExecuteQuery("SELECT * FROM memos;")->size(), 1U);

    const std::filesystem::path other = Folder() / "other.db";
    SQLite brokenOff(other, std::string(kMemos) + "CREATE NONSENSE;");
    EXPECT_FALSE(std::filesystem::exists(other)) << "the constructor doesn't wait for the disk";
    EXPECT_FALSE(brokenOff.ExecuteQuery("SELECT * FROM memos;"));
    EXPECT_EQ(TakeWarnings().size(), 1U);
    EXPECT_TRUE(SQLite(other, kMemos).ExecuteQuery("SELECT * FROM memos;"));

    EXPECT_TRUE(database_.DeleteFile());
    EXPECT_TRUE(memos_.InsertOrReplace(Memo(2, "two")));
    EXPECT_THAT(Stored(), ElementsAre("two"));
    EXPECT_TRUE(database_.DeleteFile());
    EXPECT_TRUE(database_.DeleteFile());
    EXPECT_FALSE(SQLite(file_).Open());  // without a creation script
    EXPECT_FALSE(std::filesystem::exists(file_));
    EXPECT_THAT(TakeWarnings(), ElementsAre(testing::HasSubstr("Could not open database file")));
}

enum class Mood { None, Glad, Sad };
BOOST_DESCRIBE_ENUM(Mood, None, Glad, Sad)

TEST(SQLiteRecordHelperTest, ConvertsFieldsOfAnyTypeOrReturnsTheDefault) {
    using namespace SQLiteRecordHelper;
    struct Case {
        SQLiteValue field;
        int number;
        bool flag;
        Mood mood;
    };
    const Case cases[] = {{{}, -1, false, Mood::Sad},         {0, 0, false, Mood::None},
                          {1, 1, true, Mood::Glad},           {"1", 1, true, Mood::Glad},
                          {"0", 0, false, Mood::None},        {"Glad", -1, true, Mood::Glad},
                          {"", -1, true, Mood::Sad},          {1.0, -1, true, Mood::Sad},
                          {0x100000001, -1, true, Mood::Sad}, {"1 of 2", -1, true, Mood::Sad}};
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases);
        EXPECT_EQ(FieldToInt(one.field, -1), one.number);
        EXPECT_EQ(FieldToBool(one.field), one.flag);
        EXPECT_EQ(FieldToEnum(one.field, Mood::Sad), one.mood);
    }
}

}  // namespace
