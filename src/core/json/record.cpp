/*
 * Looks up the members of a JSON object and converts their values to numbers, flags, texts,
 * colours and objects. A Reader finds the value and passes it, or null, to a Field, whose
 * conversions either store a result or set an error. Readers of nested objects share one error
 * text, and its first entry stays until it is taken. Record's functions go to the thread's current
 * reader.
 */
#include "core/json/record.h"

#include "core/json/web_color.h"
#include "platform/parse_number.h"

namespace Json {

// Keys that are asked for in the order of the text are found with one comparison each: after
// member 0, member 1 is tried first. A missing key leaves the index as it was, so the next guess
// still holds.
const Value* Reader::Find(std::string_view key) {
    if (!from_) return nullptr;
    const auto guess = from_->begin() + static_cast<std::ptrdiff_t>(nextIndex_);
    const auto found = nextIndex_ < from_->size() && guess->key() == key ? guess : from_->find(key);
    if (found == from_->end()) return nullptr;
    nextIndex_ = static_cast<std::size_t>(found - from_->begin()) + 1;
    return &found->value();
}

void Reader::SetError(std::string_view key, std::string_view what) {
    // Without a colon, rfind() gives npos, and npos + 1 is 0, so the whole name is kept.
    const auto name = name_.substr(name_.rfind(':') + 1);  // the type without its namespace
    if (Ok()) *error_ = fmt::format("{}: \"{}\" {}", name, key, what);
}

Field<false> Reader::Needed(std::string_view key, Rule rule) {
    const Value* value = Find(key);
    if (!value) SetError(key, "is missing");
    return {*this, key, value, rule};
}

Field<false> Reader::Optional(std::string_view key, Rule rule) { return {*this, key, Find(key), rule}; }

Field<true> Reader::Nullable(std::string_view key, Rule rule) {
    const Value* value = Find(key);
    return {*this, key, value && value->is_null() ? nullptr : value, rule};
}

Reader Reader::ReaderFor(std::string_view key, Rule rule) {
    const Value* value = Find(key);
    const Object* object = value ? value->if_object() : nullptr;
    // None of these is an error, but the new reader tests false, even for an empty list.
    const bool isNone = !value || value->is_null() || IsEmptyList(*value);
    if (!object && !isNone && rule != Rule::IfFits) SetError(key, "isn't an object");
    return {object, key, key, *this};
}

Field<false> Record::Needed(std::string_view key, Rule rule) {
    return current_ ? current_->Needed(key, rule) : Field<false>();
}
Field<false> Record::Optional(std::string_view key, Rule rule) {
    return current_ ? current_->Optional(key, rule) : Field<false>();
}
Field<true> Record::Nullable(std::string_view key, Rule rule) {
    return current_ ? current_->Nullable(key, rule) : Field<true>();
}

namespace {

std::optional<std::int64_t> Round(double fraction) {
    // 2^63 itself doesn't fit, but the largest int64 has no exact double, so the upper bound is
    // exclusive. NaN fails both comparisons.
    constexpr double kBound = 0x1p63;
    const double whole = std::nearbyint(fraction);
    return whole >= -kBound && whole < kBound ? std::optional(static_cast<std::int64_t>(whole))
                                              : std::nullopt;
}

bool IsWord(std::string_view text, std::string_view lowerCase) {
    // Setting bit 0x20 turns "T" into "t". This form of std::equal also compares the lengths.
    return std::equal(text.begin(), text.end(), lowerCase.begin(), lowerCase.end(),
                      [](char a, char b) { return (a | 0x20) == b; });
}

}  // namespace

std::optional<std::int64_t> FieldBase::ToInteger(const Value& from, std::int64_t least,
                                                 std::int64_t most) const {
    std::optional<std::int64_t> number;
    if (const std::int64_t* whole = from.if_int64())
        number = *whole;
    else if (const double* fraction = from.if_double())
        number = Round(*fraction);
    else if (const String* text = from.if_string())
        number = ParseNumber<std::int64_t>(*text);
    else if (const bool* flag = from.if_bool())
        number = *flag;
    else if (from.is_null() && !HasRule(Rule::NotNull))
        number = 0;
    // The range applies after rounding: with a maximum of 255, 255.4 passes as 255, but 255.5
    // becomes 256 and is rejected. Numbers above the int64 range are parsed as uint64, match no
    // branch and are rejected too.
    if (number && *number >= least && *number <= most) return number;
    SetError("isn't a whole number that fits");
    return std::nullopt;
}

void FieldBase::Convert(const Value& from, double& to) const {
    std::optional<double> number;
    boost::system::error_code error;
    if (from.is_number())
        number = from.to_number<double>(error);
    else if (const String* text = from.if_string())
        number = ParseNumber<double>(*text);
    else if (const bool* flag = from.if_bool())
        number = *flag;
    else if (from.is_null() && !HasRule(Rule::NotNull))
        number = 0;
    if (number && std::isfinite(*number))
        to = *number;
    else
        SetError("isn't a number");
}

void FieldBase::Convert(const Value& from, bool& to) const {
    const String* text = from.if_string();
    if (const bool* flag = from.if_bool())
        to = *flag;
    else if (!HasRule(Rule::AsFlag) || from.is_structured() || (from.is_null() && HasRule(Rule::NotNull)))
        SetError("isn't a flag");
    else if (!text)
        to = !from.is_null() && from.to_number<double>() != 0;
    else if (IsWord(*text, "true") || IsWord(*text, "false"))
        to = IsWord(*text, "true");
    else if (const auto number = ParseNumber<double>(*text))
        to = *number != 0;
    else
        SetError("isn't a flag");
}

void FieldBase::Convert(const Value& from, std::string& to) const {
    if (from.is_string() || (from.is_number() && HasRule(Rule::AsText)))
        to = TextOf(from);
    else if ((from.is_null() || HasRule(Rule::AsText)) && !HasRule(Rule::NotNull))
        to.clear();
    else
        SetError("isn't a text");
}

void FieldBase::Convert(const Value& from, Color& to) const {
    std::string text;
    Convert(from, text);
    // A text that isn't a colour sets no error and gives zero in all four parts.
    to = ParseWebColor(text).value_or(Color{0, 0, 0, 0});
}

void FieldBase::Convert(const Value& from, Object& to) const {
    if (const Object* object = MembersOf(from))
        to = *object;
    else if (HasRule(Rule::OrBlank))
        to.clear();
    else
        SetError("isn't an object");
}

}  // namespace Json
