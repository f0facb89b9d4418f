#include "games/arcade/common/lamp_ring/fight/fight_game_flow.h"

#include "engine/motion/clips.h"
#include "games/arcade/common/lamp_ring/fight/steps.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::Fighter)
REGISTER_COMPONENT(lamp_ring::FightGameFlow)

namespace lamp_ring {
namespace {

using namespace steps;

constexpr float kLeft = -1, kRight = 1, kFightersY = 25, kFlight = 182, kScratchTime = 0.5f;
constexpr Vec3 kTipping{0, 0, 3}, kWhirling{0, 10, 0};
constexpr Color kPoisoned{0, 1, 0};

void hide(Object& object) { object.setActive(false); }

}  // namespace

Run FightGameFlow::Play() {
  if (!m_playing.running()) m_playing = start(playQueue());
  return m_playing;
}

void FightGameFlow::Stop() {
  stopAll();
  steps::stopAll();
  m_PlayScheduleList.clear();
  for (const Ref<Object>& shown : {Base, VS, StickPanel, Fire, Wind, ThreeWindPanel, WinPanel, MonkeyMad}) hide(*shown);
  for (const Ref<Component>& shown : std::array<Ref<Component>, 4>{IcePanel, Poison, MonkeyScratch1, MonkeyScratch2})
    hide(shown->object());
  hide(*Loser->object().parent());
  for (const Ref<Fighter>& fighter : {Monkey, Enemy}) {
    fighter->m_sptFlash->color.a = 0;
    hide(*fighter->m_goCollision);
    for (const Ref<Object>& star : fighter->m_vecStar) hide(*star);
  }
}

Routine FightGameFlow::playQueue() {
  while (!m_PlayScheduleList.empty()) {
    const ScheduleKind kind = m_PlayScheduleList.front();
    m_PlayScheduleList.pop_front();
    Base->setActive(true);
    co_await scriptOf(kind);
  }
}

Routine FightGameFlow::scriptOf(ScheduleKind kind) {
  using Kind = ScheduleKind;
  constexpr float kHalfAScratch = 0.3f;
  switch (kind) {
    case Kind::FightIn:
      return fightIn();
    case Kind::MonkeyHit:
      return lunge(Monkey, Enemy, kLeft);
    case Kind::EnemyHit:
      return lunge(Enemy, Monkey, kRight);
    case Kind::Normal:
      return stars(Enemy);
    case Kind::EnemyNormal:
      return stars(Monkey);
    case Kind::Fire:
      return fire();
    case Kind::Ice:
      return ice();
    case Kind::ThreeWind:
      return threeWind();
    case Kind::SpiderPoison:
      return spiderPoison();
    case Kind::Wind:
      return wind();
    case Kind::Fight:
      return sticks(false);
    case Kind::StickMore:
      return sticks(true);
    case Kind::Gray:
      return gray(Enemy);
    case Kind::MonkeyGray:
      return gray(Monkey);
    case Kind::Lose:
      return lose(Enemy, kLeft);
    case Kind::MonkeyLose:
      return lose(Monkey, kRight);
    case Kind::Win:
      return win();
    case Kind::MonkeyMad:
      return mad(false);
    case Kind::MonkeyMadRewind:
      return mad(true);
    case Kind::MonkeyScratchR:
      return scratch(MonkeyScratch1, kHalfAScratch);
    case Kind::MonkeyScratchL:
      return scratch(MonkeyScratch2, kScratchTime);
    default:
      return trial(kind);
  }
}

// --- the entrance and the exchanges

Routine FightGameFlow::fightIn() {
  constexpr float MonkeyFightInPos = 366, EnemyFightInPos = -176, kStepBack = 100;
  Object &enemy = Enemy->object(), &monkey = Monkey->object();
  hide(*WinPanel);
  SndMgr->Play("FightIn");
  showPicture(*Enemy->m_sptBody, numbered(m_vecEnemyPicture, ShowEnemyName));
  showPicture(*Enemy->m_sptFlash, Enemy->m_sptBody->picture);
  Enemy->m_sptBody->material = Monkey->m_sptBody->material = nullptr;
  Monkey->m_sptBody->color = {};
  place(enemy, {EnemyFightInPos, kFightersY});
  place(monkey, {MonkeyFightInPos, kFightersY});
  co_await together(shift(enemy, MoveIn_Curve, kFlight), shift(monkey, MoveIn_Curve, -kFlight));
  VS->setActive(true);
  co_await together(fade(*VS, VS_FadeInAlpha_Curve), scale(*VS, VS_Scale_Curve));
  co_await together(shift(enemy, MoveStandby_Curve, -kStepBack), shift(monkey, MoveStandby_Curve, kStepBack),
                    fade(*VS, VS_FadeOutAlpha_Curve));
}

void FightGameFlow::hitInit() {
  Enemy->object().setPos({-15, kFightersY});
  Monkey->object().setPos({250, kFightersY});
}

Routine FightGameFlow::lunge(Ref<Fighter> striker, Ref<Fighter> struck, float way) {
  constexpr float kLunge = 100, kKnockBack = 30;
  SndMgr->Play(striker == Monkey ? "MonkeyHit" : "EnemyHit");
  if (striker == Monkey) struck->m_goCollision->setActive(true);
  hitInit();
  co_await shift(striker->object(), HitEnemyMove_Curve, way * kLunge);
  struck->m_goCollision->setActive(true);
  co_await together(fade(*struck->m_goCollision, HitCollision_Curve),
                    shift(striker->object(), HitEnemyBack_Curve, -way * kLunge),
                    shift(struck->object(), HitMonkey_Curve, way * kKnockBack));
  hitInit();
  hide(*struck->m_goCollision);
}

Routine FightGameFlow::stars(Ref<Fighter> struck) {
  SndMgr->Play("Normal");
  for (const Ref<Object>& star : struck->m_vecStar) {
    star->setActive(true);
    co_await together(scale(*star, NormalFight_Curve, 1), fade(struck->m_sptFlash->object(), NormalFight_Curve));
    hide(*star);
  }
}

// --- the enemies' finishing moves

Routine FightGameFlow::fire() {
  SndMgr->Play("Fire");
  place(*Fire, {-504, 30});
  co_await together(scale(*Fire, FireScale_Curve), shift(*Fire, FireMove_Curve, 400));
  co_await fade(*Fire, FireFade_Curve);
  hide(*Fire);
}

Routine FightGameFlow::ice() {
  SndMgr->Play("Ice");
  IcePanel->object().setActive(true);
  co_await IcePanel->Play();
}

Routine FightGameFlow::threeWind() {
  constexpr float kSweep = 460, kFlashTime = 2;
  SndMgr->Play("ThreeWind");
  place(*ThreeWindPanel, {-kSweep, 0});
  co_await together(shift(*ThreeWindPanel, ThreeWindMove_Curve, kSweep), scale(*ThreeWindPanel, ThreeWindScale_Curve));
  Tween flashing = fade(Monkey->m_sptFlash->object(), Flash_Curve).loops(-1);
  co_await seconds(kFlashTime);
  flashing.kill();
  Monkey->m_sptFlash->color.a = 0;
  co_await fade(*ThreeWindPanel, ThreeWindFade_Curve);
}

Routine FightGameFlow::spiderPoison() {
  Object& poison = Poison->object();
  SndMgr->Play("SpeiderPosison");
  Monkey->m_sptBody->color = {};
  place(poison, {-180, 19});
  co_await together(scale(poison, PoisonScale_Curve), shift(poison, PoisonMove_Curve, kFlight));
  co_await Poison->Play();
  co_await together(fade(poison, PoisonFadeOut_Curve), tint(*Monkey->m_sptBody, PoisonChnageColor_Curve, kPoisoned));
}

Routine FightGameFlow::wind() {
  SndMgr->Play("Wind");
  place(*Wind, {-200, 0});
  co_await together(scale(*Wind, WindScale_Curve), fade(*Wind, WindFadeIn_Curve));
  co_await shift(*Wind, WindMoveIn_Curve, 400);
  co_await fade(*Wind, WindFadeOut_Curve);
  hide(*Wind);
}

// --- the hero's

Routine FightGameFlow::sticks(bool overlap) {
  constexpr double kApart = 0.4;
  const std::vector<Ref<Object>> all = StickPanel->children();
  SndMgr->Play("Stick");
  for (const Ref<Object>& stick : all) hide(*stick);
  StickPanel->setActive(true);
  for (const Ref<Object>& stick : all) {
    const Run striking = start(strike(stick, !overlap));
    if (overlap && stick != all.back())
      co_await seconds(kApart);
    else
      co_await striking;
  }
}

Routine FightGameFlow::strike(Ref<Object> stick, bool fadesEffect) {
  const Ref<Object> effect = stick->find("Effect");
  hide(*effect);
  stick->get<Panel>()->alpha = 1;
  stick->setActive(true);
  co_await swing();
  place(*effect, effect->pos());
  if (fadesEffect) fade(*effect, StickEffectFadeOut_Curve);
  co_await scale(Enemy->object(), Rock_Curve);
  co_await fade(*stick, StickFadeOut_Curve);
}

Tween FightGameFlow::swing() {
  constexpr float kSwing = 120;
  return along(*StickPanel, StickRotate_Curve, [this](float v) { StickPanel->setAngles({0, 0, (v - 1) * kSwing}); });
}

Routine FightGameFlow::mad(bool isRewind) {
  const Ref<Clips> rage = MonkeyMad->get<Clips>();
  SndMgr->Play(isRewind ? "MonkeyMadRewind" : "MonkeyMad");
  MonkeyMad->setActive(true);
  rage->play(isRewind ? "calm" : "rage");
  while (rage->playing()) co_await frame();
  MonkeyMad->setActive(!isRewind);
}

Routine FightGameFlow::scratch(Ref<Image> marks, float goesOnAfter) {
  SndMgr->Play("MonkeyScratchVoice");
  SndMgr->Play("MonkeyScratch");
  marks->fill = 0;
  place(marks->object(), marks->object().pos());
  co_await scale(Enemy->object(), Rock_Curve);
  Enemy->m_sptFlash->color.a = 1;
  fadeTo(marks, 0, kScratchTime).ease(Ease::InQuad);
  tween::fill(marks, 1, kScratchTime / 3);
  co_await seconds(goesOnAfter);
  Enemy->m_sptFlash->color.a = 0;
}

// --- the end

Routine FightGameFlow::gray(Ref<Fighter> beaten) {
  beaten->m_sptBody->material = m_gray;
  co_return;
}

Routine FightGameFlow::lose(Ref<Fighter> beaten, float way) {
  static constexpr std::string_view kCries[] = {"LoseM", "LoseT", "LoseD", "LoseP", "LoseS"};
  const size_t who = beaten == Monkey ? 0 : size_t(ShowEnemyName);
  Object& pivot = *Loser->object().parent();
  SndMgr->Play(who < std::size(kCries) ? kCries[who] : "FightIn");
  showPicture(*Loser, beaten->m_sptBody->picture);
  Loser->material = beaten->m_sptBody->material;
  place(pivot, beaten->object().pos() - Loser->object().pos());
  hide(beaten->object());
  co_await turn(pivot, Rotate_Curve, kTipping);
  co_await together(scale(pivot, LoseScale_Curve), turn(pivot, Lose_Curve, kWhirling),
                    shift(pivot, LoseMove_Curve, way * kFlight));
}

Routine FightGameFlow::win() {
  co_await shift(Monkey->object(), ThreeWindMove_Curve, -150);
  hide(Monkey->object());
  place(*WinPanel, WinPanel->pos());
  co_await turn(*WinPanel, Rotate_Curve, kTipping);
}

Routine FightGameFlow::trial(ScheduleKind kind) {
  if (kind == ScheduleKind::Rock) co_await shift(Enemy->object(), Shock_Curve, 10);
  if (kind == ScheduleKind::Shock) co_await scale(Enemy->object(), Rock_Curve);
  if (kind == ScheduleKind::Rotate) co_await Wait(turn(Enemy->object(), Rotate_Curve, kTipping).loops(-1));
  if (kind != ScheduleKind::Growing) co_return;
  Poison->object().setActive(true);
  co_await Poison->Play();
}

}  // namespace lamp_ring
