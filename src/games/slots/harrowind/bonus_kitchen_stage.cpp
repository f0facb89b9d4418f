/*
 * Plays the oven round, in which each turn sends one covered dish to the server and shows what
 * comes back. takeSpin checks and stores the answer, then reports it, and turn reads the stored
 * copy once its wait is over. game repeats turn until that copy says the round has ended.
 * m_selectList is shared by the steps: cover fills it with the covered dishes, choose takes one
 * out, and an empty list brings a new row.
 */
#include "games/slots/harrowind/bonus_kitchen_stage.h"

#include <algorithm>

#include "games/slots/harrowind/kitchen_disk.h"
#include "games/slots/harrowind/kitchen_oven.h"

REGISTER_COMPONENT(Harrowind::BonusKitchenStage)

namespace Harrowind {

void BonusKitchenStage::takeSpin(const CMD_BonusKitchenSpinAck& ack) {
  // Both checks come before the copy, so a refused answer leaves the previous one in place.
  checkWin(ack.m_itemWin, ack.m_totalWin);
  if (ack.m_resultItem < Define::BONUS3_CHIKEN || ack.m_resultItem > Define::BONUS3_BAD_CHIKEN)
    throw Error("the oven can't make that");
  m_cmdSpinAck = ack;
  Main->answered();
}

// A row that was all open makes way for a new one.
void BonusKitchenStage::cover(const std::vector<int32_t>& items) {
  // An empty list has no 0 in it either, so begin and changeDishes pass one to get a fully covered
  // row, and items.at is not reached then.
  const bool isNew = !std::ranges::count(items, 0);
  m_selectList.clear();
  for (int32_t dish = 0; dish < Define::kDishes; ++dish) {
    const int32_t food = isNew ? 0 : items.at(size_t(dish));
    m_bonus3Disk.at(size_t(dish))->SetFood(food);
    m_bonus3Disk[size_t(dish)]->offer(false);
    if (food == 0) m_selectList.push_back(dish);
  }
}

void BonusKitchenStage::begin(bool isRecovered) {
  m_cmdSpinAck = {.m_totalWin = Main->play.m_iTotalWin};
  m_bonus3OddsTable->Reset(Main->odds().m_bonusKitchenOdds);
  m_bonus3Oven->ReadyWithOpen();
  m_diskPanel->play("Rest");
  cover(isRecovered ? Main->recovery().m_recoverBonusKitchen.m_bonusKitchenItem : std::vector<int32_t>{});
  for (int32_t dish = 0; dish < Define::kDishes; ++dish)
    m_bonus3Disk[size_t(dish)]->clicked.set({this, [this, dish] { m_selected = dish; }});
}

Routine BonusKitchenStage::game(bool) {
  constexpr double kBeforeFirst = 0.2, kBeforeWin = 1.4;
  sounds().PlayBGM("SD_29Bonus");
  co_await seconds(kBeforeFirst);
  do co_await turn();
  while (!m_cmdSpinAck.m_beEnd);
  co_await seconds(kBeforeWin);
  m_bonus3Oven->HideItemWin();
}

// The last dish of a row goes by itself.
Routine BonusKitchenStage::choose() {
  // The choice of the turn before would otherwise end the wait below at once.
  m_selected = -1;
  if (m_selectList.size() == 1) {
    co_await seconds(1);
    m_selected = m_selectList.front();
  } else {
    for (const int32_t dish : m_selectList) m_bonus3Disk[size_t(dish)]->offer(true);
    co_await until({this, [this] { return m_selected >= 0; }});
    for (const Ref<KitchenDisk>& dish : m_bonus3Disk) dish->offer(false);
  }
  std::erase(m_selectList, m_selected);
}

Routine BonusKitchenStage::turn() {
  constexpr double kAfterWin = 2, kAfterLoss = 0.1, kShortestWork = 0.5, kLongestWork = 3;
  m_bonus3Oven->ReadyWithOpen();
  co_await choose();
  const Ref<KitchenDisk> dish = m_bonus3Disk[size_t(m_selected)];
  co_await dish->LidSelectedFlash();
  dish->Hide();
  co_await m_bonus3Oven->PlayClose();
  Main->ask(Protocol::BONUS_KITCHEN_SPIN, Protocol::BONUS_KITCHEN_SPIN, CMD_BonusKitchenSpinReq{uint8_t(m_selected)});
  co_await Main->answer();
  co_await seconds(Random::global().range(float(kShortestWork), float(kLongestWork)));

  const CMD_BonusKitchenSpinAck& ack = m_cmdSpinAck;
  co_await m_bonus3Oven->PlayOpen(ack.m_resultItem, ack.m_itemWin);
  co_await m_bonus3OddsTable->Play(ack.m_resultItem);
  Main->addWin(ack.m_itemWin);
  co_await seconds(ack.m_resultItem == Define::BONUS3_BAD_CHIKEN ? kAfterLoss : kAfterWin);
  Main->settle(Protocol::BONUS_KITCHEN_SETTLE);
  if (ack.m_beEnd) co_return;
  dish->SetFood(ack.m_resultItem);
  m_bonus3Oven->ReadyWithOpen();
  co_await seconds(0.5);
  // This has to come before the next choose, which would wait without end if no dish were on
  // offer.
  if (m_selectList.empty()) co_await changeDishes();
}

Routine BonusKitchenStage::changeDishes() {
  sounds().Play("SD_105Jump");
  co_await played(m_diskPanel, "Away");
  co_await seconds(0.4);
  // The dishes are exchanged between the two motions, while the panel is away.
  cover({});
  sounds().Play("SD_31Select");
  co_await played(m_diskPanel, "Back");
}

}  // namespace Harrowind
