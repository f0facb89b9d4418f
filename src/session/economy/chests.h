/*
 * Keeps an ordered list of chests in a vector and finds them by a linear search for their index.
 * Adding replaces a chest with the same index, which keeps the indexes unique.
 */
#pragma once

#include "session/economy/chest_records.h"

namespace Va2::User::TreasureChest {

// The chests of one of the TreasureChestModel's areas, in their order, each index once.
class Chests {
 public:
  const std::vector<TreasureChest>& Get() const { return m_chestsArray; }
  // The pointer is good until the next chest is added or removed, as the vector may move its
  // elements.
  TreasureChest* GetChest(uint32_t index) {
    const auto found = std::ranges::find(m_chestsArray, index, &TreasureChest::index);
    return found == m_chestsArray.end() ? nullptr : &*found;
  }
  bool IsExist(uint32_t index) const { return std::ranges::count(m_chestsArray, index, &TreasureChest::index); }

  bool AddOrUpdateChest(const TreasureChest& chest) {  // true: it is new here
    TreasureChest* known = GetChest(chest.index);
    (known ? *known : m_chestsArray.emplace_back()) = chest;
    return !known;
  }
  // A known chest moves to the front instead of appearing twice.
  void UnshiftChest(const TreasureChest& chest) {
    RemoveChest(chest.index);
    m_chestsArray.insert(m_chestsArray.begin(), chest);
  }
  std::optional<TreasureChest> RemoveChest(uint32_t index) {
    const TreasureChest* known = GetChest(index);
    if (!known) return {};
    TreasureChest chest = *known;
    m_chestsArray.erase(m_chestsArray.begin() + (known - m_chestsArray.data()));
    return chest;
  }

 private:
  std::vector<TreasureChest> m_chestsArray;
};

}  // namespace Va2::User::TreasureChest
