#pragma once
#include <algorithm>
#include <random>

// Where the app's luck comes from. It differs from start to start, unless a test gives it a seed.
class Chance {
public:
    static void Seed(unsigned seed) { Dice().seed(seed); }
    static int Below(int limit) { return std::uniform_int_distribution(0, limit - 1)(Dice()); }
    template <class List> static List Shuffled(List items) {
        std::shuffle(items.begin(), items.end(), Dice());
        return items;
    }

private:
    static std::mt19937& Dice() {
        static std::mt19937 dice{std::random_device()()};
        return dice;
    }
};
