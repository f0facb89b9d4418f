#include "games/slots/fennow_plus/jackpots.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/fennow_plus/counting.h"
#include "games/slots/fennow_plus/rules/patterns.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::JPBoard)
REGISTER_COMPONENT(FennowPlus::Jackpots)

constexpr double kStep = 0.041;  // seconds between two steps of a board

static std::vector<kit::RollingValue> rollings() {
  return {
      kit::RollingValue({{2, .0075},
                         {5, .015},
                         {10, .025},
                         {20, .0325},
                         {40, .05},
                         {50, .05575},
                         {150, .125},
                         {250, .3},
                         {1000, 11}}),
      kit::RollingValue({{2, .015},
                         {5, .03},
                         {10, .05},
                         {20, .065},
                         {30, .08},
                         {40, .1},
                         {50, .115},
                         {150, .25},
                         {250, .6},
                         {1000, 11}}),
      kit::RollingValue(
          {{2, .03}, {5, .06}, {10, .1}, {20, .13}, {30, .16}, {40, .2}, {50, .23}, {150, .5}, {250, 1}, {1000, 11}})};
}

int32_t Jackpots::creditOf(const std::vector<int32_t>& cents) const {
  return cents.empty() || m_ratio == 0 ? 0 : cents.back() / m_ratio;
}

void Jackpots::InitializeJPRolling(const ST_ThemeSetting& theme, const ST_JPMoney& money) {
  m_ratio = theme.m_moneyRatio;
  int i = 0;
  for (const auto& [levels, percents] : {std::pair{&theme.m_pjpBetLevel, &theme.m_pjpPercent},
                                         {&theme.m_jp1BetLevel, &theme.m_jp1Percent},
                                         {&theme.m_jp2BetLevel, &theme.m_jp2Percent}}) {
    if (levels->size() != percents->size()) throw Error("a jackpot needs a share for each of its levels");
    m_levels[i] = *levels, m_percents[i] = *percents;
    ++i;
  }
  m_jpRolling = rollings();
  _UpdateJPRollingTo(money);
  for (kit::RollingValue& rolling : m_jpRolling) rolling.SetFrom(rolling.destValue());
  Release();
  m_view.stop();
  m_view = start(_UpdateJPView());
}

void Jackpots::_UpdateJPRollingTo(const ST_JPMoney& money) {
  for (int i = 0; const std::vector<int32_t>* cents : {&money.m_pjp, &money.m_jp1, &money.m_jp2})
    if (i < int(m_jpRolling.size())) m_jpRolling[size_t(i++)].Rolling(creditOf(*cents));
}

int Jackpots::tierOf(int jackpot) const { return GetLevelIndex(totalBet(), m_levels[jackpot]); }

void Jackpots::show(int jackpot) {
  kit::RollingValue& rolling = m_jpRolling[size_t(jackpot)];
  rolling.UpdateRolling();
  const int tier = tierOf(jackpot);
  const double share = tier < 0 ? 0 : m_percents[jackpot][size_t(tier)] / 10000.0;
  m_jpBoard.at(size_t(jackpot))->SetJPValue(int32_t(share * rolling.viewValue()));
}

Routine Jackpots::_UpdateJPView() {
  for (;; co_await seconds(kStep)) {
    bool isHigher = false;
    for (int i = 0; i < kJackpots; ++i) {
      if (i != m_playing) show(i);
      const int tier = tierOf(i);
      isHigher |= tier > std::exchange(m_tiers[i], tier);
      if (i < int(m_infoPageJpNumbers.size()))
        m_infoPageJpNumbers[size_t(i)]->text = m_jpBoard[size_t(i)]->m_value->text;
    }
    if (isHigher) SndMgr->Play("SD_02JPup1_01");
  }
}

void Jackpots::Release() { m_playing = -1; }

void Jackpots::HideAll() {
  tween::killOn(m_jpWin);
  m_jpWin->setActive(false);
  for (const Ref<JPBoard>& board : m_jpBoard) board->ShowDefaultState();
}

Routine Jackpots::Play(int jackpot, int32_t win) {
  constexpr float kFrom = 4, kTime = 1.3f;
  m_playing = jackpot;
  SndMgr->Play("SD_46Start_01");
  for (int i = 0; i < int(m_title.size()); ++i) m_title[size_t(i)]->setActive(i == jackpot);
  m_win->SetTargetNumberNow(inCents(win));
  m_jpWin->setActive(true);
  m_jpWin->setScale({kFrom, kFrom, 1});
  const Ref<Panel> panel = m_jpWin->get<Panel>();
  panel->alpha = 0.5f;
  tween::fade(panel, 1, 0.4f);
  co_await tween::scale(m_jpWin, {1, 1, 1}, kTime).ease(Ease::OutCubic);
  m_jpBoard.at(size_t(jackpot))->PlayEffect();
}

Routine Jackpots::Take(int jackpot, int32_t totalWin) {
  co_await Count(m_win, totalWin, 0, SndMgr);
  co_await seconds(0.6);
  m_jpBoard.at(size_t(jackpot))->ShowDefaultState();
}

}  // namespace FennowPlus
