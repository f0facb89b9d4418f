#include "games/table/baccarat/payout.h"

REGISTER_COMPONENT(Baccarat_Payout)

using namespace baccarat;

void Baccarat_Payout::lightAreas() {
  for (int area = 0; area < BetNum_Base; ++area) {
    const bool hasWon = table::entryOf(data().m_vecResult, area) == 1, hasStake = panel->book.bet(area) > 0;
    if (table::entryOf(panel->join->round.m_vecWinAmount, area) >= 1)
      panel->areas[size_t(area)]->SetBetBGTwinkle(true);
    else if (hasWon != hasStake)
      panel->areas[size_t(area)]->SetBetBGBright(hasWon, true);
  }
}

void Baccarat_Payout::RecycleChips() {
  bool isHeard = false;
  for (int area = 0; area < BetNum_Base; ++area) {
    if (panel->book.bet(area) <= 0 || table::entryOf(panel->join->round.m_vecWinAmount, area) != 0) continue;
    const Ref<Object> stack = panel->m_vecBetChips[size_t(area)]->object();
    tween::move(stack, m_TargetRt->pos(), 0.5f).onDone([stack] { stack->setActive(false); });
    if (!std::exchange(isHeard, true)) panel->audio->play(Audio::ChipsMove, Audio::MoreEffects);
  }
}

Routine Baccarat_Payout::GiveWinBets() {
  const bool isTie = winnerOf(data().m_vecDrawingInfo) == BetNum_Tie;
  std::map<size_t, std::vector<PayoutChip>> chips;
  for (int area = 0; area < BetNum_Base; ++area)
    if (table::entryOf(panel->join->round.m_vecWinAmount, area) >= 1)
      chips[size_t(area)] = payoutChips(area, panel->book.bet(area), data().m_vecOddsTable, isTie);
  return GoToDownBarCo(std::move(chips));
}

Routine Baccarat_Payout::GiveWinBetsTest() {
  std::map<size_t, std::vector<PayoutChip>> chips;
  for (int area = 0; area < BetNum_Base; ++area)
    chips[size_t(area)] = payoutChips(area, 500, {95, 100, 800, 1100, 1100, 500, 2500, 54, 150, 100}, false);
  return GoToDownBarCo(std::move(chips));
}

void Baccarat_Payout::GenerateWinChips(Object& group, const std::vector<PayoutChip>& chips) {
  for (size_t place = 0; place < chips.size(); ++place) {
    Object& chip = m_ChipsPrefab->clone(group);
    const size_t column = place / kChipsInColumn, row = place % kChipsInColumn;
    chip.setActive(true);
    chip.setPos(chip.pos() + Vec3{float(column) * m_GenerateOffset.x, float(row) * m_GenerateOffset.y + 7, 0});
    chip.get<Baccarat_BetChips>()->show(chips[place].value, panel->m_ChipsButton->kinds(), chips[place].isLabelled);
  }
}

Routine Baccarat_Payout::GoToDownBarCo(std::map<size_t, std::vector<PayoutChip>> byArea) {
  clear();
  for (const auto& [area, chips] : byArea) {
    Object& group = m_MoveRootGobj->clone(m_MoveRootGobj->parent());
    GenerateWinChips(group, chips);
    tween::move(group, panel->m_vecBetChips[area]->object().pos(), 1);
    m_MoveRootList[area] = group;
  }
  co_await seconds(1);
  for (const auto& [area, group] : m_MoveRootList)
    for (const auto& leaving : {group, Ref<Object>(panel->m_vecBetChips[area]->object())})
      tween::move(leaving, {0, -250, 0}, 1);
  if (!byArea.empty()) panel->audio->play(Audio::ChipsMove, Audio::MoreEffects);
  co_await seconds(1);
  for (const auto& [area, group] : m_MoveRootList) panel->m_vecBetChips[area]->object().setActive(false);
  clear();
}

void Baccarat_Payout::clear() {
  for (const auto& [area, group] : std::exchange(m_MoveRootList, {})) group->destroy();
}
