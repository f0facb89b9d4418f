/*
 * Plays the hit on the collecting cell and runs the frame round it. ShowFeatureHitAnim is one
 * timeline of waits; the frame's states go through play(), which notes the frame's length and
 * cancels a requested end.
 */
#include "games/slots/gondrel2/feature_hit_ctrl.h"

REGISTER_COMPONENT(Gondrel2_FeatureHitCtrl)
REGISTER_COMPONENT(Gondrel2_FeatureFrameCtrl)

static void swellAndFade(Ref<Image> ghost, Ref<Picture> picture) {
  ghost->picture = picture;
  ghost->color = {};
  ghost->object().setScale({1.09f, 1.09f, 1});
  tween::scale(ghost->object(), {1.5f, 1.5f, 1}, 1).ease(Ease::OutCubic);
  tween::fade(ghost, 0, 1).ease(Ease::OutCubic);
}

Routine Gondrel2_FeatureHitCtrl::ShowFeatureHitAnim(uint8_t symbol) {
  constexpr int kEntry = Gondrel2_Protocol::kCollectingEntry;
  const Ref<ReelSet> reels = GameData->Round->WheelMgr;
  const Ref<Slot_ResultShowMgr> wins = GameData->Round->ResultShowMgr;
  co_await seconds(0.5);
  GameData->sound(Gondrel2_GameData::Hit);
  swellAndFade(m_imgReel_FadeA, reels->picture(symbol));
  GameData->shake("LionRoar");
  co_await seconds(0.6);
  GameData->shake("Idle");
  co_await seconds(0.1);
  // The second ghost starts 0.7 seconds after the first, which is still fading; hence two images.
  swellAndFade(m_imgReel_FadeB, reels->picture(symbol));
  GameData->shake("LionRoar");
  co_await seconds(1);

  gondrel2::isAnimal(symbol) ? GameData->voice(gondrel2::animalOf(symbol))
                             : GameData->sound(Gondrel2_GameData::WildVoice);
  // The win display's cell shows the symbol from here on, so the reel's own must not be seen with
  // it.
  reels->SetSymbolVisible(kEntry, false);
  wins->cell(kEntry).Show(reels->SpriteStorage->_SetWinPrefix(symbol, false), reels->picture(symbol));
  co_await seconds(2);
  GameData->shake("Idle");
  wins->Clear();
}

void Gondrel2_FeatureFrameCtrl::play(std::string_view state, bool isLong) {
  m_bisFeatureWildLong = isLong;
  m_bisEnding = false;
  object().get<Animator>()->play(state);
}

void Gondrel2_FeatureFrameCtrl::FeatureHitAanim(bool bisPlay) {
  if (bisPlay) play("FeatureFrame_Hit", m_bisFeatureWildLong);
  // Only marks the end: AnimEnd goes to idle when the run is over, and a new play() in between
  // withdraws it.
  m_bisEnding = !bisPlay;
}

void Gondrel2_FeatureFrameCtrl::AnimEnd() {
  if (m_bisEnding) play("FeatureFrame_Idle", m_bisFeatureWildLong);
}
