#include "games/arcade/ravelock/board/history_ctrl.h"

#include <algorithm>

REGISTER_COMPONENT(ravelock::HistoryItem)
REGISTER_COMPONENT(ravelock::HistoryCtrl)

namespace ravelock {
namespace {

constexpr float kStep = 66, kFirst = -20;
float placeOf(int32_t index) { return index == 0 ? kFirst : kStep * float(index); }

}  // namespace

void HistoryItem::SetInfo(Round round, int32_t index) {
  const auto food = uint32_t(std::clamp(round.food, 0, kFoods - 1)), shark = uint32_t(std::clamp(round.shark, 0, 5));
  const size_t kind = food < kFishes ? 0 : 1;
  const auto& boards = index == 0 ? m_FirstBoard : m_Board;
  MainBoard->picture = boards[shark ? 2 : kind];
  MainBoard->nativeSize();
  MainSymbol->picture = symbolOf(shark ? itemOf(shark) : food);
  const auto carry = [this](size_t i, bool isShown, const Ref<Picture>& board, const Ref<Picture>& symbol) {
    CarryBoard[i]->object().setActive(isShown);
    CarryBoard[i]->picture = board;
    CarrySymbol[i]->picture = symbol;
  };
  carry(0, shark != 0, m_Board[kind], symbolOf(food));
  carry(1, isPlus(shark), m_Board[2], symbolOf(BET_ID_SHARK_SILVER));
}

void HistoryCtrl::GenerateHistory(const std::vector<int32_t>& HsFish, const std::vector<int32_t>& HsShark) {
  m_rounds.clear();
  if (HsFish.size() == HsShark.size())
    for (size_t i = 0; i < HsFish.size(); ++i) m_rounds.push_back({HsFish[i], HsShark[i]});
  else
    log::write(log::Warning, "History Shark And Fish Count Doesn't Match!");
  show();
}

void HistoryCtrl::show() {
  if (m_rounds.size() > HsItemList.size()) m_rounds.resize(HsItemList.size());
  for (size_t i = 0; i < HsItemList.size(); ++i) {
    HsItemList[i]->object().setActive(i < m_rounds.size());
    if (i < m_rounds.size()) HsItemList[i]->SetInfo(m_rounds[i], int32_t(i));
    HsItemList[i]->object().setPos({placeOf(int32_t(i)), 0});
  }
}

void HistoryCtrl::UpdateNewHistoryInfo(Round round, double delay) {
  invoke({this,
          [this, round] {
    constexpr int32_t kSeen = 11;
    constexpr float kSecs = 0.5f, kLift = 100;
    m_rounds.insert(m_rounds.begin(), round);
    show();
    HsScrollView->place = {0, 1};
    for (int32_t i = 0; i < std::min(kSeen, int32_t(m_rounds.size())); ++i) {
      Object& item = HsItemList[size_t(i)]->object();
      const Vec3 to{placeOf(i), 0};
      item.setPos(i == 0 ? Vec3{to.x, kLift} : Vec3{placeOf(i - 1), 0});
      tween::move(item, to, kSecs);
    }
  }},
         delay);
}

}  // namespace ravelock
