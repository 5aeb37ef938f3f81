// The reader's answer to the terms. The version that they have agreed to is the record of their consent.
#pragma once

namespace PolicyAgreement {

void Agree();  // to the current version, and closes the popup that asked
void TellThatItIsNeeded();

}  // namespace PolicyAgreement
