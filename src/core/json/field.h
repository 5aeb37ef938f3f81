// The fields of records, which convert JSON values to C++. Needed(), Optional() and Nullable() in record.h
// return them.
#pragma once

#include "core/json/record.h"
#include "platform/scene/geometry.h"

namespace Json {

template <class T>
concept IsRecord = std::derived_from<T, Record>;

// Points to a record, which stays valid as long as the pointer exists, even if a newer record has replaced
// it. May be null.
template <class T>
using Shared = std::shared_ptr<const T>;

// Returns the type's name, for example "MTitleDto".
template <class T>
constexpr std::string_view TypeName() {
    std::string_view name = __PRETTY_FUNCTION__;  // "... [with T = MTitleDto; std::string_view = ..."
    name.remove_prefix(name.find("T = ") + 4);
    return name.substr(0, name.find_first_of(";]"));
}

// A JSON value, the rule by which it is converted, and the functions that convert it.
class FieldBase {
public:
    FieldBase() = default;
    FieldBase(Reader& reader, std::string_view key, const Value* value, Rule rule)
        : reader_(&reader), key_(key), value_(value), rule_(rule) {}

    // Stores the value in `to`. If it is missing or doesn't fit, `to` stays as it is. A list is emptied
    // before it is read.
    template <class T>
    void Into(T& to) const {
        if (HasValue() && !IsSkipped<T>()) Convert(*value_, to);
    }
    // Returns the value, or `otherwise` if it is missing or doesn't fit.
    template <class T>
    T Or(T otherwise) const {
        Into(otherwise);
        return otherwise;
    }

protected:
    bool HasValue() const { return value_ && reader_->Ok(); }

    // Returns a T with default values, even while another record is read from JSON.
    template <class T>
    static T DefaultOf() {
        const Record::ScopedReader none(nullptr);
        return T{};
    }

private:
    template <class T>
    struct IsListType : std::false_type {};
    template <class T>
    struct IsListType<std::vector<T>> : std::true_type {};
    template <class T>
    struct IsListType<std::optional<T>> : IsListType<T> {};

    template <class T>
    bool IsSkipped() const {
        return HasRule(Rule::IfFits) && !(IsListType<T>::value ? IsList(*value_) : value_->is_object());
    }
    bool IsList(const Value& value) const {
        return HasRule(Rule::ObjectAsList) ? MembersOf(value) != nullptr : value.is_array();
    }

    // If the value doesn't fit, these report an error and leave `to` as it is. But a list is emptied, and a
    // colour becomes transparent black.
    void Convert(const Value& from, bool& to) const;
    void Convert(const Value& from, double& to) const;
    void Convert(const Value& from, std::string& to) const;
    void Convert(const Value& from, Color& to) const;
    void Convert(const Value& from, Object& to) const;
    void Convert(const Value& from, float& to) const {
        double number = to;
        Convert(from, number);
        to = static_cast<float>(number);
    }
    template <std::integral T>
    void Convert(const Value& from, T& to) const {
        using Limits = std::numeric_limits<T>;
        if (const auto number = ToInteger(from, Limits::min(), Limits::max())) to = static_cast<T>(*number);
    }
    template <class T>
    requires std::is_enum_v<T>
    void Convert(const Value& from, T& to) const {
        auto number = static_cast<std::underlying_type_t<T>>(to);
        Convert(from, number);
        to = static_cast<T>(number);
    }
    template <class T>
    void Convert(const Value& from, std::optional<T>& to) const {
        if (from.is_null() && !HasRule(Rule::NotNull)) return to.reset();
        if (IsRecord<T> && IsEmptyList(from) && !HasRule(Rule::OrBlank)) return to.reset();
        T value = DefaultOf<T>();
        Convert(from, value);
        if (reader_->Ok()) to = std::move(value);
    }
    template <IsRecord T>
    void Convert(const Value& from, T& to) const {
        Make<T>(from, key_, [this, &to] {
            T record{};
            if (reader_->Ok()) to = std::move(record);
        });
    }
    template <class T>
    void Convert(const Value& from, std::vector<T>& to) const {
        to.clear();
        if (!IsList(from)) return SetError("isn't a list");
        to.reserve(from.is_array() ? from.get_array().size() : from.get_object().size());
        std::string fault;
        ForEach(from, [&](std::string_view key, const Value& element) {
            if (HasRule(Rule::OnlyObjects) && !element.is_object()) return;
            if constexpr (IsRecord<T>)
                Make<T>(element, key, [&to] { to.emplace_back(); });
            else
                Convert(element, to.emplace_back());
            if (reader_->Ok()) return;
            to.pop_back();
            if (!HasRule(Rule::AllOrNothing)) fault = reader_->TakeError();
        });
        if (!fault.empty()) Log::Error("left out: {}", fault);
        if (!fault.empty() && to.empty() && HasRule(Rule::AtLeastOne)) SetError("has nothing that fits");
    }
    // Stores the records in one block of memory, which is freed when none of them is in use any more.
    template <IsRecord T>
    void Convert(const Value& from, std::vector<Shared<T>>& to) const {
        const auto block = std::make_shared<std::vector<T>>();
        Convert(from, *block);
        to.clear();
        to.reserve(block->size());
        for (const T& record : *block) to.emplace_back(block, &record);
    }

