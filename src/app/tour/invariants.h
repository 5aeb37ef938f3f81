// Checks what must be true whatever is touched: the reader can continue, isn't sent back to the title screen,
// the header shows the same balances as the server, and pictures aren't empty or distorted.
#pragma once

class Invariants {
public:
    // `balances` returns the points and hearts that the reader has on the server. Without a sample server it
    // is an empty function.
    explicit Invariants(std::function<std::array<int, 2>()> balances) : balances_(std::move(balances)) {}

    // Returns a fault that hasn't disappeared after eight seconds. Empty if there is none.
    std::string FindFault();

private:
    std::string CurrentFault() const;

    std::function<std::array<int, 2>()> balances_;
    bool hasLeftTitleScreen_ = false;
};
