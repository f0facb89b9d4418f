#include "games/arcade/wobblin/shows/result_panel.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(wobblin::Wobblin_ViewItemMatel)
REGISTER_COMPONENT(wobblin::ResultPanel)
REGISTER_COMPONENT(wobblin::YouWinCtl)

namespace wobblin {

using D = Wobblin_Define;

// --- a medal

Routine Wobblin_ViewItemMatel::Play(int runPos, int odds, int oddsRate) {
  constexpr float kComeTime = 0.3f, kRollTime = 1, kAfterRoll = 1.5f;
  m_symbol->show(runPos);
  m_odds->text = text::number(odds);
  m_oddsNum = odds;
  object().setScale({0, 0, 1});
  object().setActive(true);
  tween::scale(&object(), {1, 1, 1}, kComeTime).ease(Ease::OutBack);
  co_await frame();
  if (oddsRate <= 1) co_return;
  co_await seconds(kRollTime);
  const int target = odds * oddsRate;
  co_await tween::value(this, float(odds), float(target), kRollTime, {this, [this, target](float now) {
    showOdds(int(now), target);
  }}).ease(Ease::Linear);
  co_await seconds(kAfterRoll);
}

void Wobblin_ViewItemMatel::showOdds(int odds, int target) {
  if (std::exchange(m_oddsNum, odds) == odds) return;
  odds == target ? audio->softly("runHit", 0.5f) : audio->softly("e07", 0.3f);
  m_odds->text = text::number(odds);
}

// --- the panel

// In one row up to four, large; else in two.
void ResultPanel::arrange(size_t count) {
  constexpr size_t kRow = 4;
  const size_t rows = count > kRow ? 2 : 1, columns = (count + rows - 1) / rows;
  const float size = rows == 1 ? 1.45f : 0.92f;
  m_medals->setScale({size, size, 1});
  for (size_t i = 0; i < m_metals.size(); ++i) {
    m_metals[i]->object().setActive(false);
    if (i >= count) continue;
    const float column = float(i % columns) - float(columns - 1) / 2, row = float(i / columns) - float(rows - 1) / 2;
    m_metals[i]->object().setPos({column * m_apart.x, -row * m_apart.y, 0});
  }
}

void ResultPanel::note(std::string_view name, const std::string& value) {
  m_noteName->text = name;
  m_noteValue->text = value;
  m_notes->setActive(true);
}

Routine ResultPanel::Play(Wobblin_CmdRoomStatePlay play, Numbers odds, int32_t moneyRatio) {
  constexpr float kFadeTime = 0.35f, kBellAfter = 0.5f, kNextMetal = 0.18f, kBesideNote = -110;
  const size_t count = std::min(play.m_runList.size(), m_metals.size());
  arrange(count);
  const bool isLucky = play.m_playResult == D::RESULT_ANIMAL1_LUCKYNO && count > 1;
  const bool isJackpot = play.m_playResult == D::RESULT_ANIMAL1_JP && play.m_beFightWin;
  m_medals->setPos({isLucky || isJackpot ? kBesideNote : 0, m_medals->pos().y, 0});
  m_notes->setActive(false);
  m_panel->alpha = 0;
  m_panel->object().setActive(true);
  audio->later("e06", kBellAfter, 0.6f);
  co_await tween::fade(m_panel, 1, kFadeTime);
  audio->changeMusic(Wobblin_Audio::settleMusic(play.m_playResult));

  const auto words = [](const char* key) { return LocalizationSystem::GetLocalizedValue(key); };
  if (isJackpot) note(words("id_mini_jackpot"), text::number(int64_t(play.m_bonus) * moneyRatio, "N0"));
  if (isLucky)
    note(words("id_rule_lucky_seat"),
         play.m_luckSeatPos == kEverySeat ? words("id_say_all") : text::number(play.m_luckSeatPos));
  for (size_t i = 0; i < count; ++i) {
    const int lamp = play.m_runList[i];
    const int rate = isLucky ? (i == 1 ? play.m_luckRate : 1) : play.m_awardRate;
    Routine metal = m_metals[i]->Play(lamp, odds[size_t(betAt(lamp))], rate);
    if (i + 1 == count) {
      co_await std::move(metal);
    } else {
      m_metals[i]->object().setActive(true);
      m_metals[i]->start(std::move(metal));
      co_await seconds(kNextMetal);
    }
  }
}

Routine ResultPanel::End() {
  constexpr float kFadeTime = 0.3f;
  co_await tween::fade(m_panel, 0, kFadeTime);
  m_panel->object().setActive(false);
}

// --- the win

void YouWinCtl::Play(int32_t win) {
  m_winValue = win;
  m_num->text = text::number(win);
  m_coins->setActive(win > 0);
  m_panel->setActive(true);
}

Routine YouWinCtl::ScrollDown() {
  constexpr float kTime = 2;
  m_nextTick = 0;
  co_await tween::value(this, 1, 0, kTime, {this, [this, win = m_winValue](float left) {
    twScrollWinValue(int32_t(double(win) * left));
  }}).ease(Ease::Linear);
  m_coins->setActive(false);
}

void YouWinCtl::twScrollWinValue(int32_t value) {
  if (value != m_winValue && Clock::now() >= m_nextTick) {
    m_nextTick = Clock::now() + countDownDelayTime;
    audio->Play("02Out");
  }
  m_winValue = value;
  m_num->text = text::number(value);
  changed(value);
}

}  // namespace wobblin
