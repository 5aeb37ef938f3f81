// What others may open of the reader's account.
#pragma once

namespace Account {

void ShowTransfer();   // the ways to another device, and back from one
void ShowAddresses();  // what is sent to the reader by post, and where to

}  // namespace Account
