#include "games/table/ludmire/boards/game_tip.h"

#include <algorithm>
#include <cmath>

#include "app/text/localization_system.h"
#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::GameTip)

namespace ludmire {

void GameTip::Play(Tip tip) {
  m_playing = tip;
  m_shownFor = 0;
  m_line->fade(tip != NONE);
}

// --- the time

void GameTip::beginCountdown(uint32_t ms) {
  m_isTimed = ms > 0;
  m_waitCountdownTime = m_countdownFrom = float(ms) / 1000;
}

bool GameTip::isTimeUp() {
  if (!m_isTimed) return false;
  const float before = std::exchange(m_waitCountdownTime, m_waitCountdownTime - Clock::dt());
  for (const int second : {6, 5, 4, 3, 2, 1}) {
    if (before <= float(second) || m_waitCountdownTime > float(second)) continue;
    sounds::play(second == 1 ? "SD_06_time_0s" : "SD_05_time_10s");
    tween::punch(m_countdownNum->object(), {0.5f, 0.5f, 0}, 0.4f, 1, 0);
  }
  return m_waitCountdownTime <= 0;
}

// --- the words

const char* GameTip::words() {
  switch (m_playing) {
    case BET_OR_DEAL:
      return app->theme == THEME_SEA ? "id_ludmire_play_and_deal" : "id_ludmire_bet_or_deal";
    case HOLD_OR_DEAL:
      return "id_ludmire_hold_or_deal";
    case BIG_OR_SMALL:
      return "id_ludmire_big_or_small";
    case COLLECT_OR_HALF: {  // two in turn, each for three seconds of the countdown if there is one
      if (!app->means().offers(SEL_NORMAL, app->win)) return "id_word_collect";
      const auto block = [](float secs) { return (int(std::ceil(secs)) - 1) / 3; };
      const int turn = m_isTimed ? block(m_countdownFrom) - block(m_waitCountdownTime)
                                 : int(m_shownFor / (gameTipFlashTimeShow + gameTipFlashTimeHide));
      if (turn % 2) return "id_ludmire_all_or_double";
      return app->means().offers(SEL_HALF, app->win) ? "id_ludmire_collect_or_half" : "id_word_collect";
    }
    case NONE:
      break;
  }
  return "";
}

void GameTip::onUpdate() {
  m_shownFor += Clock::dt();
  m_line->object().setActive(!app->beAutoPlay);
  if (m_playing == NONE || app->beAutoPlay) return;  // the last words fade
  if (m_playing == COLLECT_OR_HALF) {                // without a countdown the line is away for a moment at each change
    const float turn = gameTipFlashTimeShow + gameTipFlashTimeHide;
    const bool isShown = m_isTimed || std::fmod(m_shownFor, turn) < gameTipFlashTimeShow;
    if (isShown != m_line->shown()) m_line->fade(isShown);
  }
  m_tip->text = LocalizationSystem::GetLocalizedValue(words());
  const bool isRunning = m_isTimed && m_playing != BET_OR_DEAL;
  m_countdownNum->object().setActive(isRunning);
  if (!isRunning) return;
  constexpr int kLast = 5;
  constexpr Color kCalm{1, 1, 1, 1}, kUrgent{0.99f, 0.55f, 0.84f, 1};
  const int left = std::max(0, int(m_waitCountdownTime));
  m_countdownNum->text = "[" + text::number(left) + "]";
  m_countdownNum->color = left > kLast ? kCalm : kUrgent;
}

}  // namespace ludmire
