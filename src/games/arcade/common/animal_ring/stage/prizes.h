#pragma once

#include <deque>

#include "games/arcade/common/animal_ring/stage/stage_control.h"

// The shows of the special prizes. Each is hidden until it is run, and stays until it is cleared.
namespace animal_ring {

class PrizeShow : public Component {
 public:
  Ref<SoundMgr> SndMgr;
  Ref<Object> root;

  virtual void ClearResource();
  FIELDS(SndMgr, root)

 protected:
  void onStart() override { ClearResource(); }
};

// Music boxes that turn and notes that rise, through ten colours to the winning one.
class ColorGame : public PrizeShow {
 public:
  Ref<Object> MusicBoxGroup, NatureLines;
  std::vector<Ref<Image>> m_vecBox, NoteList;  // a note rises from its parent
  float m_fRise = 400;                         // units for a level of 1

  void RunColorGame(int color) { start(cycle(color)); }
  FIELDS_ON(PrizeShow, MusicBoxGroup, NatureLines, m_vecBox, sized(NoteList, 31), m_fRise)

 private:
  Routine cycle(int winColor);
  void raiseNotes(bool mayVanish);
  void SetMusicColor(int color);

  std::vector<float> MoveLevel;
};

// One animal after the other under lightning, ever more slowly, until the winning one stays.
class AnimalGame : public PrizeShow {
 public:
  Ref<Object> Animal_Award, OfLight_1, OfLight_2;
  Ref<Skeleton> m_AnimalGame_Show;
  std::vector<Ref<Bones>> m_vecAnimal;
  std::vector<Ref<Clips>> m_vecBolt;  // three for each spot

  Routine RunAnimalGame(int animal);  // ends when the ring may stop; the show goes on
  void ChangeStageOut(float delay) {
    invoke({this, [this] { root->setActive(false); }}, delay);
  }
  FIELDS_ON(PrizeShow, Animal_Award, OfLight_1, OfLight_2, m_AnimalGame_Show, m_vecAnimal, m_vecBolt)

 private:
  Routine cycle(int winAnimal);
  void RandStartAnimation();
  void queueBolt(size_t bolt, float delay);
  void InvokeShowLightning();

  std::deque<Ref<Clips>> LightningObjectList;  // each strike takes the oldest
  bool m_strikes = false;
};

// Multipliers fall from a disco ball, each onto the one before, until the drawn one becomes a tag.
class ExtraOddsControl : public PrizeShow {
 public:
  Ref<Clips> _discoBall, _extraOddsTagRoot;
  std::vector<Ref<Clips>> _extraOdds;  // they take turns; each beside its Image, as the tag is
  Ref<Object> _bombEffect, _changeEffect, m_stars;

  Routine RunExtraOddsProcess(int multiplier);  // ends as the tag comes up
  Routine ExtraOddsJumpToResult(float delay);
  void ClearResource() override;
  FIELDS_ON(PrizeShow, _discoBall, _extraOddsTagRoot, sized(_extraOdds, 2), _bombEffect, _changeEffect, m_stars)

 private:
  Routine RunSmashObjStep(Ref<Clips>);
};

// A lion counts the extra lamps on a drum; then ring and pointer run to each of them.
class FreeGame : public PrizeShow {
 public:
  Ref<AnimalStageControl> stage;
  Ref<StageBackGround> background;
  Ref<Clips> Taiko;
  Ref<Skeleton> TaikoLion;  // its clips tell each knock
  Ref<Object> Boom, TaikoParticle;
  Ref<Label> TaikoDigital, FreeGameShowNumber;
  std::vector<Ref<Image>> _historySpriteObj;
  float FreeGameWaitWinTime = 2.5f;

  Routine countLamps(int lamps);
  Routine runLamps(std::vector<FreeRunItem>);
  void ClearResource() override;
  FIELDS_ON(PrizeShow, stage, background, Taiko, TaikoLion, Boom, TaikoParticle, TaikoDigital, FreeGameShowNumber,
            _historySpriteObj, FreeGameWaitWinTime)

 private:
  void SetAnimation(const std::string& event);
  void SetFreeGameShowNumber(int lamps);  // that are still to run

  int m_knocks = 0;
};

// The lucky wheel, spun once for each of its prizes and once more onto an exit. Its label teases while bets are taken.
class BonusGame : public PrizeShow {
 public:
  Ref<Clips> MainCamera, anRoot, m_BaseStage;
  Ref<Skeleton> m_LuckWheelPlayAnimal;
  Ref<Label> BonusNumber, m_LuckWheel_ShowStageNum, m_LuckWheel_Multiple;
  Ref<Image> BonusNumberBG;
  Ref<Object> m_Runner, m_LuckWheelPointer, m_winMarker, m_RunLlight, JPWheelParticle, Exposing;
  std::vector<Ref<Bones>> LuckWheelLevelAnimal;  // by stage

  Routine RunBonusGame(std::vector<BonusWinItem>);  // ends when the ring is back
  void SetBetting();
  void ClearResource() override;
  FIELDS_ON(PrizeShow, MainCamera, anRoot, m_BaseStage, m_LuckWheelPlayAnimal, BonusNumber, m_LuckWheel_ShowStageNum,
            m_LuckWheel_Multiple, BonusNumberBG, m_Runner, m_LuckWheelPointer, m_winMarker, m_RunLlight,
            JPWheelParticle, Exposing, sized(LuckWheelLevelAnimal, 5))

 private:
  void SetBonusNumber(int bonus) { BonusNumber->text = "*" + text::number(bonus); }
  void tease();
  void showStage(size_t stage);
  Routine spinOnto(int value);
  Routine showWin(lucky::Spin);

  int m_BonusNumberLoopCount = 0;
};

}  // namespace animal_ring
