#pragma once

#include <cstdint>
#include <numeric>
#include <random>
#include <stdexcept>

// Chance as hosts use it. The same seed gives the same numbers everywhere, which the library's distributions don't
// promise.
namespace backend {

using Chance = std::mt19937;

inline int roll(Chance& chance, size_t sides) { return int(chance() % sides); }  // from 0
inline int between(Chance& chance, int least, int most) { return least + roll(chance, most - least + 1); }
inline double fraction(Chance& chance) { return double(chance()) / 4294967296.0; }  // from 0 to below 1
inline bool happens(Chance& chance, double likelihood) { return fraction(chance) < likelihood; }

template <class List>
auto oneOf(Chance& chance, const List& items) {
  return *std::next(std::begin(items), roll(chance, std::size(items)));
}

template <class List>
int weighted(Chance& chance, const List& weights) {  // an index, each as likely as its whole number says
  int at = roll(chance, std::accumulate(std::begin(weights), std::end(weights), 0)), index = 0;
  for (auto weight = std::begin(weights); at >= int(*weight); ++weight, ++index) at -= int(*weight);
  return index;
}

template <class List>
void mix(Chance& chance, List& items) {
  for (size_t left = std::size(items); left > 1; --left) std::swap(items[left - 1], items[roll(chance, left)]);
}

struct NotToBeHad : std::runtime_error {
  NotToBeHad() : runtime_error("the result that was asked for does not come") {}
};

// Draws until a result fits.
template <class Draw, class Fits>
auto drawUntil(Draw draw, Fits fits, int tries = 400000) {
  while (tries-- > 0) {
    if (auto result = draw(); fits(result)) return result;
  }
  throw NotToBeHad();
}

}  // namespace backend
