// What one row of a table is in the app: a plain value.
//
//     struct Memo : SqlKit::ISQLiteRecord {
//         int id = 0;
//         std::string text;
//
//         int primaryKey() const override { return id; }
//         std::string columsQueryPart() const override { return "[id],[text]"; }
//         SqlKit::SQLiteValues valuesQueryPart() const override { return {id, text}; }
//         void InitWithSQLiteRow(const SqlKit::SQLiteRow& row) override {
//             id = SqlKit::SQLiteRecordHelper::FieldToInt(row["id"]);
//             text = SqlKit::SQLiteRecordHelper::FieldToText(row["text"]);
//         }
//     };
#pragma once

#include "core/storage/sqlite/sqlite.h"
#include "platform/device/date_time.h"
#include "platform/enum_names.h"
#include "platform/number_text.h"

namespace SqlKit {

class ISQLiteRecord {
public:
    virtual ~ISQLiteRecord() = default;

    virtual int primaryKey() const = 0;
    virtual bool isValid() const { return primaryKey() > 0; }
    // For tables that are written: the columns, joined by commas, and what goes into them.
    virtual std::string columsQueryPart() const { return {}; }
    virtual SQLiteValues valuesQueryPart() const { return {}; }
    virtual void InitWithSQLiteRow(const SQLiteRow& row) = 0;
};

// Between a record's fields and the values of a row.
namespace SQLiteRecordHelper {

// A number or a text of digits; otherwise, and where it doesn't fit the type, the default.
template <std::integral Int = int>
Int FieldToInt(const SQLiteValue& field, Int otherwise = 0) {
    if (const auto* number = std::get_if<std::int64_t>(&field))
        return std::in_range<Int>(*number) ? static_cast<Int>(*number) : otherwise;
    const auto* text = std::get_if<std::string>(&field);
    return text ? NumberFrom<Int>(*text).value_or(otherwise) : otherwise;
}

std::string FieldToText(const SQLiteValue& field);  // empty when it isn't one
bool FieldToBool(const SQLiteValue& field);         // anything but NULL, 0 and "0"

std::optional<DateTime> FieldToNullableDateTime(const SQLiteValue& field);
SQLiteValue NullableDateTimeToString(std::optional<DateTime> date);

// The value's number, or its name.
template <class Enum>
Enum FieldToEnum(const SQLiteValue& field, Enum otherwise) {
    if (const std::optional<Enum> named = EnumValue<Enum>(FieldToText(field))) return *named;
    return static_cast<Enum>(FieldToInt(field, static_cast<int>(otherwise)));
}

}  // namespace SQLiteRecordHelper
}  // namespace SqlKit
