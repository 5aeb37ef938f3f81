// The reader's consent to the terms. The device stores the version that they have agreed to.
#pragma once

namespace PolicyAgreement {

void Agree();  // stores consent to the current version, and closes the popup that asks for it
void SayThatConsentIsNeeded();

}  // namespace PolicyAgreement
