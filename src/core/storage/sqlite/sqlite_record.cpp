/*
 * Converts column values to texts, truth values and dates, with dates passing through their text
 * form in both directions.
 */
#include "core/storage/sqlite/sqlite_record.h"

namespace SqlKit::SQLiteRecordHelper {

std::string FieldToText(const SQLiteValue& field) {
    const auto* text = std::get_if<std::string>(&field);
    return text ? *text : "";
}

bool FieldToBool(const SQLiteValue& field) {
    // Values of different types are never equal, so 0.0 and "00" give true.
    return field != SQLiteValue() && field != SQLiteValue(0) && field != SQLiteValue("0");
}

std::optional<DateTime> FieldToNullableDateTime(const SQLiteValue& field) {
    return Dates::Parse(FieldToText(field));
}

SQLiteValue NullableDateTimeToString(std::optional<DateTime> date) {
    if (!date) return {};
    return Dates::Text(*date);
}

}  // namespace SqlKit::SQLiteRecordHelper
