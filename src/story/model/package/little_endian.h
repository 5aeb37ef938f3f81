// Reads and writes the lengths in packages: signed 32-bit integers, lowest byte first.
#pragma once

namespace ScriptEngine {

inline constexpr std::size_t LENGTH_SIZE = 4;
inline constexpr std::size_t LARGEST_LENGTH = std::numeric_limits<std::int32_t>::max();

// Returns none if bytes are missing or the length is negative.
inline std::optional<std::size_t> ParseLength(std::string_view bytes) {
    if (bytes.size() < LENGTH_SIZE) return std::nullopt;
    std::size_t length = 0;
    for (std::size_t index = LENGTH_SIZE; index-- > 0;)
        length = length << 8 | static_cast<std::uint8_t>(bytes[index]);
    return length <= LARGEST_LENGTH ? std::optional(length) : std::nullopt;
}

inline std::string FormatLength(std::size_t length) {
    std::string bytes;
    for (std::size_t index = 0; index < LENGTH_SIZE; ++index)
        bytes += static_cast<char>(length >> 8 * index & 0xFF);
    return bytes;
}

}  // namespace ScriptEngine
