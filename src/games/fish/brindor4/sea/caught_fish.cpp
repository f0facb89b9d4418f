#include "games/fish/brindor4/sea/caught_fish.h"

#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/brindor4/ui/award_panel.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/sea/fish_system.h"

namespace Brindor4 {

UI::AwardPanel& AwardFish::awards() const { return dynamic_cast<UI::AwardPanel&>(*stage().awards); }

void AwardFish::ToGetting() {
  FishBase::ToGetting();
  playClip("get");
  m_owes = m_BlastData.IsOrdinary && m_BlastData.BonusType < Award::Bomb;  // else that pays
}

void AwardFish::pay() {
  if (std::exchange(m_owes, false)) awards().Pay(m_BlastData.Player, m_BlastData.Win());
}

// A level may end before the show does.
void AwardFish::OnDespawned() { pay(); }

void AwardFish::struggle() {
  constexpr float DEATH_DURATION = 3;
  awards().CreateScoreAndCoins(m_BlastData, Info().Kind, position());
  after(DEATH_DURATION, {this, [this] {
    pay();
    FadeOut(kFades);
  }});
  after(DEATH_DURATION + kFades, {this, [this] { enter(State::DEAD); }});
}

void CommonFish::ToGetting() {
  AwardFish::ToGetting();
  struggle();
  if (!m_BlastData.IsOrdinary) return;  // an award has a sound for all that it catches
  const int32_t odds = m_BlastData.Odds;
  using enum SoundData;
  PlaySFX(odds < 10 ? SE_COIN_SMALL : odds < 50 ? SE_COIN_MIDDLE : SE_COIN_BIG);
}

void BonusFish::cry() {
  constexpr struct {
    FishType crab;
    Sfx first;
    int32_t voices;
  } kVoices[] = {{FishType::CRAB_BOMB, Sfx::PUFFERFISH_VOICE_1, 3},
                 {FishType::CRAB_LASER, Sfx::OCTOPUS_VOICE_1, 3},
                 {FishType::CRAB_DRILL, Sfx::SEASNAIL_VOICE_1, 2}};
  if (std::exchange(m_hasCried, true)) return;
  for (const auto& voice : kVoices)
    if (Own(Info().Kind) == voice.crab) PlaySFX(voice.first + Random::global().range(0, voice.voices));
}

void BonusFish::ToDelayGetting() {
  AwardFish::ToDelayGetting();
  cry();
}

void BonusFish::ToGetting() {
  AwardFish::ToGetting();
  cry();
  FadeOut(kFades);
  after(kFades, {this, [this] { enter(State::DEAD); }});
}

// --- the big ones

// In front of the seat, or beyond the banner that stands there.
Vec2 BigFish::placeAtSeat() const {
  const int32_t player = m_BlastData.Player;
  const float beyond = stage().ui->GetUIPlayer(player).roomOfBanners();
  return m_FishSystem.pullbackPosition(player) + Vec2{0, player < 2 ? beyond : -beyond};
}

void BigFish::ToGetting() {
  constexpr float FISH_MOVE_TIME = 1, kTurns = 0.555f;
  AwardFish::ToGetting();
  if (Own(Info().Kind) == FishType::HUMPBACKWHALE) PlaySFX(SoundData::SE_WHALE_BARK);
  if (Own(Info().Kind) == FishType::KILLERWHALE) PlaySFX(Sfx::KILLERWHALE_VOICE_1 + Random::global().range(0, 4));
  if (!m_BlastData.IsOrdinary) return struggle();
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BIG_FISH);
  stage().effects->CreateBigFishEffect(position());
  PlaySFX(SoundData::SE_COIN_KING);
  tween::move(m_Transform, vec3(placeAtSeat()), FISH_MOVE_TIME).ease(Ease::InOutQuart);
  if (Info().Kind <= kind(FishType::HUMPBACKWHALE))
    TurnTo(*m_Transform, stage().camera->upright() - 90, kTurns).ease(Ease::InOutQuart);
  after(FISH_MOVE_TIME, {this, &BigFish::ShowWin});
}

void BigFish::ShowWin() {
  if (m_BlastData.IsLocal && Own(Info().Kind) == FishType::HUMPBACKWHALE) PlaySFX(SoundData::SE_WHALE_WIN);
  m_roll = awards().CreateScoreRoll(m_BlastData, *m_Transform, {this, &BigFish::ShowCoins});
}

void BigFish::ShowCoins() {
  constexpr float kFadesIn = 1, SHOW_COINS_TIME = 2;
  if (!isSpawned()) return;
  std::exchange(m_roll, {})->Fade(kFadesIn);
  FadeOut(kFadesIn);
  awards().CreateWinCoins(position(), m_BlastData.Player, std::clamp(m_BlastData.Odds / 10, 1, 10));
  PlaySFX(SoundData::SE_COIN_BIG);
  after(SHOW_COINS_TIME, {this, [this] { enter(State::DEAD); }});
}

void BigFish::OnDespawned() {
  AwardFish::OnDespawned();
  if (m_roll) std::exchange(m_roll, {})->Fade(0);
}

}  // namespace Brindor4
