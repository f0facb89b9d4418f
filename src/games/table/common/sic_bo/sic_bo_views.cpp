/*
 * Fills the prefab labels, pictures and bars of a sic bo table from a throw, the statistics or the
 * board. The views keep no game state: each call writes what it is given over what was there.
 * Arrays indexed by Roll::Kind run small, triple, big. OddsTable and LimitsPage read the board, so
 * SicBoBoard::SetOdds() must have run before them.
 */
#include "games/table/common/sic_bo/sic_bo_views.h"

#include "app/text/localization_system.h"
#include "games/table/common/rules/card_records.h"

REGISTER_COMPONENT(table::ThrowView)
REGISTER_COMPONENT(table::HistoryInfo)
REGISTER_COMPONENT(table::StatisticsView)
REGISTER_COMPONENT(table::OddsTable)
REGISTER_COMPONENT(table::LimitsPage)

namespace table {
namespace {

void write(const Ref<Object>& row, std::string_view label, std::string words) {
  row->find(label)->get<Label>()->text = std::move(words);
}

void showGroups(const std::vector<Ref<Object>>& places, const std::vector<int32_t>& groups) {
  for (size_t i = 0; i < places.size(); ++i) {
    // The list is flat, a sum and then its count, so place i needs entry 2i + 1. Four numbers fill
    // two places and the others are hidden.
    const bool isThere = 2 * i + 1 < groups.size();
    places[i]->setActive(isThere);
    if (isThere)
      write(places[i], "Sum", text::number(groups[2 * i])), write(places[i], "Times", text::number(groups[2 * i + 1]));
  }
}

}  // namespace

void ThrowView::show(int diceNum) {
  // Anything that is not a throw leaves the last picture standing; past this point each face is a
  // valid index after subtracting 1.
  if (!isThrow(diceNum)) return;
  const Roll roll(sortedThrow(diceNum));
  for (size_t i = 0; i < dice.size(); ++i) dice[i]->picture = faces.at(size_t(roll.faces[i] - 1));
  sum->text = text::number(roll.sum());
  showKind(roll.kind());
}

void ThrowView::showKind(Roll::Kind kind) {
  word->text = LocalizationSystem::GetLocalizedValue(
      std::array{"id_dice_small_sign", "id_dice_triple_sign", "id_dice_big_sign"}.at(kind));
  sum->color = word->color = colors.at(kind);
  if (tintsDice)
    for (const auto& die : dice) die->color = word->color;
}

void HistoryInfo::ChangeInfo(int result) {
  const Roll roll(result);
  // A sum of 9 is written as 0 and 9. There are five figures, so m_HistoryNum may hold five labels
  // at most.
  const int figures[] = {roll.faces[0], roll.faces[1], roll.faces[2], roll.sum() / 10, roll.sum() % 10};
  for (size_t i = 0; const auto& label : m_HistoryNum) {
    label->text = text::number(figures[i++]);
    if (roll.kind() != Roll::Impossible) label->color = colors.at(roll.kind());
  }
  // One mark at most stays on; the others are put out, as the row may have shown another throw
  // before.
  for (size_t kind = 0; kind < marks.size(); ++kind) marks[kind]->setActive(kind == roll.kind());
}

void StatisticsView::show(const SicBoStatistics& past) {
  showGroups(m_vecHotNumber, past.m_vecHotNumber);
  showGroups(m_vecColdNumber, past.m_vecColdNumber);
  int32_t before = 0;
  for (int kind = 0; kind < int(rates.size()); ++kind) {
    const int32_t share = entryOf(past.m_vecRollCount, kind);
    rates[size_t(kind)]->text = text::number(share) + "%";
    // Needed above all for Big, whose bar is full even when its share is 0.
    bars[size_t(kind)]->object().setActive(share != 0);
    // The bars overlap, so each is filled up to the end of its own share: 48, 3 and 49 per cent
    // give 0.48, 0.51 and 1. Big is set to 1 outright because the shares are cut to whole numbers
    // and may add up to less than 100, as 33, 33 and 33 do.
    bars[size_t(kind)]->fill = kind == Roll::Big ? 1 : float(before += share) / 100;
  }
}

void OddsTable::SetOdds(const SicBoBoard& board) {
  // Each label needs an entry in m_id, and that entry must be an area of the board; otherwise at()
  // throws.
  for (size_t i = 0; i < m_Odds.size(); ++i) m_Odds[i]->text = board.oddsText(size_t(m_id.at(i)));
}

static std::string nameOf(const SicBoSpot& spot) {
  // In the order of SicBoSpot::Kind, which is the index. The numbers follow the translated word: a
  // pair of 2 and 5 ends in " 2-5", while Big has a = 0 and gets none.
  constexpr const char* kKeys[] = {"rule_big", "rule_small",  "dice_single", "dice_match",
                                   "dice_sum", "dice_double", "dice_triple", "rule_any_triple"};
  return LocalizationSystem::GetLocalizedValue(std::string("id_") + kKeys[spot.kind]) +
         (spot.a ? " " + std::to_string(spot.a) : "") + (spot.b ? "-" + std::to_string(spot.b) : "");
}

void LimitsPage::SetBetLimit(const SicBoBoard& board) {
  const betting::BetLimits& limits = board.book.limits;
  const auto fill = [&](size_t row, std::string name, std::string odds, int64_t least, int64_t most) {
    // at() checks the row once, so the writes after it can index directly.
    write(rows.at(row), "name", std::move(name));
    write(rows[row], "odds", std::move(odds));
    write(rows[row], "min bet", text::number(least));
    write(rows[row], "max bet", text::number(most));
  };
  for (size_t id = 0; id < board.spots.size(); ++id) {
    std::string odds;
    // A single face lists its pay for one, two and three dice: odds of 1 give "1:1 1:2 1:12". The
    // others stop after the first step, where the factor is 1.
    for (size_t dice = 1; dice <= (board.spots[id].kind == SicBoSpot::Single ? 3 : 1); ++dice)
      odds += (dice > 1 ? " 1:" : "1:") + text::number(int64_t(board.odds[id]) * SicBoSpot::kSingleTimes[dice]);
    fill(id, nameOf(board.spots[id]), odds, limits.minOf(int(id)), limits.maxOf(int(id)));
  }
  // The total comes after the last area, so fifty spots need 51 rows.
  fill(board.spots.size(), LocalizationSystem::GetLocalizedValue("id_rule_total_bet"), "", limits.m_iMinTotalBet,
       limits.m_iMaxTotalBet);
}

}  // namespace table
