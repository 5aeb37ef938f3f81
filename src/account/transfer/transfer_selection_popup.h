// The ways to another device: bring an account here, or link this one to the passport service first.
#pragma once

#include "platform/ui/ui.h"

class TrasferSelectionPopup : public Component {
public:
    void OnTransferButton();
    void OnTesseraButton();

protected:
    void OnCreate() override;

private:
    Task<> LinkToTessera();
};
