#pragma once
#include <algorithm>
#include <random>
#include <span>

// Where all of the app's luck comes from. It differs from start to start, unless a test gives it a seed.
class Chance {
public:
    static void Seed(unsigned seed) { Dice().seed(seed); }
    static int Below(int limit) { return std::uniform_int_distribution(0, limit - 1)(Dice()); }
    // One of them, in proportion to its weight. There is one above 0, and none below.
    static int ByWeight(std::span<const int> weights) {
        return std::discrete_distribution<int>(weights.begin(), weights.end())(Dice());
    }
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
