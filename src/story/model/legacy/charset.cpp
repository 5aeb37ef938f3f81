#include "story/model/legacy/charset.h"

#include <iconv.h>

#include "story/model/utf.h"

namespace ScriptEngine::Legacy {
namespace {

// The Windows variant of Shift-JIS. It has an ASCII tilde and backslash, and characters that the standard
// lacks.
constexpr const char* SHIFT_JIS = "CP932";
constexpr const char* UTF8 = "UTF-8";

class Converter {
public:
    Converter(const char* to, const char* from) : handle_(iconv_open(to, from)) {}
    ~Converter() {
        if (handle_ != NONE) iconv_close(handle_);
    }
    Converter(const Converter&) = delete;
    Converter& operator=(const Converter&) = delete;

    // Converts as much of `input` as possible, and removes that part from it.
    std::string Convert(std::string_view& input) {
        std::string output(input.size() * LONGEST_LETTER, '\0');
        char* from = const_cast<char*>(input.data());  // iconv doesn't change its input
        char* to = output.data();
        std::size_t left = input.size();
        std::size_t room = output.size();
        if (handle_ != NONE) iconv(handle_, &from, &left, &to, &room);
        input = input.substr(input.size() - left);
        output.resize(output.size() - room);
        return output;
    }

private:
    static constexpr std::size_t LONGEST_LETTER = 3;  // most bytes of output for one byte of input
    static inline const iconv_t NONE = reinterpret_cast<iconv_t>(-1);

    iconv_t handle_;
};

}  // namespace

std::string ToUtf8(std::string_view bytes, Charset charset) {
    if (charset == Charset::Utf8) return ValidUtf8(bytes);
    Converter converter(UTF8, SHIFT_JIS);
    std::string text = converter.Convert(bytes);
    while (!bytes.empty()) {
        bytes.remove_prefix(1);
        text += "\uFFFD";
        text += converter.Convert(bytes);
    }
    return text;
}

std::optional<std::string> FromUtf8(std::string_view text, Charset charset) {
    if (charset == Charset::Utf8) return std::string(text);
    std::string bytes = Converter(SHIFT_JIS, UTF8).Convert(text);
    return text.empty() ? std::optional(std::move(bytes)) : std::nullopt;
}

}  // namespace ScriptEngine::Legacy
