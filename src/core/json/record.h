// Reads records from the server's JSON. A record is a struct with one line for each field:
//
//     struct CouponDto : Json::Record {
//         int itemId = Needed("m_get_item_id");               // the key must exist
//         std::string name = Needed("name");                  // null becomes an empty text
//         int couponType = Optional("coupon_type");           // 0 if the key is missing
//         int playMode = Optional("play_mode").Or(1);         // 1 if the key is missing
//         std::vector<ItemDto> items = Nullable("items");     // empty if missing or null
//         std::optional<BonusDto> bonus = Nullable("bonus");  // nothing if missing or null
//         std::string price = Needed("price", AsText);        // with a rule, see Rule
//     };
//
// By default, a number field accepts a number, a text of digits, true (1), false and null (0). Integer fields
// round fractions, halves to the even number. A text field accepts a text or null, a flag only true or false.
// `CouponDto{}` creates a blank record: every number is 0, every text empty. But a plain member, such as
// `BonusDto bonus;`, reads its fields from the JSON object of the record around it.
//
// A Reader reads the members of one object one by one:
//
//     Json::Reader reply(data, "bookshelf");
//     reply.Optional("story_list").Into(stories);  // unchanged if missing
//
// A list leaves out elements that don't fit. Any other value that doesn't fit ends the reading, at any depth:
// fields that were read before keep their values, later ones aren't changed. The error is logged, unless the
// caller gets it with Error() and reports it.
//
// If an object is expected, an empty list counts as an object without members, and as nothing for an optional
// record.
#pragma once

#include "core/json/json.h"
#include "platform/log.h"

namespace Json {

// Changes which values a field accepts.
enum class Rule {
    Usual = 0,          // as described at the top of this file
    AsText = 1,         // a text may be sent as a number; other types count as null
    AsFlag = 2,         // a flag may also be sent as a number (false if 0), null or a text
    NotNull = 4,        // null isn't accepted
    IfFits = 8,         // a value that isn't a list (for a record: an object) counts as missing
    OrBlank = 16,       // anything but an object gives an empty record (or Object)
    ObjectAsList = 32,  // the list is sent as an object; its keys are the records' keys
    AllOrNothing = 64,  // one element that doesn't fit rejects the whole list
    AtLeastOne = 128,   // rejects a list if none of its elements fits
    OnlyObjects = 256,  // ignores elements that aren't objects
};
constexpr Rule operator|(Rule a, Rule b) {
    return static_cast<Rule>(static_cast<int>(a) | static_cast<int>(b));
}

template <bool kNullable>
class Field;

class Reader {
public:
    // Anything but an object counts as empty. `name` appears in errors, and must outlive the reader.
    Reader(const Value& from, std::string_view name) : from_(MembersOf(from)), name_(name) {}
    // Reads an object within the parent's object. An error in it stops both readers.
    Reader(const Object* from, std::string_view name, std::string_view ownKey, Reader& parent)
        : from_(from), name_(name), keyInParent_(ownKey), error_(parent.error_) {}
    Reader(const Reader&) = delete;
    Reader& operator=(const Reader&) = delete;
    ~Reader() {
        if (!ownError_.empty() && !isReported_) Log::Error("{}", ownError_);
    }

    Field<false> Needed(std::string_view key, Rule rule = Rule::Usual);
    Field<false> Optional(std::string_view key, Rule rule = Rule::Usual);
    Field<true> Nullable(std::string_view key, Rule rule = Rule::Usual);

    // Returns a reader for the object under `key`. It tests false if there is none.
    Reader ReaderFor(std::string_view key, Rule rule = Rule::Usual);
    explicit operator bool() const { return from_ != nullptr; }

    bool Has(std::string_view key) { return Find(key) != nullptr; }
    std::string_view KeyInParent() const { return keyInParent_; }  // "bonus" in {"bonus": {...}}
    void SetError(std::string_view key, std::string_view what);    // sets Error() unless there is one already
    bool Ok() const { return error_->empty(); }
    // The first error, such as `MTitleDto: "name" is missing`. Never contains values, because they may be
    // personal data.
    const std::string& Error() const {
        isReported_ = true;
        return *error_;
    }
    // Returns the error and clears it, so that the reading can continue.
    std::string TakeError() { return std::exchange(*error_, {}); }
    void DisableLog() { isReported_ = true; }

private:
    const Value* Find(std::string_view key);

    const Object* from_;
    std::string_view name_;
    std::string_view keyInParent_;
    std::size_t nextIndex_ = 0;  // index at which the next member is expected, to find it without a search
    std::string ownError_;
    std::string* error_ = &ownError_;  // shared with the readers of objects within this object
    mutable bool isReported_ = false;
};

// Base class of all records. Their field initialisers read from the current Reader.
class Record {
public:
    // While a ScopedReader exists, new records are read from `reader`. If `reader` is null, new records are
    // blank.
    class ScopedReader {
    public:
        explicit ScopedReader(Reader* reader) : previousReader_(std::exchange(current_, reader)) {}
        ~ScopedReader() { current_ = previousReader_; }
        ScopedReader(const ScopedReader&) = delete;
        ScopedReader& operator=(const ScopedReader&) = delete;

    private:
        Reader* previousReader_;
    };

protected:
    using enum Rule;
    static Field<false> Needed(std::string_view key, Rule rule = Usual);
    static Field<false> Optional(std::string_view key, Rule rule = Usual);
    static Field<true> Nullable(std::string_view key, Rule rule = Usual);
    // The record's key, if the server sends the list as an object.
    static std::string KeyInParent() { return std::string(current_ ? current_->KeyInParent() : ""); }

private:
    static inline constinit thread_local Reader* current_ = nullptr;
};

}  // namespace Json

#include "core/json/field.h"
