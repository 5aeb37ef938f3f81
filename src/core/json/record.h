// Reads records from what the server sends. A record is a table, one line a field:
//
//     struct CouponDto : Json::Record {
//         int itemId = Needed("m_get_item_id");               // the key must be there
//         std::string name = Needed("name");                  // null reads as empty text
//         int couponType = Optional("coupon_type");           // the key may be missing: 0
//         int playMode = Optional("play_mode").Or(1);         // ... or a value of its own
//         std::vector<ItemDto> items = Nullable("items");     // missing or null: empty
//         std::optional<BonusDto> bonus = Nullable("bonus");  // ... or none
//         std::string price = Needed("price", AsText);        // a rule of its own, see Rule
//     };
//
// Usually a number comes as a number (a fraction is rounded, halves to the even one), a text of digits, true,
// false or null (1, 0, 0); a text as text or null; a flag as true or false. Made by hand, `CouponDto{}` has
// nothing in it: every number 0, every text empty.
//
// A Reader takes the members of one object in turn:
//
//     Json::Reader reply(data, "bookshelf");
//     reply.Optional("story_list").Into(stories);  // missing: stays as it is
//
// A list leaves out the elements that don't fit. Any other value that doesn't ends the reading, however deep
// it stands: what was read before stays, and nothing after it is touched. The log then says so, unless
// somebody has asked for the Error() and tells it in their own words.
//
// Where an object is expected, an empty list is one without members, and an optional record is none.
#pragma once

#include "core/json/json.h"
#include "platform/log.h"

namespace Json {

// Changes which values a field accepts.
enum class Rule {
    Usual = 0,
    AsText = 1,         // a text may come as a number, too, and what is neither counts as null
    AsFlag = 2,         // a flag may come as a number (not 0 is true), null or a text, too
    NotNull = 4,        // null doesn't fit
    IfFits = 8,         // anything but a list (for a record: an object) counts as missing
    OrBlank = 16,       // anything but an object gives an empty record (or Object)
    Members = 32,       // the list is sent as an object; OwnKey() is each record's key
    AllOrNothing = 64,  // one element that doesn't fit rejects the whole list
    AtLeastOne = 128,   // rejects a list if none of its elements fits
    Objects = 256,      // ignores elements that aren't objects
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
    // For an object inside the parent's: an error in it stops both.
    Reader(const Object* from, std::string_view name, std::string_view ownKey, Reader& parent)
        : from_(from), name_(name), ownKey_(ownKey), error_(parent.error_) {}
    Reader(const Reader&) = delete;
    Reader& operator=(const Reader&) = delete;
    ~Reader() {
        if (!ownError_.empty() && !isTold_) Log::Error("{}", ownError_);
    }

    Field<false> Needed(std::string_view key, Rule rule = Rule::Usual);
    Field<false> Optional(std::string_view key, Rule rule = Rule::Usual);
    Field<true> Nullable(std::string_view key, Rule rule = Rule::Usual);

    // The object under `key`. False when it is missing or null.
    Reader In(std::string_view key, Rule rule = Rule::Usual);
    explicit operator bool() const { return from_ != nullptr; }

    bool Has(std::string_view key) { return Find(key) != nullptr; }
    std::string_view OwnKey() const { return ownKey_; }
    void Fail(std::string_view key, std::string_view what);
    bool Ok() const { return error_->empty(); }
    // `MTitleDto: "name" is missing`: never a value, for it may be personal.
    const std::string& Error() const {
        isTold_ = true;
        return *error_;
    }
    std::string Forgive() { return std::exchange(*error_, {}); }  // clears the error
    void KeepQuiet() { isTold_ = true; }                          // errors aren't logged

private:
    const Value* Find(std::string_view key);

    const Object* from_;
    std::string_view name_;
    std::string_view ownKey_;
    std::size_t next_ = 0;  // members mostly come in the order in which they are read
    std::string ownError_;
    std::string* error_ = &ownError_;
    mutable bool isTold_ = false;
};

// The base of all records. Their field initialisers read from the current Reader.
class Record {
public:
    // Records made while it lives read from `reader`; without one they are blank.
    class Source {
    public:
        explicit Source(Reader* reader) : before_(std::exchange(current_, reader)) {}
        ~Source() { current_ = before_; }
        Source(const Source&) = delete;
        Source& operator=(const Source&) = delete;

    private:
        Reader* before_;
    };

protected:
    using enum Rule;
    static Field<false> Needed(std::string_view key, Rule rule = Usual);
    static Field<false> Optional(std::string_view key, Rule rule = Usual);
    static Field<true> Nullable(std::string_view key, Rule rule = Usual);
    static std::string OwnKey() { return std::string(current_ ? current_->OwnKey() : ""); }

private:
    static inline constinit thread_local Reader* current_ = nullptr;
};

}  // namespace Json

#include "core/json/field.h"
