/*
 * Checks a decrypted call against the table of contracts before it runs. Contracts with the same
 * path are alternative forms of one call: its fields must fit one of them, without unknown ones.
 * Then follow the rules on who may call and which call must come before. For the latter, the
 * user's state remembers the fields of earlier calls, so a successful check may change the reader,
 * and the caller has to save them.
 */
#include "core/json/json.h"
#include "sample/server/call_contracts.h"

namespace {

using namespace Sample;

constexpr char kBefore[] = "calls_before";  // key in the user's state: path -> fields of the latest call
// Fields are split at ", " and at their first space, so the separators must stay exactly like
// this.
constexpr std::string_view kCommon =
    "int? last_renew_data_time, text kmop_uid, text install_token, text appli_version, text platform_id, "
    "int retry_count, flag plain_flag, flag integrate_flag, text vid, text old_vid";

struct Kind {
    std::string_view name;
    bool (*fits)(const Json::Value&);
};
constexpr Kind kKinds[] = {
    {"int", [](const Json::Value& value) { return value.is_int64(); }},
    {"text", [](const Json::Value& value) { return value.is_string(); }},
    {"flag", [](const Json::Value& value) { return value.is_bool(); }},
    {"object", [](const Json::Value& value) { return value.is_object(); }},
};

std::vector<std::string_view> Split(std::string_view text, std::string_view mark) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(mark), text.size());
        parts.push_back(text.substr(0, end));
        // Stops at the end if no mark is left: "a, b" gives two parts, and a mark at the very end
        // adds none.
        text.remove_prefix(std::min(end + mark.size(), text.size()));
    }
    return parts;
}

bool Fits(std::string_view type, const Json::Value* value) {
    // The question mark comes off before the brackets: "int[]?" may be missing, null or a list of
    // whole numbers.
    if (type.ends_with('?')) {
        type.remove_suffix(1);
        if (!value || value->is_null()) return true;
    }
    if (!value) return false;
    const bool isList = type.ends_with("[]");
    if (isList) type.remove_suffix(2);
    // Types in contracts must be in kKinds, because the search result is used at once.
    const auto fits = std::ranges::find(kKinds, type, &Kind::name)->fits;
    return isList ? value->is_array() && std::ranges::all_of(value->get_array(), fits) : fits(*value);
}

// Returns what is wrong with the fields, or an empty text if they fit this form of the call.
std::string Misfit(const Json::Object& fields, std::string_view form) {
    std::set<std::string_view> known;
    for (const std::string_view part : {kCommon, form}) {
        for (const std::string_view field : Split(part, ", ")) {
            const std::size_t space = field.find(' ');
            const std::string_view type = field.substr(0, space), name = field.substr(space + 1);
            if (!Fits(type, fields.if_contains(name))) return fmt::format("\"{}\" must be {}", name, type);
            known.insert(name);
        }
    }
    for (const auto& field : fields)
        if (!known.contains(field.key()))
            return fmt::format("unknown field \"{}\"", std::string_view(field.key()));
    return {};
}

// Whether all fields that both calls have are equal, such as the chapter's id.
bool IsAbout(const Json::Object& before, const Json::Object& fields) {
    return std::ranges::all_of(before, [&](const auto& field) {
        const Json::Value* now = fields.if_contains(field.key());
        return !now || Json::TextOf(*now) == Json::TextOf(field.value());
    });
}

Json::Object WithoutCommon(Json::Object fields) {
    // These may differ between two calls that belong together, as retry_count does, and would then
    // make IsAbout fail.
    for (const std::string_view field : Split(kCommon, ", ")) fields.erase(field.substr(field.find(' ') + 1));
    return fields;
}

}  // namespace

bool Sample::IsAllowedWhenDeleted(const std::string& path) {
    const auto terms = std::ranges::find(AllContracts(), path, &CallContract::path);
    return terms != AllContracts().end() && terms->allowedCallers == AllowedCallers::AlsoDeleted;
}

std::string Sample::CheckContract(const std::string& path, const Json::Object& fields, User* reader) {
    std::string misfit;
    const CallContract* its = nullptr;
    for (const CallContract& terms : AllContracts()) {
        if (terms.path != path) continue;
        misfit = Misfit(fields, terms.fields);
        its = &terms;
        // If no form fits, the complaint is about the last one tried.
        if (misfit.empty()) break;
    }
    if (!its || !misfit.empty()) return misfit;
    if (!reader)
        return its->allowedCallers == AllowedCallers::Anybody ? ""
                                                              : "only registered readers may make this call";
    if (!its->previousCall.empty()) {
        const Json::Value* before = StatePart(*reader, kBefore).if_contains(its->previousCall);
        if (!before || !IsAbout(before->as_object(), fields))
            return fmt::format("the app must call {} first, with the same values", its->previousCall);
    }
    // Stored only if some contract names this path as its previous call, and only after all
    // checks, so a call refused here doesn't replace the fields of the last accepted one.
    if (std::ranges::find(AllContracts(), path, &CallContract::previousCall) != AllContracts().end())
        StatePart(*reader, kBefore)[path] = WithoutCommon(fields);
    return {};
}
