// The link service, which knows this device across the maker's apps. An id that it doesn't have is empty.
#pragma once

namespace Tacet::TcQLinkUtility {

void Start();  // once the reader is registered and has agreed to the terms

std::string GetVID();
std::string GetAdID();

}  // namespace Tacet::TcQLinkUtility
