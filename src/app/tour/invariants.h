// Checks what must be true whatever is touched: the reader can continue, isn't sent back to the title screen,
// the header shows the same balances as the server, and pictures aren't empty or distorted.
#pragma once

class Invariants {
public:
    // `balances` returns the points and hearts that the reader has on the server. It is empty without a
    // sample server.
    explicit Invariants(std::function<std::array<int, 2>()> balances) : balances_(std::move(balances)) {}

    // Returns the first check that still fails after some seconds. Empty if all succeed.
    std::string FindBroken();

private:
    std::string Check() const;

    std::function<std::array<int, 2>()> balances_;
    bool hasBegun_ = false;  // the reader has left the title screen
};
