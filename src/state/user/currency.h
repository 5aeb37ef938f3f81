// An amount of what the reader pays with.
#pragma once

struct Currency {
    int points = 0;
    int hearts = 0;

    Currency& operator+=(Currency more) {
        points += more.points;
        hearts += more.hearts;
        return *this;
    }
    Currency operator-() const { return {-points, -hearts}; }
};
