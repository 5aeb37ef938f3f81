// An amount of points and hearts, with which the reader pays.
#pragma once

struct CurrencyAmount {
    int points = 0;
    int hearts = 0;

    CurrencyAmount& operator+=(CurrencyAmount more) {
        points += more.points;
        hearts += more.hearts;
        return *this;
    }
    CurrencyAmount operator-() const { return {-points, -hearts}; }
};