    // Calls `make`, which creates a T that reads its fields from `from`.
    template <class T, class Maker>
    void Make(const Value& from, std::string_view ownKey, Maker make) const {
        const bool mayBeBlank = HasRule(Rule::OrBlank);
        const Object* object = mayBeBlank ? from.if_object() : MembersOf(from);
        if (!object && !mayBeBlank) SetError("isn't an object");
        Reader reader(object, TypeName<T>(), ownKey, *reader_);
        const Record::ScopedReader source(object ? &reader : nullptr);  // null: the T is blank
        make();
    }
    template <class Action>
    void ForEach(const Value& from, Action action) const {
        if (const Object* members = from.if_object()) {
            for (const auto& [key, element] : *members)
                if (reader_->Ok()) action(key, element);
        } else {
            for (const Value& element : from.get_array())
                if (reader_->Ok()) action(key_, element);
        }
    }

    bool HasRule(Rule rule) const { return static_cast<int>(rule_) & static_cast<int>(rule); }
    void SetError(std::string_view what) const { reader_->SetError(key_, what); }
    std::optional<std::int64_t> ToInteger(const Value& from, std::int64_t least, std::int64_t most) const;

    Reader* reader_ = nullptr;
    std::string_view key_;
    const Value* value_ = nullptr;  // null: nothing to read
    Rule rule_ = Rule::Usual;
};

// The result of Needed(), Optional() and Nullable(). It converts itself to the type of the member that it
// initialises. A Field<true> only converts to an optional value or a list.
template <bool kNullable>
class Field : public FieldBase {
public:
    using FieldBase::FieldBase;

    template <class T>
    requires(!kNullable) operator T() {  // NOLINT: implicit, to initialise fields
        return Or(DefaultOf<T>());
    }
    template <class T>
    requires kNullable operator std::optional<T>() {  // NOLINT
        return Or(std::optional<T>());
    }
    template <class T>
    requires kNullable operator std::vector<T>() {  // NOLINT
        return Or(std::vector<T>());
    }
    // True if the value exists and isn't null, and the reader has had no error.
    explicit operator bool() const requires kNullable { return HasValue(); }
};

// Converts a single value by the usual rules. Returns `otherwise` if it doesn't fit.
template <class T>
T To(const Value& from, T otherwise = {}) {
    Reader reader(from, TypeName<T>());
    T value = FieldBase(reader, "", &from, Rule::Usual).Or(std::move(otherwise));
    reader.DisableLog();  // errors aren't logged, because `otherwise` replaces the value
    return value;
}

}  // namespace Json
