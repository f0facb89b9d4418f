/*
 * Takes dice numbers apart into faces and puts them together again, checks and sorts them, and
 * sorts a roll of three into small, big or triple. So 352 becomes {3, 5, 2}, and its sorted form
 * is 235.
 */
#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <vector>

// Dice as the servers name them: one decimal number with a digit for each die, the first die first.
namespace table {

inline std::vector<int> facesOf(int dice) {
  std::vector<int> faces;
  // Digits come off from the right and go in at the front, which keeps the first die first. Zero
  // or less gives no faces.
  for (; dice > 0; dice /= 10) faces.insert(faces.begin(), dice % 10);
  return faces;
}

inline int numberOf(const std::vector<int>& faces) {
  int dice = 0;
  for (const int face : faces) dice = dice * 10 + face;
  return dice;
}

inline bool isThrow(int dice, size_t count = 3) {
  const std::vector<int> faces = facesOf(dice);
  return faces.size() == count && std::ranges::all_of(faces, [](int face) { return face >= 1 && face <= 6; });
}

inline int sortedThrow(int dice) {
  std::vector<int> faces = facesOf(dice);
  std::ranges::sort(faces);
  return numberOf(faces);
}

// Three dice.
struct Roll {
  enum Kind { Small, Triple, Big, Impossible };
  explicit Roll(int dice) : faces{dice / 100, dice % 100 / 10, dice % 10} {}

  int sum() const { return faces[0] + faces[1] + faces[2]; }
  int count(int face) const { return int(std::ranges::count(faces, face)); }
  Kind kind() const {
    // Triples are tested before the sum, so 111 with 3 and 666 with 18 do not end as impossible.
    if (count(faces[0]) == 3) return Triple;
    return sum() < 4 || sum() > 17 ? Impossible : sum() <= 10 ? Small : Big;
  }
  std::array<int, 3> faces;
};

}  // namespace table
