// A record of a database table. It is a struct with a member for each column that is read or written. Members
// have the columns' names, and the first one is the primary key.
//
//     struct Memo : SqlKit::DescribedRecord<Memo> {
//         int id = 0;
//         std::string text;
//     };
//     BOOST_DESCRIBE_STRUCT(Memo, (), (id, text))
#pragma once

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include "core/storage/sqlite/sqlite.h"
#include "platform/device/date_time.h"
#include "platform/enum_names.h"
#include "platform/parse_number.h"

namespace SqlKit {

// Converts column values to members of a record, and back.
namespace SQLiteRecordHelper {

// Converts whole numbers and texts of digits. Returns `otherwise` for any other value, and if the number
// doesn't fit.
template <std::integral Int = int>
Int FieldToInt(const SQLiteValue& field, Int otherwise = 0) {
    if (const auto* number = std::get_if<std::int64_t>(&field))
        return std::in_range<Int>(*number) ? static_cast<Int>(*number) : otherwise;
    const auto* text = std::get_if<std::string>(&field);
    return text ? ParseNumber<Int>(*text).value_or(otherwise) : otherwise;
}

std::string FieldToText(const SQLiteValue& field);  // empty if it isn't a text
bool FieldToBool(const SQLiteValue& field);         // false for NULL, 0 and "0"

std::optional<DateTime> FieldToNullableDateTime(const SQLiteValue& field);
SQLiteValue NullableDateTimeToString(std::optional<DateTime> date);

// Converts the name or the number of an enum value.
template <class Enum>
Enum FieldToEnum(const SQLiteValue& field, Enum otherwise) {
    if (const std::optional<Enum> named = EnumValue<Enum>(FieldToText(field))) return *named;
    return static_cast<Enum>(FieldToInt(field, static_cast<int>(otherwise)));
}

}  // namespace SQLiteRecordHelper

template <class T>
class DescribedRecord {
public:
    // Value of the first column.
    int primaryKey() const { return Self().*boost::mp11::mp_front<Columns<>>::pointer; }

    // Returns the column names for INSERT, separated by commas.
    static std::string columsQueryPart() {
        std::string columns;
        boost::mp11::mp_for_each<Columns<>>(
            [&](auto column) { columns += fmt::format("{}[{}]", columns.empty() ? "" : ",", column.name); });
        return columns;
    }
    // Returns the values for INSERT, in the order of the columns.
    SQLiteValues valuesQueryPart() const {
        SQLiteValues values;
        boost::mp11::mp_for_each<Columns<>>(
            [&](auto column) { values.push_back(ToColumnValue(Self().*column.pointer)); });
        return values;
    }

    void InitWithSQLiteRow(const SQLiteRow& row) {
        boost::mp11::mp_for_each<Columns<>>(
            [&](auto column) { FromColumnValue(row[column.name], static_cast<T*>(this)->*column.pointer); });
    }

private:
    template <class Record = T>
    using Columns = boost::describe::describe_members<Record, boost::describe::mod_public>;
    using Date = std::optional<DateTime>;

    const T& Self() const { return *static_cast<const T*>(this); }

    template <class Value>
    static SQLiteValue ToColumnValue(const Value& value) {
        if constexpr (std::is_same_v<Value, Date>)
            return SQLiteRecordHelper::NullableDateTimeToString(value);
        else
            return value;
    }
    template <class Value>
    static void FromColumnValue(const SQLiteValue& from, Value& value) {
        using namespace SQLiteRecordHelper;
        if constexpr (std::is_same_v<Value, bool>)
            value = FieldToBool(from);
        else if constexpr (std::is_enum_v<Value>)
            value = FieldToEnum(from, Value());
        else if constexpr (std::is_integral_v<Value>)
            value = FieldToInt<Value>(from);
        else if constexpr (std::is_same_v<Value, Date>)
            value = FieldToNullableDateTime(from);
        else
            value = FieldToText(from);
    }
};

}  // namespace SqlKit
