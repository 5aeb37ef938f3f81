// A line of a text that holds nothing but this is half as high as others: a small gap between paragraphs.
#pragma once

inline constexpr char kHalfLine[] = "\v";
