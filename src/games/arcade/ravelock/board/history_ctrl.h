#pragma once

#include "engine/engine.h"
#include "games/arcade/ravelock/rules/protocol.h"

namespace ravelock {

// A past round as a badge: its food, or the shark that won with what it brought.
class HistoryItem : public Component {
 public:
  Ref<Image> MainBoard, MainSymbol;
  std::vector<Ref<Image>> CarryBoard, CarrySymbol;            // two small ones
  std::vector<Ref<Picture>> m_Board, m_FirstBoard, m_Symbol;  // fish, shell, shark; by bet id without the groups

  void SetInfo(Round, int32_t index);
  FIELDS(MainBoard, MainSymbol, sized(CarryBoard, 2), sized(CarrySymbol, 2), sized(m_Board, 3), sized(m_FirstBoard, 3),
         sized(m_Symbol, 11))

 private:
  const Ref<Picture>& symbolOf(uint32_t betId) const { return m_Symbol[betId < kFoods ? betId : betId - 2]; }
};

// The last forty rounds, the newest on the left.
class HistoryCtrl : public Component {
 public:
  Ref<ScrollView> HsScrollView;
  std::vector<Ref<HistoryItem>> HsItemList;

  void GenerateHistory(const std::vector<int32_t>& HsFish, const std::vector<int32_t>& HsShark);
  void UpdateNewHistoryInfo(Round, double delay);
  void SetHistoryActive(bool isActive) { HsScrollView->object().setActive(isActive); }
  FIELDS(HsScrollView, HsItemList)

 private:
  void show();
  std::vector<Round> m_rounds;
};

}  // namespace ravelock
