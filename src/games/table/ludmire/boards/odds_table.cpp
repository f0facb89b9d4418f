#include "games/table/ludmire/boards/odds_table.h"

#include <algorithm>
#include <cmath>

#include "app/text/localization_system.h"
#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::OddsTable)

namespace ludmire {
namespace {

constexpr Color kYellow{1, 0.92f, 0.016f, 1}, kCyan{0, 1, 0.913f, 1}, kWhite{1, 1, 1, 1};

struct Row {
  const char* title;
  Color color;
  float bar;  // how far down the table shows it
};
constexpr Row kRows[]{
    {"id_rule_five_bars", kYellow, 0},    {"id_rule_royal_flush_2", kCyan, 0},    {"id_ludmire_5_kind", kWhite, 0},
    {"id_rule_straight_flush", kCyan, 0}, {"id_ludmire_4_kind", kYellow, 0},      {"id_rule_full_house", kCyan, 0.527f},
    {"id_rule_flush", kWhite, 0.694f},    {"id_rule_straight", kCyan, 1},         {"id_ludmire_3_kind", kWhite, 1},
    {"id_rule_two_pairs", kCyan, 1},      {"id_ludmire_seven_better", kYellow, 1}};
constexpr float kLowest = 0.96854f;  // the last row then stands on the edge

}  // namespace

void OddsTable::onStart() {
  for (size_t row = 0; row < kPrizes; ++row) {
    m_titles[row]->text = LocalizationSystem::GetLocalizedValue(kRows[row].title);
    m_titles[row]->color = m_values[row]->color = kRows[row].color;
  }
}

void OddsTable::onUpdate() {
  if (!app->beGamePlaying) showValues();
  flashFiveBars();
  for (size_t row = 0; row < kPrizes; ++row) m_bgs[row]->color = OddsTableBg[row % OddsTableBg.size()];
  if (m_flashPrizeIndex < 0) return;
  m_blink += Clock::dt();
  if (m_isSteady || int(m_blink / OddsTableFlashPrizeTime) % 2 == 0)
    m_bgs[size_t(m_flashPrizeIndex)]->color = OddsTableBgFlash;
}

void OddsTable::showValues() {
  const int32_t bet = app->bet();
  const auto& odds = bet < int64_t(app->table.mOddsGate) ? app->table.mOddsTable1 : app->table.mOddsTable2;
  for (size_t prize = 0; prize < std::min<size_t>(odds.size(), kPrizes); ++prize)
    m_values[kPrizes - 1 - prize]->text = text::number(odds[prize] * (bet < 1 ? 1 : app->inMoney(bet)));
}

void OddsTable::flashFiveBars() {
  const bool isOn = app->table.mOddsGate > 0 && app->bet() >= int64_t(app->table.mOddsGate);
  Color color = kRows[0].color;
  if (!isOn) {
    m_fiveBars = -1;
  } else if (m_fiveBars < 0) {
    m_fiveBars = 0;
    sounds::play("SD_odds2_open");
    scrollTo(0);
  } else {  // to the last colour, and back
    m_fiveBars += Clock::dt();
    const float steps = float(flashFiveBarColors.size() - 1), way = std::fmod(m_fiveBars / flashFiveBarTime, 2 * steps);
    const float at = way > steps ? 2 * steps - way : way;
    const size_t from = std::min(size_t(at), flashFiveBarColors.size() - 2);
    const Color &a = flashFiveBarColors[from], &b = flashFiveBarColors[from + 1];
    const float share = at - float(from);
    color = {lerp(a.r, b.r, share), lerp(a.g, b.g, share), lerp(a.b, b.b, share), 1};
  }
  m_titles[0]->color = m_values[0]->color = color;
}

// --- the player's hand

void OddsTable::showPrize(CARD_TYPE type) {
  m_flashPrizeIndex = type == CT_NONE ? -1 : kPrizes - type;
  m_blink = 0;
  m_isSteady = false;
  if (type != CT_NONE) scrollTo(m_flashPrizeIndex);
}

void OddsTable::ScoreCountdown(float secs) {
  if (m_flashPrizeIndex < 1) return;  // that of the five bars stays
  const Ref<Label> value = m_values[size_t(m_flashPrizeIndex)];
  double from = 0;
  text::parse(value->text, from);
  tween::value(this, 1, 0, secs,
               {this, [value, from](float share) { value->text = text::number(int64_t(from * share)); }});
}

// --- scrolling

void OddsTable::DoFirstScroll() {
  place(kLowest);
  scrollTo(0);
}

void OddsTable::scrollTo(int row) {
  m_scrollJob.stop();
  m_scrollJob = start(scroll(std::min(kRows[row].bar, kLowest)));
}

Routine OddsTable::scroll(float to) {
  const float from = 1 - m_scrollView->place.y;
  m_scrollView->stop();
  m_scrollView->touchable = false;
  co_await tween::value(this, from, to, std::abs(to - from) / scrollbarMove, {this, &OddsTable::place})
      .ease(Ease::Linear);
  m_scrollView->touchable = true;
}

}  // namespace ludmire
