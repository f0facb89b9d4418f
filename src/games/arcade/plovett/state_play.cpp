#include "games/arcade/common/lamp_ring/state.h"
#include "games/arcade/plovett/stage.h"

// The show of a draw. A special prize is announced before the light runs, the jackpot after it has stopped. The light
// stops on the prize's last lamp, and goes on from there to the first.
class Pvt_StatePlay : public lamp_ring::StatePlay {
 public:
  Ref<Pvt_Stage> dial;
  FIELDS_ON(lamp_ring::StatePlay, dial)

 protected:
  Routine show() override {
    constexpr double DEF_REEL_SPIN_TIME = 5, DEF_WAIT_TO_RESULTING = 3;
    begin();
    if (m_prize.isSpecial() && !isJackpot()) {
      start(_ShowFirstLight());
      co_await announce();
    } else {
      SndMgr->PlayBGM(isJackpot() ? "BGM_SPECIAL_AWARD_JACKPOT" : "BGM_NORMAL_AWARD_RUNNING");
    }
    const Run settingOff = start(ring().StartSpin(startLamp(), m_prize));
    co_await seconds(DEF_REEL_SPIN_TIME);
    co_await settingOff;
    const Run rolling = start(_stopBonus());
    co_await ring().StopSpin(items().back().m_cPrizePosition, m_prize.m_cBaccaratPrize);
    if (m_prize.isSpecial())
      co_await showSpecial();
    else
      co_await showNormal();
    checkPrizePosition();
    co_await rolling;
    co_await seconds(DEF_WAIT_TO_RESULTING);
  }

 private:
  static constexpr double kAfterRest = 0.5, kBetweenVoices = 0.2;

  Pvt_MerryLightHnd& ring() const { return *dial->ring; }
  const std::vector<lamp_ring::PrizeItem>& items() const { return m_prize.m_vecPrizeItemList; }
  int kind() const { return m_prize.m_cPrizeType; }
  bool isJackpot() const { return kind() == lamp_ring::MAIN_PRIZE_BONUS; }
  int startLamp() const { return data().lastRound().m_cPosition; }
  Routine announce() { return dial->AwardSpeShowEffect->ShowEffect(kind(), inCents(m_prize.m_iBonusValue)); }

  void begin() {
    constexpr int kWarnings = 3;
    const Ref<Sound> warning = SndMgr->sound("MOR_SE_WARRING");
    for (int i = 0; m_prize.isSpecial() && i < kWarnings; ++i) SndMgr->DelayPlay(warning, float(i) * warning->length);
    dial->drawBegins();
    showBetStands();
    ring().showPreResult({});
    dial->BonusNumHnd->showRandomNum(m_prize.m_iBonusValue, data().m_iRandomSeed);
    ring().m_wheelHnd_Bar->StartSpin();
  }

  Routine _ShowFirstLight() {
    constexpr double DEF_SP_AWARD_1ST_LIGHT_SHOW_DELAY = 4;
    co_await seconds(DEF_SP_AWARD_1ST_LIGHT_SHOW_DELAY);
    ring().lampAt(startLamp()).light();
  }

  Routine _stopBonus() {
    constexpr double DEF_BONUS_STOP_DELAY = 3;
    co_await seconds(DEF_BONUS_STOP_DELAY);
    dial->BonusNumHnd->showBonus();
  }

  // --- after the light has stopped

  Routine showNormal() {
    const lamp_ring::PrizeItem item = items().front();
    const Ref<Sound> side = SndMgr->baccaratVoice(m_prize.m_cBaccaratPrize);
    co_await seconds(kAfterRest);
    ring().showResult(item.m_cPrizePosition);
    co_await seconds(kAfterRest);
    const float delay = SndMgr->WaitPlay(side);
    co_await seconds(kBetweenVoices);
    speak(item, delay + SndMgr->lengthOf(side));
    dial->AwardNorShowEffect->ShowAward(item.m_cSymbolPeople, item.m_cSymbolColor);
    co_await dial->m_norHnd->showResult(items().back());
  }

