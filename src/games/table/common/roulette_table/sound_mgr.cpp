/*
 * Plays the roulette's clips, some on channels of their own. A ball or a count of winnings has an
 * opening clip and then a loop, which `runAfter` starts once the first has run its length.
 */
#include "games/table/common/roulette_table/sound_mgr.h"

#include "games/table/common/roulette_table/table_assets.h"

REGISTER_COMPONENT(RL_SoundMgr)

void RL_SoundMgr::StopSoundByOrder(Channel channel) {
  // Silencing the channel is not enough: a `runAfter` still waiting for the opening clip would
  // start the loop afterwards.
  if (channel == kRunning) m_loop.stop();
  GameSoundMgr::StopSoundByOrder(channel);
}

void RL_SoundMgr::chipLaid(bool isFirst) {
  isFirst ? playOn(kKnock, "SE_BET_FIRST_CHIP") : playOn(kMoreChips, "SE_BET_ADD_CHIP");
}

Routine RL_SoundMgr::runAfter(std::string first, std::string loop, float volume_offset) {
  co_await seconds(lengthOf(first));
  playOn(kRunning, loop, volume_offset, true);
}

void RL_SoundMgr::throwBall() {
  constexpr float kSofter = -0.3f;
  playOn(kRunning, "SE_BALL_START", kSofter);
  m_loop = start(runAfter("SE_BALL_START", "SE_BALL_AROUND", kSofter));
}

void RL_SoundMgr::sayNumber(int number) {
  Play("SE_BALL_VIEW");
  // The spoken number is delayed by the length of the first clip, so that they do not overlap.
  DelayPlay(roulette_table::tableAsset<Sound>("says_" + text::number(number)), lengthOf("SE_BALL_VIEW"));
}

void RL_SoundMgr::countWin() {
  Play("SE_TAKE_MONEY_01");
  m_loop = start(runAfter("SE_TAKE_MONEY_01", "SE_TAKE_MONEY_02", 1));
}

void RL_SoundMgr::clear() {
  StopMusic();
  StopSound();
  StopSoundByOrder(kRunning);
}
