#include "games/table/ludmire/boards/score_board.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(ludmire::JackpotBox)
REGISTER_COMPONENT(ludmire::ScoreBoard)

namespace ludmire {

void JackpotBox::show(int64_t value, int64_t minBet, std::string_view title) {
  m_value->text = text::number(value);
  m_minBet->text = text::number(minBet);
  m_title->text = title;
}

void ScoreBoard::lightJackpots(uint8_t winJP) {
  m_AAA->light(winJP & WIN_KIOSK_JP);
  m_888->light(winJP & WIN_LOCAL_JP);
}

void ScoreBoard::onUpdate() {
  showJackpots();
  showDouble();
}

void ScoreBoard::showJackpots() {
  const auto& info = app->info;
  const auto isTooLow = [this](uint32_t minBet) { return app->bet() >= 1 && app->bet() < int64_t(minBet); };
  const std::string title =
      LocalizationSystem::GetLocalizedValue(app->theme == THEME_SEA ? "id_ludmire_min_play" : "id_ludmire_min_bet");

  int64_t local = bonus888Value;
  if (beScoreReadyMode || (!beLockedJP888 && local == 0)) {
    if (beScoreReadyMode && (m_untilRandom -= Clock::dt()) <= 0) {
      m_untilRandom = bonus888RandomTime;
      if (info.mLocalJPMax > info.mLocalJPMin)
        m_random888BonusValue = Random::global().range(int(info.mLocalJPMin), int(info.mLocalJPMax));
    }
    local = m_random888BonusValue;
  }
  m_AAA->show(isTooLow(info.mMinBetForKioskJP) ? 0 : app->inMoney(bonusAAAValue), app->inMoney(info.mMinBetForKioskJP),
              title);
  m_888->show(isTooLow(info.mMinBetForLocalJP) ? 0 : app->inMoney(local), app->inMoney(info.mMinBetForLocalJP), title);
}

void ScoreBoard::showDouble() {
  const auto& table = app->table;
  const bool isOpen = m_doubleBoard->shown();
  const auto amount = [this](int64_t credits) { return text::number(app->inMoney(credits)); };
  m_doubleWinCounts->text = text::number(doubleWinCounts);
  m_doubleWinValueToTakeBonus->text = amount(table.mPassBonus);
  m_reachValueToTakePool->text = amount(table.mPoolBonus);
  m_takeBonusValue->text = amount(isOpen ? doubleWinTakeValue : 0);
  m_takePoolValue->text = amount(isOpen ? doublePoolTakeValue : 0);
  const auto flash = [this](const Ref<Image>& ground, int32_t value, uint32_t from) {
    const bool isLit = !beDoubleScoreBoardFlashModeA && value >= int64_t(from);
    ground->color = isLit ? flashBgB : flashBgA;
    for (const auto& word : ground->object().below<Label>()) word->color = isLit ? flashTitleB : flashTitleA;
  };
  flash(m_winCountFlashBg, doubleTryWinValue, table.mPassBonus);
  flash(m_poolFlashBg, doubleBetValue, table.mPoolBonus);
}

}  // namespace ludmire