  Routine showSpecial() {
    const double beforeResult = m_prize.m_vecEnemySlot[0] == lamp_ring::ENEMY_GOD ? 0 : kAfterRest;
    co_await seconds(beforeResult);
    ring().lampAt(items().back().m_cPrizePosition).showIsResult();
    if (isJackpot()) {
      co_await seconds(kAfterRest - beforeResult);
      co_await announce();
    } else {
      co_await showAllLamps();
      co_await seconds(kAfterRest);
    }
    const Ref<Sound> side = SndMgr->baccaratVoice(m_prize.m_cBaccaratPrize);
    SndMgr->Play(side);
    co_await seconds(SndMgr->lengthOf(side) + kBetweenVoices);
    co_await seconds(0.75 * speak(items().back(), 0));
  }

  Routine showAllLamps() {
    const bool isAtOnce = kind() >= lamp_ring::MAIN_PRIZE_ALL_BULL;
    for (size_t i = items().size() - 1; !isAtOnce && i > 0; --i) {
      SndMgr->Play("NOR_SE_WIN_RUN");
      co_await ring().awardRun(items()[i].m_cPrizePosition, items()[i - 1].m_cPrizePosition);
    }
    for (const lamp_ring::PrizeItem& item : items()) ring().lampAt(item.m_cPrizePosition).showIsResult();
    if (!isAtOnce) co_return;
    SndMgr->Play("NOR_SE_WIN_HIT");
    sparkle();
    if (kind() == lamp_ring::MAIN_PRIZE_ALL_LIGHT) co_await _onAllLightAward();
  }

  // At the lamps of the prize's car or colour, or at all.
  void sparkle() {
    using namespace lamp_ring;
    const int car = kind() <= MAIN_PRIZE_ALL_MONKEY ? kFigures - (kind() - MAIN_PRIZE_ALL_BULL) : 0;
    const int colour = car || kind() > MAIN_PRIZE_ALL_YELLOW ? 0 : COLOR_RED + kind() - MAIN_PRIZE_ALL_RED;
    for (int lamp = 0; lamp < kLamps; ++lamp)
      if (kind() == MAIN_PRIZE_ALL_LIGHT || figureAt(lamp) == car || colourAt(lamp) == colour)
        ring().lampAt(lamp).sparkle(Pvt_AwardNorShowEffect::colourOf(colour));
  }

  Routine _onAllLightAward() {
    constexpr int kRounds = 3;
    constexpr double kApart = 0.3;
    for (int round = 0; round < kRounds; ++round) {
      if (round > 0) sparkle(), SndMgr->Play("NOR_SE_WIN_HIT");
      for (const Ref<Particles>& sparks : dial->AwardSpeShowEffect->m_spawAllLight_Sparks) {
        sparks->play();
        co_await seconds(kApart);
      }
      co_await seconds(kApart);
    }
  }

  // The colour, a pause and the badge; how long that takes.
  float speak(const lamp_ring::PrizeItem& item, float delay) {
    constexpr float MUTE_300 = 0.3f;
    constexpr const char* kColours[] = {"NOR_VOICE_RED", "NOR_VOICE_GREEN", "NOR_VOICE_YELLOW"};
    if (!item.hasVoice()) return 0;
    const Ref<Sound> colour = SndMgr->sound(kColours[item.m_cSymbolColor - 1]);
    const Ref<Sound> car = SndMgr->sound("NOR_VOICE_CAR_" + text::number(item.m_cSymbolPeople));
    SndMgr->DelayPlay(colour, delay);
    SndMgr->DelayPlay(car, delay + colour->length + MUTE_300);
    return colour->length + MUTE_300 + car->length;
  }
};

REGISTER_COMPONENT(Pvt_StatePlay)
